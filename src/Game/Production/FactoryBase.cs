using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Environment.Sounds;
using Dunefall.Game.Upgrades.Buildings;

namespace Dunefall.Game.Production;

/// Sets a machine going as soon as it stands. Its object's name is the machine's.
[ExecutionOrder(10)]
public sealed class FactoryBase : Component
{
    public required ResourcesFactory resourcesFactory;

    /// Has to be built first.
    public Building? building;

    /// The sound, by name, of each of the building's levels.
    public string clipKey = "";

    /// Shown from when the machine works.
    public SceneObject? helpArrow;

    protected override void OnCreate()
    {
        helpArrow?.SetActive(false);
        if (building is null || building.CountBuild > 0)
            ActivateFactory();
        else
            building.onBuilding += OnBuilding;
    }

    public void ActivateFactory()
    {
        resourcesFactory.RunCrafting();
        helpArrow?.SetActive(true);
    }

    void OnBuilding()
    {
        if (clipKey != "")
            AudioHandler.PlayClip(clipKey);
        ActivateFactory();
    }
}

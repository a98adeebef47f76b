using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Environment.Sounds;

namespace Dunefall.Game.Production;

/// Where a machine stands. Its name is the machine's.
[ExecutionOrder(10)]
public sealed class FactoryBase : Component
{
    public required ResourcesFactory resourcesFactory;

    /// Shown from when it works.
    public SceneObject? helpArrow;

    protected override void OnCreate()
    {
        helpArrow?.SetActive(false);
        ActivateFactory();
    }

    public void ActivateFactory()
    {
        resourcesFactory.RunCrafting();
        helpArrow?.SetActive(true);
    }
}

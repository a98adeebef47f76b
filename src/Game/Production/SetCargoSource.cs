using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Production;

/// <summary>Piles that belong to no machine: what the hero takes from them is recorded under this object's
/// name.</summary>
public sealed class SetCargoSource : Component
{
    public required ResourcesCargo[] cargos;

    protected override void OnCreate()
    {
        foreach (var cargo in cargos)
            cargo.source = sceneObject.name;
    }
}

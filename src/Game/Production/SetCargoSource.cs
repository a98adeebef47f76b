namespace Dunefall.Game.Production;

/// <summary>Names the place of piles that don't belong to a machine. When the hero takes something from them, his bag
/// records the name of this object.</summary>
public sealed class SetCargoSource : Component
{
    public required ResourcesCargo[] cargos;

    protected override void OnCreate()
    {
        foreach (var cargo in cargos)
            cargo.source = sceneObject.name;
    }
}

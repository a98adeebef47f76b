using Dunefall.Engine.Drawing;
using Dunefall.Game.Core;

namespace Dunefall.Content.Scenery;

/// <summary>Raises a thing by the height of the dune under it. That height is known only once the whole scene has been
/// put together, and is 0 where there is no dune.</summary>
[ExecutionOrder(Turn.Displays)]
sealed class OnDunes : Component
{
    public static SceneObject Put(SceneObject thing)
    {
        thing.Add(new OnDunes());
        return thing;
    }

    protected override void OnStart()
    {
        var at = transform.Position;
        transform.Position = at with { Y = at.Y + (Ground.Current?.dunes?.HeightAt(at.X, at.Z) ?? 0) };
    }
}

using Dunefall.Engine.Mathematics;

namespace Dunefall.Game.Core.Culling;

/// Part of the world that rests while nobody sees it.
public interface ICullable
{
    /// Set by the <see cref="ObjectCulling"/>.
    bool IsCulled { get; set; }

    /// In the world.
    Bounds Bounds { get; }

    /// True when it has gone out of view.
    void Cull(bool state);
}

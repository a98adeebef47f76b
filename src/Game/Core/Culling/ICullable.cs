using Dunefall.Engine.Mathematics;

namespace Dunefall.Game.Core.Culling;

/// <summary>Part of the world that rests while nobody sees it.</summary>
public interface ICullable
{
    /// <summary>Set by the <see cref="ObjectCulling"/>.</summary>
    bool IsCulled { get; set; }

    /// <summary>In the world.</summary>
    Bounds Bounds { get; }

    /// <summary>True when it has gone out of view.</summary>
    void Cull(bool state);
}

namespace Dunefall.Game.Spare.Core.Culling;

/// <summary>A part of the world that can rest while it is out of view.</summary>
public interface ICullable
{
    /// <summary>Set by the <see cref="ObjectCulling"/>.</summary>
    bool IsCulled { get; set; }

    /// <summary>Box around the object, in world coordinates.</summary>
    Bounds Bounds { get; }

    /// <summary>Called with true when the object has gone out of view, and with false when it has come back.</summary>
    void Cull(bool state);
}

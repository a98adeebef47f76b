/*
 * Registers each group with the ObjectCulling for its lifetime.
 */
namespace Dunefall.Game.Spare.Core.Culling;

/// <summary>Base of all groups that <see cref="ObjectCulling"/> watches.</summary>
public abstract class Culled : Component, ICullable
{
    public bool IsCulled { get; set; }
    public abstract Bounds Bounds { get; }

    /// <summary>
    /// ObjectCulling must have set its Instance before this runs, otherwise the call throws.
    /// </summary>
    protected override void OnCreate() => ObjectCulling.Instance!.AddObject(this);

    protected override void OnDestroy() => ObjectCulling.Instance?.RemoveObject(this);

    public abstract void Cull(bool state);
}

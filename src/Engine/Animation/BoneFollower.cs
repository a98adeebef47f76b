namespace Dunefall.Engine.Animation;

/// <summary>Keeps an object on a bone of the figure that it belongs to, such as a tool in
/// the hand or a pack on the back.</summary>
[ExecutionOrder(ExecutionOrderAttribute.First)]
public sealed class BoneFollower : Component
{
    Animator? figure;

    public required string bone;

    protected override void OnEnable()
    {
        figure = GetInParents<Animator>(includeInactive: true);
        Follow();
    }

    protected override void LateUpdate() => Follow();

    void Follow()
    {
        if (figure == null)
            return;
        var at = figure.BoneMatrix(bone);
        transform.Position = at.Translation;
        transform.Rotation =
            Angles.Look(Vector3.TransformNormal(Vector3.UnitZ, at), Vector3.TransformNormal(Vector3.UnitY, at));
    }
}

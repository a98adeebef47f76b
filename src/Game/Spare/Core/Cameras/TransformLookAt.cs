/*
 * Turns at a limited speed around the vertical axis only. One of the Awake overloads must supply
 * the transform before Enter reads the starting angle from it. Update then moves that angle
 * towards the current aim.
 */
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Spare.Core.Cameras;

/// <summary>Turns a figure towards a point or another object. The figure stays upright.</summary>
public sealed class TransformLookAt : Behaviour
{
    public enum TargetType { Point, Transform }

    /// <summary>Degrees by which the figure turns per second.</summary>
    public float speed { get; set; } = 1;

    Transform transform = null!;
    TargetType targetType;
    Transform? target;
    Vector3 point;
    float rotation;

    public override void Awake(IDiNode injector) => transform = injector.Get<Transform>()!;

    public void Awake(Transform transform, float speed) => (this.transform, this.speed) = (transform, speed);

    public void SetPoint(Vector3 point) => (this.point, targetType) = (point, TargetType.Point);

    /// <summary>
    /// Keeps the reference, so a moving target is followed. The earlier point stays stored and is
    /// used if the target is null.
    /// </summary>
    public void SetPoint(Transform target) => (this.target, targetType) = (target, TargetType.Transform);

    protected override void Enter() => rotation = transform.EulerAngles.Y;

    protected override void Update()
    {
        var aim = targetType == TargetType.Transform && target != null ? target!.Position : point;
        var offset = aim - transform.Position;
        float goal = Angles.ToEuler(Angles.Look(new Vector3(offset.X, 0, offset.Z))).Y;
        float turn = Angles.Difference(rotation, goal);
        float step = speed * GameTime.deltaTime;
        // The last step lands exactly on the goal instead of swinging past it. At speed 90 and
        // 0.02 seconds a step is 1.8 degrees: a turn of 10 advances by 1.8, a turn of 1 finishes.
        rotation = MathF.Abs(turn) < step ? goal : rotation + MathF.Sign(turn) * step;
        transform.EulerAngles = new Vector3(0, rotation, 0);
    }
}

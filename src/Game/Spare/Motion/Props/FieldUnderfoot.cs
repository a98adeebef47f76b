using Dunefall.Game.Core.Registry;
using Dunefall.Game.Spare.Core.Cameras;

namespace Dunefall.Game.Spare.Motion.Props;

/// <summary>Marks the square of a floor on which the hero stands. The squares are one metre wide, and the component's
/// object is in the middle of the floor, where four of them meet.</summary>
public sealed class FieldUnderfoot : Component
{
    Transform Hero => field ??= DiNodeExternal.Get<SceneObject>("player-go")!.transform;
    Vector3? current;

    /// <summary>Shows which square it is. The mark is hidden while the hero isn't on the floor.</summary>
    public required TransformConstraint mark;
    public int columns = 4;
    public int rows = 4;

    /// <summary>Raised when the hero steps onto another square, with its column and row. They are counted from the
    /// south-west, beginning with 0.</summary>
    public event Action<int, int>? onStep;

    protected override void Update()
    {
        mark.transform.Position = Hero.Position;
        var field = mark.GetPosition() with { Y = 0 };
        mark.transform.LocalPosition = field;
        var column = (int)MathF.Floor(field.X) + columns / 2;
        var row = (int)MathF.Floor(field.Z) + rows / 2;
        bool isOnFloor = column >= 0 && column < columns && row >= 0 && row < rows;
        mark.sceneObject.SetActive(isOnFloor);
        if (isOnFloor && field != current)
            onStep?.Invoke(column, row);
        current = isOnFloor ? field : null;
    }
}

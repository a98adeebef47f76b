using System;
using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Motion.Props;

/// <summary>Marks the field on which the hero stands. Its object is the floor: four fields of a metre meet in its
/// middle.</summary>
public sealed class FieldUnderfoot : Component
{
    Transform hero = null!;
    Vector3? current;

    /// <summary>Lies on the field, and is away while he stands on none.</summary>
    public required TransformConstraint mark;
    public int columns = 4;
    public int rows = 4;

    /// <summary>He steps onto the field of that column and row, counted from the south-west.</summary>
    public event Action<int, int>? onStep;

    protected override void OnStart() => hero = DiNodeExternal.Get<SceneObject>("player-go")!.transform;

    protected override void Update()
    {
        mark.transform.Position = hero.Position;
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

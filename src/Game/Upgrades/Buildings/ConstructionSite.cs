using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>Pegs and ropes round a place where something will be built, with tools lying ready. They fit its
/// size.</summary>
public sealed class ConstructionSite : Component
{
    const float Smallest = 2;

    /// <summary>The pegs stand a metre less than this from the middle.</summary>
    public Vector2 size = new(2, 2);

    /// <summary>What makes a rope's model reach a metre to each side; its length is its y.</summary>
    public float ropeScale = 55;

    public required Transform pegRightUp;
    public required Transform pegRightDown;
    public required Transform pegLeftUp;
    public required Transform pegLeftDown;
    public required Transform ropeLeft;
    public required Transform ropeRight;
    public required Transform ropeUp;
    public required Transform ropeDown;
    public Transform? upLeftTool;
    public Transform? upRightTool;
    public Transform? downLeftTool;

    /// <summary>Shares of the way to the pegs.</summary>
    Vector3 upLeftToolPos;
    Vector3 upRightToolPos;
    Vector3 downLeftToolPos;

    protected override void OnCreate()
    {
        UpdateToolPosition();
        UpdatePosition();
    }

    public void UpdatePosition()
    {
        var a = System.MathF.Max(size.X, Smallest) - 1;
        var b = System.MathF.Max(size.Y, Smallest) - 1;
        pegRightUp.LocalPosition = new Vector3(a, 0, b);
        pegRightDown.LocalPosition = new Vector3(a, 0, -b);
        pegLeftUp.LocalPosition = new Vector3(-a, 0, b);
        pegLeftDown.LocalPosition = new Vector3(-a, 0, -b);
        float height = ropeLeft.LocalPosition.Y;
        Stretch(ropeLeft, new Vector3(-a, height, 0), b);
        Stretch(ropeRight, new Vector3(a, height, 0), b);
        Stretch(ropeUp, new Vector3(0, height, b), a);
        Stretch(ropeDown, new Vector3(0, height, -b), a);
        var reach = new Vector3(a, 0, b);
        upLeftTool?.LocalPosition = upLeftToolPos * reach;
        upRightTool?.LocalPosition = upRightToolPos * reach;
        downLeftTool?.LocalPosition = downLeftToolPos * reach;
    }

    /// <summary>Remembers the tools as the scene has laid them.</summary>
    public void UpdateToolPosition() =>
        (upLeftToolPos, upRightToolPos, downLeftToolPos) =
            (PlaceOf(upLeftTool), PlaceOf(upRightTool), PlaceOf(downLeftTool));

    void Stretch(Transform rope, Vector3 middle, float reach)
    {
        rope.LocalPosition = middle;
        rope.LocalScale = rope.LocalScale with { Y = reach * ropeScale };
    }

    static Vector3 PlaceOf(Transform? tool) => tool?.LocalPosition ?? default;
}

namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>Pegs and ropes that mark the ground of a future building, with tools beside them.</summary>
public sealed class ConstructionSite : Component
{
    const float SmallestMetres = 2;

    /// <summary>Distance from the middle to the sides in metres. The pegs stand one metre further in.</summary>
    public Vector2 size = new(2, 2);

    /// <summary>Scale along y at which the rope's model reaches one metre to each side.</summary>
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

    /// <summary>Places of the tools, as shares of the way from the middle to the pegs.</summary>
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
        var a = System.MathF.Max(size.X, SmallestMetres) - 1;
        var b = System.MathF.Max(size.Y, SmallestMetres) - 1;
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

    /// <summary>Takes the current places of the tools as the ones to keep.</summary>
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

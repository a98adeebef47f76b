namespace Dunefall.Game.Interface.Widgets;

/// <summary>Keeps cards and words in the world from covering this thing, such as the hero.</summary>
public sealed class KeepsClear : Listed<KeepsClear>
{
    /// <summary>Half the width and height of the thing, in metres. The default fits a person.</summary>
    public Vector2 half = new(0.55f, 0.95f);

    /// <summary>Height of the thing's middle above its object, in metres.</summary>
    public float middle = 1.1f;
}

using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Keeps cards and words in the world from covering this thing, such as the hero.</summary>
public sealed class KeepsClear : Listed<KeepsClear>
{
    /// <summary>Half the width and height of the thing, in metres: those of a person unless set.</summary>
    public Vector2 half = new(0.55f, 0.95f);

    /// <summary>Metres from its object up to its middle.</summary>
    public float middle = 1.1f;
}

using System.Numerics;

namespace Dunefall.Interface;

/// <summary>How a letter looks. Its lower left corner and its size are shares of the text size, counted from the pen, y
/// up.</summary>
readonly record struct Letter(Picture Picture, Vector2 Corner, Vector2 Size);

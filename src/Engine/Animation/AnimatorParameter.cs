namespace Dunefall.Engine.Animation;

public enum ParameterType
{
    Float,
    Int,
    Bool,
    /// <summary>A flag that is true from when the game sets it until a transition has used it.</summary>
    Trigger,
}

/// <summary>A value with which the game steers an animator.</summary>
public readonly record struct AnimatorParameter(string Name, ParameterType Type, float Initial = 0)
{
    public static AnimatorParameter Float(string name, float initial = 0) => new(name, ParameterType.Float, initial);
    public static AnimatorParameter Int(string name, int initial = 0) => new(name, ParameterType.Int, initial);
    public static AnimatorParameter Bool(string name, bool initial = false) =>
        new(name, ParameterType.Bool, initial ? 1 : 0);
    public static AnimatorParameter Trigger(string name) => new(name, ParameterType.Trigger);
}

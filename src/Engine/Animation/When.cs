namespace Dunefall.Engine.Animation;

/// <summary>A condition of a transition, such as <c>When.True("extract")</c> or
/// <c>When.Above("move_z", 0.1f)</c>.</summary>
public readonly struct When
{
    enum Test
    {
        Equal,
        NotEqual,
        Above,
        Below,
    }

    readonly string parameter;
    readonly Test test;
    readonly float value;

    When(string parameter, Test test, float value)
    {
        this.parameter = parameter;
        this.test = test;
        this.value = value;
    }

    public static When True(string parameter) => new(parameter, Test.NotEqual, 0);
    public static When False(string parameter) => new(parameter, Test.Equal, 0);
    public static When Triggered(string parameter) => True(parameter);
    public static When Equal(string parameter, int value) => new(parameter, Test.Equal, value);
    public static When NotEqual(string parameter, int value) => new(parameter, Test.NotEqual, value);
    public static When Above(string parameter, float value) => new(parameter, Test.Above, value);
    public static When Below(string parameter, float value) => new(parameter, Test.Below, value);

    internal bool IsMet(Animator animator)
    {
        float now = animator.Read(parameter);
        return test switch
        {
            Test.Equal => now == value,
            Test.NotEqual => now != value,
            Test.Above => now > value,
            _ => now < value,
        };
    }

    internal void UseUp(Animator animator) => animator.UseTrigger(parameter);
}

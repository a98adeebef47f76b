namespace Dunefall.Engine.Scenes;

/// <summary>Components with a lower order are created, started and called earlier; the default is 0.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = true)]
public sealed class ExecutionOrderAttribute(int order) : Attribute
{
    /// <summary>Order of components that run before all others.</summary>
    public const int First = -1000;

    public int Order { get; } = order;
}

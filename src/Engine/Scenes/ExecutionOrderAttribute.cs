using System;

namespace Dunefall.Engine.Scenes;

/// Components with a lower order are created, started and called earlier; the default is 0.
[AttributeUsage(AttributeTargets.Class, Inherited = true)]
public sealed class ExecutionOrderAttribute(int order) : Attribute
{
    /// Before anybody else.
    public const int First = -1000;

    public int Order { get; } = order;
}

namespace Dunefall.Engine.Running;

/// <summary>Knows which components to call in each frame: those that wait for OnStart, and those that override
/// OnInput, Update, LateUpdate or OnStep.</summary>
internal static class FrameCalls
{
    static readonly List<Component> starting = [];
    static readonly CallList inputs = new(static c => c.CallInput());
    static readonly CallList updates = new(static c => c.CallUpdate());
    static readonly CallList lateUpdates = new(static c => c.CallLateUpdate());
    static readonly CallList steps = new(static c => c.CallStep());
    static long serials;

    static FrameCalls() => ProcessState.OnReset(() =>
    {
        starting.Clear();
        inputs.Clear();
        updates.Clear();
        lateUpdates.Clear();
        steps.Clear();
    });

    public static void Add(Component component)
    {
        component.Serial = ++serials;
        if (component.IsStarted)
            Register(component);
        else
            starting.Add(component);
    }

    public static void Remove(Component component)
    {
        if (!component.IsStarted)
        {
            starting.Remove(component);
            return;
        }
        var kind = component.Kind;
        if (kind.HasInput)
            inputs.Remove(component);
        if (kind.HasUpdate)
            updates.Remove(component);
        if (kind.HasLateUpdate)
            lateUpdates.Remove(component);
        if (kind.HasStep)
            steps.Remove(component);
    }

    /// <summary>Starts all waiting components, also those that appear while others start.</summary>
    public static void RunStarts()
    {
        while (starting.Count > 0)
        {
            var batch = starting.ToArray();
            starting.Clear();
            Array.Sort(batch, CallList.InOrder);
            foreach (var component in batch)
            {
                if (!component.IsRunning || component.IsStarted)
                    continue;
                Register(component);
                SafeCall.Run(component, static c => c.CallStart());
            }
        }
    }

    public static void RunInputs() => inputs.Run();
    public static void RunSteps() => steps.Run();
    public static void RunUpdates() => updates.Run();
    public static void RunLateUpdates() => lateUpdates.Run();

    static void Register(Component component)
    {
        var kind = component.Kind;
        if (kind.HasInput)
            inputs.Add(component);
        if (kind.HasUpdate)
            updates.Add(component);
        if (kind.HasLateUpdate)
            lateUpdates.Add(component);
        if (kind.HasStep)
            steps.Add(component);
    }
}

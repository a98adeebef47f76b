namespace Dunefall.Engine.Running;

/// <summary>Calls components in execution order. A component added during a run is called from the next run on; a
/// removed one isn't called again.</summary>
internal sealed class CallList(System.Action<Component> call)
{
    public static readonly Comparison<Component> InOrder = static (a, b) =>
    {
        int byOrder = a.Kind.Order.CompareTo(b.Kind.Order);
        return byOrder != 0 ? byOrder : a.Serial.CompareTo(b.Serial);
    };

    readonly List<Component?> members = [];
    readonly List<Component> joining = [];
    bool hasGaps;

    public void Add(Component component) => joining.Add(component);

    public void Remove(Component component)
    {
        if (joining.Remove(component))
            return;
        int place = members.IndexOf(component);
        if (place < 0)
            return;
        members[place] = null;
        hasGaps = true;
    }

    public void Clear()
    {
        members.Clear();
        joining.Clear();
        hasGaps = false;
    }

    public void Run()
    {
        AddJoining();
        int i = 0;
        while (i < members.Count)
        {
            try
            {
                for (; i < members.Count; i++)
                    if (members[i] is { } member)
                        call(member);
            }
            catch (Exception error)
            {
                Log.Exception(error, members[i]);
                i++;
            }
        }
    }

    void AddJoining()
    {
        if (hasGaps)
        {
            members.RemoveAll(static m => m is null);
            hasGaps = false;
        }
        if (joining.Count == 0)
            return;
        members.AddRange(joining);
        joining.Clear();
        members.Sort(InOrder!);
    }
}

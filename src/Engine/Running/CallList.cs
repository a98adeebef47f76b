using System;
using System.Collections.Generic;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Running;

/// <summary>Components in execution order. Who joins during a run is called from the next one on; who leaves isn't
/// called again.</summary>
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
        TakeIn();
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

    void TakeIn()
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

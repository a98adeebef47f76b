using System;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Reports;

/// <summary>Tells changes that follow each other closely as one, once nothing more has come for a moment. The report
/// gets how much it was altogether, what there was before, and the place.</summary>
public sealed class ReportBatch(Action<int, int, string> report)
{
    const float SecondsToWait = 3;

    int count;
    int before;
    double due;
    string place = "";

    /// <summary>What happens at another place is told apart.</summary>
    public void Add(int amount, int before, string place)
    {
        if (this.place != place)
            Flush();
        if (count == 0)
            this.before = before;
        (count, this.place, due) = (count + amount, place, GameTime.time + SecondsToWait);
    }

    public void FlushIfDue()
    {
        if (count != 0 && due < GameTime.time)
            Flush();
    }

    public void Flush()
    {
        if (count > 0)
            report(count, before, place);
        count = 0;
    }
}

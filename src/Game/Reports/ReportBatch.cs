using Dunefall.Engine.Running;

namespace Dunefall.Game.Reports;

/// <summary>Combines changes that closely follow each other into one report. It is sent when nothing has been added for
/// 3 seconds, and contains the total amount, the amount before and the place.</summary>
public sealed class ReportBatch(Action<int, int, string> report)
{
    const float SecondsToWait = 3;

    int count;
    int before;
    double due;
    string place = "";

    /// <summary>Adds a change. If it happened at another place than the changes before, these are reported
    /// first.</summary>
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

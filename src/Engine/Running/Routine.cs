namespace Dunefall.Engine.Running;

/// <summary>A running routine. Stopping it disposes its steps, so that their finally blocks run.</summary>
public sealed class Routine
{
    readonly IEnumerator<Wait> steps;
    Wait wait;
    double waitEnd;
    int pausedInFrame;
    bool isStepping;

    internal Component? Host { get; }

    public bool IsDone { get; private set; }

    internal Routine(Component? host, IEnumerator<Wait> steps)
    {
        Host = host;
        this.steps = steps;
    }

    public void Stop()
    {
        if (IsDone)
            return;
        IsDone = true;
        if (!isStepping)
            steps.Dispose();
    }

    internal void Advance(bool atEndOfFrame)
    {
        if (IsDone || (pausedInFrame == GameTime.frameCount && !atEndOfFrame))
            return;
        try
        {
            if (!IsDue(atEndOfFrame))
                return;
        }
        catch (Exception error)
        {
            Log.Exception(error, Host);
            Stop();
            return;
        }
        Step();
    }

    internal void Step()
    {
        bool goesOn = false;
        isStepping = true;
        try
        {
            goesOn = steps.MoveNext();
        }
        catch (Exception error)
        {
            Log.Exception(error, Host);
        }
        isStepping = false;
        if (!goesOn || IsDone)
        {
            IsDone = true;
            steps.Dispose();
            return;
        }
        wait = steps.Current;
        pausedInFrame = GameTime.frameCount;
        waitEnd = wait.What switch
        {
            Wait.Kind.Seconds => GameTime.time + wait.Length,
            Wait.Kind.RealSeconds => GameTime.realTime + wait.Length,
            _ => 0,
        };
    }

    bool IsDue(bool atEndOfFrame) => atEndOfFrame == (wait.What == Wait.Kind.EndOfFrame) && wait.What switch
    {
        Wait.Kind.Seconds => GameTime.time >= waitEnd - 1e-6,
        Wait.Kind.RealSeconds => GameTime.realTime >= waitEnd - 1e-6,
        Wait.Kind.Until => ((Func<bool>)wait.On!)(),
        Wait.Kind.Routine => ((Routine)wait.On!).IsDone,
        _ => true,
    };
}

using System.Diagnostics;
using System.Linq;
using System.Runtime.CompilerServices;
using Dunefall.Engine.Running;

namespace Dunefall.Testing;

/// <summary>An empty scene without a window, in which time passes only when the test says so: <c>stage.Add(rock);
/// stage.Run(seconds: 3);</c></summary>
public sealed class Stage : IDisposable
{
    readonly GameLoop loop;
    readonly List<string> told = [];
    readonly List<string> problems = [];

    public HeadlessPlatform Platform { get; } = new();
    public SteadyClock Clock => Platform.Clock;

    /// <summary>Everything that was logged since the stage was created.</summary>
    public IReadOnlyList<string> Told => told;

    /// <summary>Warnings and errors that were logged since the stage was created.</summary>
    public IReadOnlyList<string> Problems => problems;

    /// <summary>Creates a stage. With a platform that has a window, the game can be watched while it is
    /// played.</summary>
    public Stage(IPlatform? platform = null)
    {
        ProcessState.Reset();
        loop = new GameLoop(platform ?? Platform);
        Log.Written += Note;
    }

    public SceneObject Add(SceneObject thing) => SceneManager.Active.Add(thing);

    public T Add<T>(T component, string name = "Object") where T : Component
    {
        Add(new SceneObject(name) { component });
        return component;
    }

    public void Run(double seconds) => Frames((int)Math.Ceiling(seconds * Clock.framesPerSecond - 1e-6));

    public void Frames(int count = 1)
    {
        for (int i = 0; i < count; i++)
            loop.RunFrame();
    }

    /// <summary>Lets time pass until the condition is true. After this many seconds the test fails, and says what it
    /// waited for.</summary>
    [StackTraceHidden]
    public void RunUntil(Func<bool> done, double seconds = 10,
        [CallerArgumentExpression(nameof(done))] string code = "")
    {
        bool isDone = done();
        for (int i = 0; i < seconds * Clock.framesPerSecond && !isDone; i++)
        {
            loop.RunFrame();
            isDone = done();
        }
        Assert.True(isDone, $"Not within {seconds} s: {Assert.OnOneLine(code).Split("() => ", 2)[^1]}");
    }

    public void Dispose()
    {
        Log.Written -= Note;
        SceneManager.Active.Roots.ToList().ForEach(r => r.Destroy());
        ProcessState.Reset();
    }

    void Note(LogLevel level, string text)
    {
        told.Add(text);
        if (level != LogLevel.Message)
            problems.Add(text);
    }
}

using Dunefall.Engine.Running;

namespace Dunefall.Game.Remote;

/// <summary>The game's online services: tables, texts, films and reports. None of them is real; a <see cref="StandIn"/>
/// decides how they behave.</summary>
public static partial class Plovex
{
    const string StandInFile = "stand-in.json";

    static StandIn standIn = new();
    static double startedAt;

    static Plovex() => ProcessState.OnReset(() =>
    {
        ForgetFiles();
        ForgetFilms();
        standIn = new StandIn();
        startedAt = 0;
    });

    /// <summary>The settings with which the services were started.</summary>
    public static PlovexConfig Settings { get; private set; } = new();

    /// <summary>True from a moment after the start. Without a network, it stays false.</summary>
    public static bool isInitialized => Application.IsOnline && GameTime.realTime >= startedAt + standIn.secondsToStart;

    /// <summary>Starts the services. Texts and tables are available afterwards.</summary>
    public static void init(PlovexConfig config)
    {
        Settings = config;
        startedAt = GameTime.realTime;
        SettingsFile.Read(StandInFile, standIn);
        Play(standIn);
        _ = (gameConfig, texts);
    }

    /// <summary>Lets a test replace the stand-in's settings. They also decide whether the game counts as online,
    /// because the services don't need a real network.</summary>
    internal static void Play(StandIn wanted)
    {
        standIn = wanted;
        Application.IsOnline = wanted.isOnline;
    }
}

using Dunefall.Engine.Running;

namespace Dunefall.Game.Remote;

/// <summary>The game's services on the net: tables, texts, films and reports. A stand-in plays them all.</summary>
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

    /// <summary>How they were started.</summary>
    public static PlovexConfig Settings { get; private set; } = new();

    /// <summary>A moment after the start; never without a network.</summary>
    public static bool isInitialized => Application.IsOnline && GameTime.realTime >= startedAt + standIn.secondsToStart;

    /// <summary>Texts and tables are there afterwards.</summary>
    public static void init(PlovexConfig config)
    {
        Settings = config;
        startedAt = GameTime.realTime;
        SettingsFile.Read(StandInFile, standIn);
        Play(standIn);
        _ = (gameConfig, texts);
    }

    /// <summary>Lets a test try what the file would set. Nobody asks the machine for its network: the services don't
    /// need it.</summary>
    internal static void Play(StandIn wanted)
    {
        standIn = wanted;
        Application.IsOnline = wanted.isOnline;
    }
}

namespace Dunefall.Engine.Running;

/// <summary>The clocks of the game, set once a frame. Scaled time stands still while the game is paused.</summary>
public static class GameTime
{
    const float UsualStepSeconds = 1 / 60f;

    static double sceneBegan;

    static GameTime() => ProcessState.OnReset(() =>
    {
        time = 0;
        unscaledTime = 0;
        realTime = 0;
        sceneBegan = 0;
        deltaTime = 0;
        unscaledDeltaTime = 0;
        timeScale = 1;
        frameCount = 0;
        stepCount = 0;
        isHeld = false;
        targetStepTime = UsualStepSeconds;
    });

    public static float timeScale = 1;

    /// <summary>Stops everything in the game, whatever the time scale, while something else covers the
    /// screen (a film or a purchase).</summary>
    public static bool isHeld;

    /// <summary>Length in seconds that a physics step should have. The actual length,
    /// <see cref="stepTime"/>, divides the frame evenly.</summary>
    public static float targetStepTime = UsualStepSeconds;

    public static float deltaTime { get; private set; }
    public static float unscaledDeltaTime { get; private set; }
    public static double time { get; private set; }
    public static double unscaledTime { get; private set; }
    public static double timeSinceSceneLoad => time - sceneBegan;

    /// <summary>Seconds since the start. They go on counting while the window is minimised.</summary>
    public static double realTime { get; private set; }
    public static DateTime utcNow { get; private set; } = DateTime.UnixEpoch;
    public static int frameCount { get; private set; }

    /// <summary>Number of physics steps in this frame, each <see cref="stepTime"/> seconds
    /// long; 0 while the game is paused.</summary>
    public static int stepCount { get; private set; }
    public static float stepTime { get; private set; } = UsualStepSeconds;

    internal static void BeginFrame(IClock clock)
    {
        double real = clock.Seconds;
        float passed = frameCount == 0 ? UsualStepSeconds : (float)Math.Clamp(real - realTime, 0, 0.1);
        realTime = real;
        utcNow = clock.UtcNow;
        frameCount++;
        unscaledDeltaTime = passed;
        deltaTime = isHeld ? 0 : passed * timeScale;
        unscaledTime += passed;
        time += deltaTime;
        stepCount = deltaTime <= 0 ? 0 : Math.Clamp((int)MathF.Round(deltaTime / targetStepTime), 1, 6);
        if (stepCount > 0)
            stepTime = deltaTime / stepCount;
    }

    internal static void BeginScene() => sceneBegan = time;
}

using System;

namespace Dunefall.Engine.Running;

/// <summary>The clocks of the game, set once a frame. Scaled time stands still while the game is paused.</summary>
public static class GameTime
{
    const float UsualStep = 1 / 60f;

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
        stepAim = UsualStep;
    });

    public static float timeScale = 1;

    /// <summary>Nothing in the game moves, whatever the time scale: something else has the screen.</summary>
    public static bool isHeld;

    /// <summary>About how long a physics step is.</summary>
    public static float stepAim = UsualStep;

    public static float deltaTime { get; private set; }
    public static float unscaledDeltaTime { get; private set; }
    public static double time { get; private set; }
    public static double unscaledTime { get; private set; }
    public static double timeSinceSceneLoad => time - sceneBegan;

    /// <summary>Seconds since the start, going on while the window is away.</summary>
    public static double realTime { get; private set; }
    public static DateTime utcNow { get; private set; } = DateTime.UnixEpoch;
    public static int frameCount { get; private set; }

    /// <summary>Physics steps in this frame, all of the length <see cref="stepTime"/>; none while paused.</summary>
    public static int stepCount { get; private set; }
    public static float stepTime { get; private set; } = UsualStep;

    internal static void BeginFrame(IClock clock)
    {
        double real = clock.Seconds;
        float passed = frameCount == 0 ? UsualStep : (float)Math.Clamp(real - realTime, 0, 0.1);
        realTime = real;
        utcNow = clock.UtcNow;
        frameCount++;
        unscaledDeltaTime = passed;
        deltaTime = isHeld ? 0 : passed * timeScale;
        unscaledTime += passed;
        time += deltaTime;
        stepCount = deltaTime <= 0 ? 0 : Math.Clamp((int)MathF.Round(deltaTime / stepAim), 1, 6);
        if (stepCount > 0)
            stepTime = deltaTime / stepCount;
    }

    internal static void BeginScene() => sceneBegan = time;
}

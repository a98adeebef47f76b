using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Interface;

/// <summary>Pauses the game while a window is open, so that the player misses nothing that happens behind it.</summary>
public sealed class StopsForWindows : Component
{
    bool hasStopped;

    /// <summary>True while a window covers the game. A window that is fading out no longer counts.</summary>
    static bool IsCovered => Spotlight.IsCovered && Ui.IsFree(KeyFocus.Owner!.transform);

    protected override void Update() => Stop(IsCovered);
    protected override void OnDisable() => Stop(false);

    void Stop(bool value)
    {
        if (hasStopped == value)
            return;
        hasStopped = value;
        if (value)
            User.GetSession().PauseGame();
        else
            User.GetSession().ResumeGame();
    }
}

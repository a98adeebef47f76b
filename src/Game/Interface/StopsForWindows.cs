using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Interface;

/// <summary>Lets an open window stop time, as the pause does, while this component is on: the player would miss what
/// happens behind the window.</summary>
public sealed class StopsForWindows : Component
{
    bool hasStopped;

    /// <summary>A window that is fading out is locked already.</summary>
    static bool IsCovered => QuietMoment.IsReading && Ui.IsFree(KeyFocus.Owner!.transform);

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

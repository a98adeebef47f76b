using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Intro;

/// <summary>Explains once, after the first step of the story, how keys or a gamepad reach the buttons around the
/// screen.</summary>
public sealed class ButtonsLesson : Component
{
    const string ShownKey = "buttons_lesson";

    /// <summary>Name of the panel with the explanation.</summary>
    public required string panel;

    UIPanel? Panel => UIManager.GetModule<UIPanel>(panel);

    protected override void OnStart() => Enabled = SaveServicePrefs.ReadInt(ShownKey) == 0;

    protected override void Update()
    {
        bool hasBegun = DiNodeExternal.Get<ValidatorsSequence>() is { CurrentID: > 0 };
        if (Panel is { IsShowed: true })
            GoOn();
        else if (Keys.AreUsed && hasBegun && Spotlight.IsFree)
            Panel?.Show();
    }

    /// <summary>Hides the explanation for good once the player has read it, or as soon as the player calls the
    /// buttons. If he opens a window or goes back to the mouse before that, the explanation returns when he uses the
    /// keys outside windows again.</summary>
    void GoOn()
    {
        bool isLearned = Panel!.GetInChildren<GivesWayToAll>() is { IsRead: true }
            || KeyFocus.Owner is { waitsForCall: true };
        if (Keys.AreUsed && KeyFocus.Owner is null && !isLearned)
            return;
        Panel.Hide();
        if (!isLearned)
            return;
        SaveServicePrefs.SetInt(ShownKey, 1);
        Enabled = false;
    }
}

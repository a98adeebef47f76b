using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Interface;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Intro;

/// <summary>Explains once, after the first step of the story, how keys or a gamepad reach the buttons around the
/// screen.</summary>
public sealed class ButtonsLesson : Component
{
    const float SecondsToRead = 8;
    const string ShownKey = "buttons_lesson";

    float secondsLeft = SecondsToRead;

    /// <summary>Name of the panel with the explanation.</summary>
    public required string panel;

    UIPanel? Panel => UIManager.GetModule<UIPanel>(panel);

    protected override void OnStart() => Enabled = SaveServicePrefs.ReadInt(ShownKey) == 0;

    protected override void Update()
    {
        bool hasBegun = DiNodeExternal.Get<ValidatorsSequence>() is { CurrentID: > 0 };
        if (Panel is { IsShowed: true })
            GoOn();
        else if (Keys.AreUsed && hasBegun && QuietMoment.IsNobodyBusy)
        {
            Panel?.Show();
            SaveServicePrefs.SetInt(ShownKey, 1);
        }
    }

    /// <summary>Hides the explanation once its reading time is over, or as soon as the player calls the buttons. Time
    /// spent in an open window doesn't count.</summary>
    void GoOn()
    {
        if (KeyFocus.Owner is null)
            secondsLeft -= GameTime.deltaTime;
        if (secondsLeft > 0 && KeyFocus.Owner is not { waitsForCall: true })
            return;
        Panel!.Hide();
        Enabled = false;
    }
}

using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Tutorials;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Intro;

/// <summary>Shows a new player how to walk, from the moment the hero can be steered until he moves.</summary>
public sealed class WalkingLesson : Component
{
    bool isShown;

    static InfinityTutor? Hand => UIManager.GetModule<InfinityTutor>();
    static TextTutor? Words => UIManager.GetModule<TextTutor>();

    protected override void Update()
    {
        var input = User.GetInput();
        if (input.JoystickDirection != Vector2.Zero || DiNodeExternal.Get<ValidatorsSequence>() is not { CurrentID: 0 })
            End();
        else if (!isShown && input is { Enabled: true, inputEnabled: true })
            Begin();
    }

    void Begin()
    {
        isShown = true;
        Hand?.InfinityCursor();
        Words?.ShowTutorialText();
    }

    void End()
    {
        Enabled = false;
        if (!isShown)
            return;
        Hand?.Hide();
        Words?.Hide();
    }
}

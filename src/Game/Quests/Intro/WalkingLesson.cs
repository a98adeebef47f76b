using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.UI;
using Dunefall.Game.Core.UI.Tutorials;
using Dunefall.Game.Core.UserLayer;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Intro;

/// Shows a newcomer how to walk, as soon as he may and until he does.
public sealed class WalkingLesson : Component
{
    bool isShown;

    static InfinityTutor? Hand => UIManager.GetModule<InfinityTutor>();
    static TextTutor? Words => UIManager.GetModule<TextTutor>();

    protected override void OnCreate() => User.GetInput().onJoystick += Follow;
    protected override void OnDestroy() => User.GetInput().onJoystick -= Follow;

    void Follow(bool hasInput, Vector2 direction)
    {
        if (hasInput || DiNodeExternal.Get<ValidatorsSequence>() is not { CurrentID: 0 })
            End();
        else if (!isShown)
        {
            isShown = true;
            Hand?.InfinityCursor();
            Words?.ShowTutorialText();
        }
    }

    void End()
    {
        User.GetInput().onJoystick -= Follow;
        if (!isShown)
            return;
        Hand?.Hide();
        Words?.Hide();
    }
}

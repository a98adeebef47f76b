using System.Numerics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Tutorials;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Intro;

/// <summary>Tells a newcomer who keeps steering round the first chest that the hero works as soon as he is let go.</summary>
public sealed class WorkingLesson : Component
{
    const float Patience = 1;

    float steering;
    bool isShown;

    /// <summary>By which the screens are told from those of other lessons.</summary>
    public required string hand, words;

    ClickHandTutor? Hand => UIManager.GetModule<ClickHandTutor>(hand);
    TextTutor? Words => UIManager.GetModule<TextTutor>(words);

    protected override void Update()
    {
        if (DiNodeExternal.Get<ValidatorsSequence>() is not { CurrentID: 0 })
        {
            Show(false);
            Enabled = false;
        }
        else if (User.GetInput().JoystickDirection == Vector2.Zero)
            Show(false);
        else if (DiNodeExternal.Get<PlayerRoot>()!.GetInChildren<Player_ResourceTrigger>()!.FindMelee() is { resourceType: ResourceType.Chest }
            && (steering += GameTime.deltaTime) > Patience)
            Show(true);
    }

    void Show(bool value)
    {
        if (isShown == value)
            return;
        isShown = value;
        steering = 0;
        if (value)
        {
            Hand?.ClickAnimatation(Vector2.Zero);
            Words?.ShowTutorialText();
        }
        else
        {
            Hand?.Hide();
            Words?.Hide();
        }
    }
}

using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Tutorials;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Intro;

/// <summary>Explains that the hero strikes a thing only once the player lets go of the joystick. The lesson appears
/// when the player keeps pushing against something that can be struck, and at the first chest also when he only walks
/// around it.</summary>
public sealed class WorkingLesson : Component
{
    const float SecondsBeforeHint = 1;

    float secondsInVain;
    bool isShown;

    /// <summary>Name of the screen with the tapping hand.</summary>
    public required string hand;

    /// <summary>Name of the screen with the text.</summary>
    public required string words;

    IDiNode Node => field ??= GetInParents<IDiNode>()!;
    Player_ResourceTrigger Reach => field ??= Node.Get<Player_ResourceTrigger>()!;
    ExtractionBehaviour Work => field ??= Node.Get<ExtractionBehaviour>()!;
    MovementEngine Legs => field ??= Node.Get<MovementEngine>()!;
    CharacterInventory Bag => field ??= Node.Get<CharacterInventory>()!;
    ClickHandTutor? Hand => UIManager.GetModule<ClickHandTutor>(hand);
    TextTutor? Words => UIManager.GetModule<TextTutor>(words);

    protected override void Update()
    {
        bool isSteered = User.GetInput().JoystickDirection != Vector2.Zero;
        if (isSteered)
        {
            float change = IsInVain() ? GameTime.deltaTime : -GameTime.deltaTime;
            secondsInVain = Math.Clamp(secondsInVain + change, 0, SecondsBeforeHint);
        }
        else
            secondsInVain = 0;
        if (secondsInVain is 0 or SecondsBeforeHint)
            Show(secondsInVain > 0);
    }

    bool IsInVain() => Reach.FindMelee() is { } thing
        && (Legs.IsHeld && Work.resourcesToolsRequirements.IsResourceRequrimentPassed(Bag, thing)
        || thing.resourceType == ResourceType.Chest
            && DiNodeExternal.Get<ValidatorsSequence>() is { CurrentID: 0, isAllQuestCompleted: false });

    void Show(bool value)
    {
        if (isShown == value)
            return;
        isShown = value;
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

using System;
using System.Numerics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Tutorials;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Intro;

/// <summary>Tells whoever keeps pushing against what he could strike that the hero works as soon as he is let go; a
/// newcomer also while he only steers round his first chest.</summary>
public sealed class WorkingLesson : Component
{
    const float Patience = 1;

    Player_ResourceTrigger reach = null!;
    ExtractionBehaviour work = null!;
    MovementEngine legs = null!;
    CharacterInventory bag = null!;
    float steering;
    bool isShown;

    /// <summary>By which the screens are told from those of other lessons.</summary>
    public required string hand;
    public required string words;

    ClickHandTutor? Hand => UIManager.GetModule<ClickHandTutor>(hand);
    TextTutor? Words => UIManager.GetModule<TextTutor>(words);

    protected override void OnStart()
    {
        var node = GetInParents<IDiNode>()!;
        (reach, work) = (node.Get<Player_ResourceTrigger>()!, node.Get<ExtractionBehaviour>()!);
        (legs, bag) = (node.Get<MovementEngine>()!, node.Get<CharacterInventory>()!);
    }

    protected override void Update()
    {
        bool isSteered = User.GetInput().JoystickDirection != Vector2.Zero;
        steering = !isSteered
            ? 0
            : Math.Clamp(steering + (IsInVain() ? GameTime.deltaTime : -GameTime.deltaTime), 0, Patience);
        if (steering is 0 or Patience)
            Show(steering > 0);
    }

    bool IsInVain() => reach.FindMelee() is { } thing
        && (legs.IsHeld && work.resourcesToolsRequirements.IsResourceRequrimentPassed(bag, thing)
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

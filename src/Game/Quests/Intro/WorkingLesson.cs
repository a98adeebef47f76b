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

/// <summary>Tells whoever keeps pushing against what he could strike that the hero works as soon as he is let go; a newcomer also while he
/// only steers round his first chest.</summary>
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
    public required string hand, words;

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
        bool isNew = DiNodeExternal.Get<ValidatorsSequence>() is { CurrentID: 0 };
        if (User.GetInput().JoystickDirection == Vector2.Zero)
            Stop();
        else if (reach.FindMelee() is { } thing && (legs.IsHeld && CanStrike(thing) || isNew && thing.resourceType == ResourceType.Chest))
        {
            if ((steering += GameTime.deltaTime) > Patience)
                Show(true);
        }
        else if (!isNew)
            Stop();
    }

    bool CanStrike(ExtractableResource thing) => work.resourcesToolsRequirements.IsResourceRequrimentPassed(bag, thing);

    void Stop()
    {
        steering = 0;
        Show(false);
    }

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

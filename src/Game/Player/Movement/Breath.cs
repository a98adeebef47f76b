using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Player.View;

namespace Dunefall.Game.Player.Movement;

/// <summary>Says when a character may run: not at work, nor on a wheel. He gets his breath back while he stands, and
/// swimming takes all of it. Whoever has run until none was left puffs a few times.</summary>
public sealed class Breath : Component
{
    const int Puffs = 3;
    const float SecondsBetweenPuffs = 0.9f;

    public required WalkingSound strokes;
    public required ParticleEffect puff;
    public required AudioSource mouth;
    public required AudioClip[] puffs;

    GameplayAttributes attributes = null!;
    Endurance endurance = null!;
    SprintBehaviour sprint = null!;
    SwimmingBehaviour swimming = null!;
    bool isOut;
    int puffsLeft;
    float untilPuff;

    protected override void OnStart()
    {
        var node = GetInParents<IDiNode>()!;
        (attributes, endurance) = (node.Get<GameplayAttributes>()!, node.Get<DataContainer>()!.Ensure<Endurance>());
        (sprint, swimming) = (node.Get<SprintBehaviour>()!, node.Get<SwimmingBehaviour>()!);
    }

    protected override void Update()
    {
        sprint.enabled = !attributes.HasTag(GameplayTag.CharacterInAction) && !attributes.HasTag(GameplayTag.Monowheel);
        if (swimming.enabled)
        {
            endurance.ApplySwimmmingExpense(GameTime.deltaTime);
            strokes.UpdateLoopSound(isSwimming: true);
        }
        else if (!attributes.HasTag(GameplayTag.CharacterIsMoving))
            endurance.ApplyIdleReplenish(GameTime.deltaTime);
        if (isOut != endurance.IsZero())
            puffsLeft = (isOut = !isOut) && !swimming.enabled ? Puffs : 0;
        Puff();
    }

    void Puff()
    {
        untilPuff -= GameTime.deltaTime;
        if (puffsLeft == 0 || untilPuff > 0)
            return;
        puffsLeft--;
        untilPuff = SecondsBetweenPuffs;
        puff.Play();
        mouth.PlayOneShot(puffs.PickOther());
    }
}

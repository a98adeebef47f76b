using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Player.View;

namespace Dunefall.Game.Player.Movement;

/// <summary>Lets a character run, except at work or on a wheel. Standing restores his endurance and swimming uses it
/// up. When running has used up all of it, he puffs a few times.</summary>
public sealed class Breath : Component
{
    const int Puffs = 3;
    const float SecondsBetweenPuffs = 0.9f;

    public required WalkingSound strokes;
    public required ParticleEffect puff;
    public required AudioSource mouth;
    public required AudioClip[] puffs;

    IDiNode node => field ??= GetInParents<IDiNode>()!;
    GameplayAttributes attributes => field ??= node.Get<GameplayAttributes>()!;
    Endurance endurance => field ??= node.Get<DataContainer>()!.Ensure<Endurance>();
    SprintBehaviour sprint => field ??= node.Get<SprintBehaviour>()!;
    SwimmingBehaviour swimming => field ??= node.Get<SwimmingBehaviour>()!;
    bool isOut;
    int puffsLeft;
    float secondsToPuff;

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
        secondsToPuff -= GameTime.deltaTime;
        if (puffsLeft == 0 || secondsToPuff > 0)
            return;
        puffsLeft--;
        secondsToPuff = SecondsBetweenPuffs;
        puff.Play();
        mouth.PlayOneShot(puffs.PickOther());
    }
}

/*
 * Each frame this decides whether sprinting is allowed, then drains or refills the endurance, and
 * only then checks whether it has run out, so that puffing can start in that same frame. Walking
 * on land leaves the endurance unchanged here.
 */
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

    IDiNode Node => field ??= GetInParents<IDiNode>()!;
    GameplayAttributes Attributes => field ??= Node.Get<GameplayAttributes>()!;
    Endurance Endurance => field ??= Node.Get<DataContainer>()!.Ensure<Endurance>();
    SprintBehaviour Sprint => field ??= Node.Get<SprintBehaviour>()!;
    SwimmingBehaviour Swimming => field ??= Node.Get<SwimmingBehaviour>()!;
    bool isOut;
    int puffsLeft;
    float secondsToPuff;

    protected override void Update()
    {
        Sprint.enabled = !Attributes.HasTag(GameplayTag.CharacterInAction) && !Attributes.HasTag(GameplayTag.Monowheel);
        if (Swimming.enabled)
        {
            Endurance.ApplySwimmmingExpense(GameTime.deltaTime);
            strokes.UpdateLoopSound(isSwimming: true);
        }
        else if (!Attributes.HasTag(GameplayTag.CharacterIsMoving))
            Endurance.ApplyIdleReplenish(GameTime.deltaTime);
        // Acts only when exhaustion begins or ends: the assignment flips the flag, and its new
        // value decides. Running out on land grants three puffs; running out while swimming, or
        // recovering to 0.001, sets the count to 0 and drops those left.
        if (isOut != Endurance.IsZero())
            puffsLeft = (isOut = !isOut) && !Swimming.enabled ? Puffs : 0;
        Puff();
    }

    void Puff()
    {
        // The countdown goes on below zero between bouts, so a later bout starts at once, with
        // puffs at about 0, 0.9 and 1.8 seconds.
        secondsToPuff -= GameTime.deltaTime;
        if (puffsLeft == 0 || secondsToPuff > 0)
            return;
        puffsLeft--;
        secondsToPuff = SecondsBetweenPuffs;
        puff.Play();
        mouth.PlayOneShot(puffs.PickOther());
    }
}

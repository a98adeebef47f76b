using Dunefall.Engine.Running;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Skills;

namespace Dunefall.Game.Spare.Inventory.Effects;

/// <summary>Poisons a character dose by dose. Each dose wears off after a while, and the more of them a character has,
/// the better he resists damage.</summary>
public sealed class PoisoningEffect : GameplayEffect
{
    /// <summary>Gives a character doses, and the effect itself if he doesn't have it yet.</summary>
    public sealed class Spec : ISpec
    {
        public required CharacterSkill source;
        public int stackCount = 1;
        public VariableMagnitude stackCountMagnitude;

        public void Apply(GameplayAttributes target, object owner)
        {
            var effect = target.FindEffect<PoisoningEffect>();
            if (effect is null)
            {
                effect = (PoisoningEffect?)Array.Find(source.CreateAbilityEffects(0, owner),
                    static one => one is PoisoningEffect);
                target.AddEffect(effect);
            }
            effect?.AddStacks(stackCount, effect.CalculateDuration(owner));
        }

        public void ApplyMagnitudes(VariableMagnitudeObject[] magnitudes) =>
            stackCount = magnitudes.ApplyIntRound(stackCount, stackCountMagnitude);
    }

    /// <summary>Seconds until each dose wears off, with the oldest dose first.</summary>
    readonly List<float> stacks = [];
    int published;
    TickService? ticks;

    public int stackLength = 30;
    public float damageResistance = 0.05f;
    public float duration = 2;
    public IMagnitudeModifier? durationModifier;

    /// <summary>Optional variable that receives the resistance to damage.</summary>
    public BuffVariable? damageResistanceVar;

    /// <summary>Optional variable that receives the number of doses.</summary>
    public BuffVariable? poisoningEffectStackLength;

    public int StackCount => stacks.Count;

    public override void Activate(GameplayAttributes attributes)
    {
        published = 0;
        stacks.Clear();
        ticks = TickService.instance;
        ticks.onUpdate += Tick;
    }

    public override void Deactivate(GameplayAttributes attributes) => ticks!.onUpdate -= Tick;

    public float CalculateDuration(object? ofOwner) => duration.ApplyModifier(durationModifier, ofOwner);

    /// <summary>Adds doses. If there are more than <see cref="stackLength"/>, the oldest are removed.</summary>
    public void AddStacks(int count, float seconds)
    {
        for (int i = 0; i < count; i++)
            stacks.Add(seconds);
        if (stacks.Count > stackLength)
            stacks.RemoveRange(0, stacks.Count - stackLength);
    }

    public void ApplyModificators(int oldStackLength, int newStackLength)
    {
        if (damageResistanceVar is not null)
            damageResistanceVar.additive += damageResistance * newStackLength - damageResistance * oldStackLength;
    }

    void Tick()
    {
        for (int i = stacks.Count - 1; i >= 0; i--)
        {
            stacks[i] -= GameTime.deltaTime;
            if (stacks[i] <= 0)
                stacks.RemoveAt(i);
        }
        if (stacks.Count == published)
            return;
        ApplyModificators(published, stacks.Count);
        published = stacks.Count;
        if (poisoningEffectStackLength is not null)
            poisoningEffectStackLength.baseValue = published;
    }
}

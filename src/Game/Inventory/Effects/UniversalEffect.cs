using Dunefall.Engine.Running;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Skills;

namespace Dunefall.Game.Inventory.Effects;

/// <summary>Changes attributes and tags of a character, either for some time or until it is removed. The effect pauses
/// while the character's other tags don't allow it.</summary>
public sealed class UniversalEffect : GameplayEffect, IMagnitudeApplication
{
    public enum DirationType
    {
        Instant = 0,
        HasDuration = 1,
        Infinity = 2,
    }

    public sealed class Tags
    {
        /// <summary>Tags that describe the effect itself.</summary>
        public GameplayTag[] selfTags = [];

        /// <summary>Tags that the character gets while the effect works.</summary>
        public GameplayTag[] added = [];

        /// <summary>Tags that the character loses while the effect works.</summary>
        public GameplayTag[] removed = [];

        /// <summary>The effect works only while the character has all of these tags.</summary>
        public GameplayTag[] requireTags = [];

        /// <summary>The effect pauses while the character has any of these tags.</summary>
        public GameplayTag[] ignoreTargs = [];
    }

    /// <summary>Decides whether a character gets the effect at all.</summary>
    public sealed class Application
    {
        public float chanceToApplyToTarget = 1;
        public GameplayTag[] requireTags = [];
        public GameplayTag[] ignoreTargs = [];
    }

    public sealed class Staking
    {
        public GameplayTag tag;
    }

    GameplayAttributes? character;
    Routine? end;
    bool isWorking;
    bool isChangingTags;
    int stackLength = 1;

    public DirationType dirationType = DirationType.Infinity;
    public float duration = 1;
    public VariableMagnitude durationMagnitude;
    public IMagnitudeModifier? durationModifier;
    public Buff[] buffs = [];
    public Tags tags = new();
    public Application application = new();
    public Staking staking = new();

    public override bool CanApply(GameplayAttributes attributes) =>
        IsLucky() && attributes.HasTags(application.requireTags) && attributes.IsExcludedTags(application.ignoreTargs);

    public bool IsLucky() => GameRandom.Value < application.chanceToApplyToTarget;

    public override void Activate(GameplayAttributes attributes)
    {
        isWorking = false;
        character = attributes;
        stackingTag = staking.tag;
        if (stackingTag != GameplayTag.None)
        {
            var replaced = attributes.GetEffectsByStackingTag(stackingTag);
            replaced.Remove(this);
            attributes.RemoveEffects(replaced);
        }
        CheckState();
        attributes.onTagsChanged += CheckState;
        end?.Stop();
        if (dirationType == DirationType.HasDuration)
            end = attributes.DelayCall(duration, () => attributes.RemoveEffect(this));
    }

    public override void Deactivate(GameplayAttributes attributes)
    {
        attributes.onTagsChanged -= CheckState;
        if (isWorking)
            Switch(attributes, false);
        character = null;
    }

    public override bool HasAllSelfTags(GameplayTag[] wanted) =>
        Array.TrueForAll(wanted, tag => Array.IndexOf(tags.selfTags, tag) >= 0);

    public void ApplyMagnitudes(VariableMagnitudeObject[] magnitudes)
    {
        duration = magnitudes.Apply(duration, durationMagnitude).ApplyModifier(durationModifier, owner);
        foreach (var buff in buffs)
            if (Array.Find(magnitudes, one => one.magnitude == buff.magnitude) is { } found)
                buff.ApplyMagnitude(found.value);
    }

    public void EvaluateVars(Dictionary<Attribute, BuffVariable> variables, List<GameplayTag> sourceTags)
    {
        if (!isWorking)
            return;
        foreach (var buff in buffs)
            buff.Evaluate(variables, sourceTags);
    }

    public void EvaluateVarsWithMagnitudes(Dictionary<Attribute, BuffVariable> variables,
        CharacterSkill.LevelMagnitude[] levels, int atLevel)
    {
        foreach (var buff in buffs)
            if (levels[atLevel].TryFind(buff.magnitude, out float value))
                buff.EvaluateWithMagnitudeValue(variables, value);
    }

    public void ApplyMultiplier(float factor)
    {
        duration *= factor;
        foreach (var buff in buffs)
            buff.ApplyMultiplier(factor);
    }

    public void SetCurrentStackLength(int length)
    {
        if (length >= 0 && length != stackLength)
            ApplyMultiplier((float)length / stackLength);
    }

    /// <summary>Starts or pauses the effect, depending on the character's tags. Ignores changes that the effect itself
    /// makes, and calls that still arrive after its end.</summary>
    void CheckState()
    {
        if (isChangingTags || character is not { } one)
            return;
        bool can = one.HasTags(tags.requireTags) && one.IsExcludedTags(tags.ignoreTargs);
        if (can != isWorking)
            Switch(one, can);
    }

    void Switch(GameplayAttributes one, bool isOn)
    {
        isWorking = isOn;
        isChangingTags = true;
        foreach (var tag in tags.added)
            Hold(tag, isOn);
        foreach (var tag in tags.removed)
            Hold(tag, !isOn);
        isChangingTags = false;
        foreach (var buff in buffs)
            if (isOn)
                buff.Activate(one);
            else
                buff.Diactivate(one);

        void Hold(GameplayTag tag, bool isHeld)
        {
            if (isHeld)
                one.AddTag(tag);
            else
                one.RemoveTag(tag);
        }
    }
}

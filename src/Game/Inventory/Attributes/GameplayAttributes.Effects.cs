using System.Linq;
using Dunefall.Game.Inventory.Effects;

namespace Dunefall.Game.Inventory.Attributes;

/// <summary>The effects on a character. They work only while this component is enabled, but stay in the list while it
/// isn't.</summary>
public sealed partial class GameplayAttributes
{
    readonly List<GameplayEffect> effects = [];

    public event Action<GameplayEffect>? onEffectAdded;

    public void AddEffect(GameplayEffect? effect)
    {
        if (effect is null || !effect.CanApply(this))
            return;
        if (IsActiveAndEnabled)
            effect.SetEnabled(true, this);
        effects.Add(effect);
        onEffectAdded?.Invoke(effect);
    }

    public void AddEffects(IReadOnlyList<GameplayEffect> added)
    {
        for (int i = 0; i < added.Count; i++)
            AddEffect(added[i]);
    }

    public void RemoveEffect(GameplayEffect? effect)
    {
        if (effect is not null && effects.Remove(effect))
            effect.SetEnabled(false, this);
    }

    /// <summary>Removes all effects that come from this source, which can be an item, a skill or a component.</summary>
    public void RemoveEffects(object? source)
    {
        if (source is not null)
            RemoveEffects(effect => ReferenceEquals(effect.source, source));
    }

    public void RemoveEffects(IReadOnlyList<GameplayEffect>? removed)
    {
        if (removed is not null)
            RemoveEffects(removed.Contains);
    }

    public List<GameplayEffect> GetEffectsByStackingTag(GameplayTag tag) =>
        effects.FindAll(effect => effect.stackingTag == tag);

    public T? FindEffect<T>() where T : class => FindEffect<T>(static _ => true);

    public T? FindEffect<T>(Func<T, bool> predicate) where T : class
    {
        foreach (var effect in effects)
            if (effect is T one && predicate(one))
                return one;
        return null;
    }

    /// <summary>Switches all effects off, for example when the character dies, or on again. An effect that raises the
    /// maximum health isn't switched on again.</summary>
    public void SetEneableAllGameplayEffects(bool isOn)
    {
        var buffs = new List<Buff>();
        for (int i = 0; i < effects.Count; i++)
        {
            buffs.Clear();
            if (isOn)
                effects[i].FindBuffs(buffs);
            if (!buffs.Exists(static buff => buff.attribute == Attribute.MaxHealth))
                effects[i].SetEnabled(isOn, this);
        }
    }

    /// <summary>Changes the given variables, which don't belong to the character, by all effects that are meant for
    /// these source tags.</summary>
    public void EvaluateVars(Dictionary<Attribute, BuffVariable> evaluated, List<GameplayTag> sourceTags)
    {
        foreach (var effect in effects)
            (effect as UniversalEffect)?.EvaluateVars(evaluated, sourceTags);
    }

    /// <summary>Removes all matching effects. Begins with the last one, because its removal may remove others,
    /// too.</summary>
    void RemoveEffects(Predicate<GameplayEffect> isMeant)
    {
        for (int i = effects.Count - 1; i >= 0; i--)
            if (i < effects.Count && isMeant(effects[i]))
                RemoveEffect(effects[i]);
    }
}

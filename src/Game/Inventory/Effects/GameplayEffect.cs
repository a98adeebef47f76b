using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Inventory.Effects;

/// <summary>Changes a character while it is in the list of effects in his <see cref="GameplayAttributes"/>. Items and
/// skills hold the originals, and each character gets copies.</summary>
public abstract class GameplayEffect
{
    /// <summary>Applies an effect to another character.</summary>
    public interface ISpec : IMagnitudeApplication
    {
        void Apply(GameplayAttributes target, object owner);
    }

    bool isEnabled;

    /// <summary>The item, skill or component from which the effect comes. All effects of the same source can be removed
    /// together.</summary>
    public object? source;
    public object? owner;
    public int level;

    /// <summary>A character has only one effect with the same stacking tag: a new one replaces the former.</summary>
    public GameplayTag stackingTag;

    public virtual bool CanApply(GameplayAttributes attributes) => true;
    public virtual void Activate(GameplayAttributes attributes) { }
    public virtual void Deactivate(GameplayAttributes attributes) { }
    public virtual void FindBuffs(List<Buff> buffs) { }
    public virtual bool HasAllSelfTags(GameplayTag[] tags) => false;
    public virtual ISpec? GetSpec(VariableMagnitudeObject[] magnitudes) => null;

    public void SetEnabled(bool value, GameplayAttributes attributes)
    {
        if (isEnabled == value)
            return;
        if (value)
            Activate(attributes);
        else
            Deactivate(attributes);
        isEnabled = value;
    }
}

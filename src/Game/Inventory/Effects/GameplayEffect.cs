using System.Collections.Generic;
using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Inventory.Effects;

/// <summary>Changes a character for as long as it is among the effects of its <see cref="GameplayAttributes"/>. Items
/// and skills keep the originals; each character gets copies.</summary>
public abstract class GameplayEffect
{
    /// <summary>A recipe that applies an effect to somebody else.</summary>
    public interface ISpec : IMagnitudeApplication
    {
        void Apply(GameplayAttributes target, object owner);
    }

    bool isEnabled;

    /// <summary>Where it came from: an item, a skill or a component. All effects of a source are removed
    /// together.</summary>
    public object? source;
    public object? owner;
    public int level;

    /// <summary>Of the effects that share one, a character has only the latest.</summary>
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

using System.Collections.Generic;
using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Inventory.Effects;

/// Changes a character for as long as it is among the effects of its <see cref="GameplayAttributes"/>. Items and skills
/// keep the originals; each character gets copies.
public abstract class GameplayEffect
{
    /// A recipe that applies an effect to somebody else.
    public interface ISpec : IMagnitudeApplication
    {
        void Apply(GameplayAttributes target, object owner);
    }

    bool isEnabled;

    /// Where it came from: an item, a skill or a component. All effects of a source are removed together.
    public object? source;
    public object? owner;
    public int level;

    /// Of the effects that share one, a character has only the latest.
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

using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;

namespace Dunefall.Game.Inventory.Skills;

/// <summary>Creates those of its effects that have certain tags. Not used by the village yet.</summary>
public interface IEffectContainer
{
    List<GameplayEffect> CreateEffects(GameplayTag[] attachedTags);
}

/// <summary>Creates the optional effects of a skill at one of its levels. Not used by the village yet.</summary>
public sealed class CharacterSkillEffectContainer(CharacterSkill characterSkill, int level) : IEffectContainer
{
    public List<GameplayEffect> CreateEffects(GameplayTag[] attachedTags) =>
        [.. characterSkill.CreateOptionalEffects(level, attachedTags)];
}

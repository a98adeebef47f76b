using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Skills;

namespace Dunefall.Game.Spare.Inventory.Skills;

/// <summary>Creates those of its effects that have certain tags.</summary>
public interface IEffectContainer
{
    List<GameplayEffect> CreateEffects(GameplayTag[] attachedTags);
}

/// <summary>Creates the optional effects of a skill at one of its levels.</summary>
public sealed class CharacterSkillEffectContainer(CharacterSkill characterSkill, int level) : IEffectContainer
{
    public List<GameplayEffect> CreateEffects(GameplayTag[] attachedTags) =>
        [.. characterSkill.CreateOptionalEffects(level, attachedTags)];
}

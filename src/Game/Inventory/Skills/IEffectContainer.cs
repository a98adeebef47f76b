using System.Collections.Generic;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;

namespace Dunefall.Game.Inventory.Skills;

/// <summary>Hands out effects to things that carry certain tags.</summary>
public interface IEffectContainer
{
    List<GameplayEffect> CreateEffects(GameplayTag[] attachedTags);
}

/// <summary>The optional effects of a skill at one of its levels.</summary>
public sealed class CharacterSkillEffectContainer(CharacterSkill characterSkill, int level) : IEffectContainer
{
    public List<GameplayEffect> CreateEffects(GameplayTag[] attachedTags) =>
        [.. characterSkill.CreateOptionalEffects(level, attachedTags)];
}

using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Skills;

namespace Dunefall.Game.Spare.Inventory.Effects;

/// <summary>Gives a character these effects while this component is enabled.</summary>
public sealed class GameplayEffectList : Component
{
    GameplayAttributes? attributes;

    public GameplayEffect[] effects = [];
    public CharacterSkill.LevelMagnitude[] levels = [];

    protected override void OnCreate()
    {
        attributes = GetInParents<GameplayAttributes>();
        if (attributes is null)
        {
            Enabled = false;
            return;
        }
        foreach (var effect in effects)
        {
            effect.source = this;
            effect.level = 0;
            effect.owner = attributes;
            if (levels.Length > 0)
                (effect as IMagnitudeApplication)?.ApplyMagnitudes(levels[0].magnitudes);
        }
    }

    protected override void OnEnable() => attributes?.AddEffects(effects);

    protected override void OnDisable() => attributes?.RemoveEffects(this);
}

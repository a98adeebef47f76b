using System.Linq;
using Dunefall.Engine.Assets;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Inventory.Skills;

/// <summary>An ability that improves level by level. It consists of effects on a character, and of numbers for each
/// level that set how strong the effects are.</summary>
public sealed partial class CharacterSkill : ConfigurationAsset, ITableRowSource<SkillsRowData>
{
    public sealed class Tags
    {
        public GameplayTag[] assetTags = [];
    }

    /// <summary>Effects on a character who has the skill.</summary>
    public GameplayEffect[] abilityEffects = [];

    /// <summary>Effects that aren't applied automatically. <see cref="CreateOptionalEffects"/> selects them by their
    /// tags.</summary>
    public GameplayEffect[] optionalEffects = [];

    /// <summary>The numbers of each level, with the first level first.</summary>
    public LevelMagnitude[] levelMagnitudes = [];
    public Tags tags = new();
    public LeveledDescription description = new();

    public int levelsCount => levelMagnitudes.Length;
    public string saveKey => "skill_" + name.Replace(' ', '_');

    /// <summary>Returns new copies of the effects, which aren't applied to any character yet.</summary>
    public GameplayEffect[] CreateAbilityEffects(int level, object owner)
    {
        var effects = abilityEffects.DeepCopy(onlySerializable: true);
        foreach (var effect in effects)
        {
            effect.level = level;
            effect.source = this;
            effect.owner = owner;
        }
        ApplyMagnitudes(level, effects);
        return effects;
    }

    public GameplayEffect[] CreateOptionalEffects(int level, GameplayTag[] wanted)
    {
        var effects = optionalEffects.DeepCopy(onlySerializable: true);
        ApplyMagnitudes(level, effects);
        effects = Array.FindAll(effects, effect => effect.HasAllSelfTags(wanted));
        foreach (var effect in effects)
            effect.source = this;
        return effects;
    }

    public void ApplyMagnitudes(int level, IEnumerable<GameplayEffect> effects)
    {
        if (levelsCount == 0)
            return;
        foreach (var effect in effects)
            (effect as IMagnitudeApplication)?.ApplyMagnitudes(levelMagnitudes[level].magnitudes);
    }

    /// <summary>Finds the first effect of exactly this class.</summary>
    public GameplayEffect? FindEffect(Type type) => Array.Find(abilityEffects, effect => effect.GetType() == type);
    public T? FindEffect<T>() where T : class => abilityEffects.OfType<T>().FirstOrDefault();

    public VariableMagnitudeObject[] GetMagnitude(int level) => levelMagnitudes[level].magnitudes;
    public object[] GetDescriptionValues(int level) =>
        Array.ConvertAll(GetMagnitude(level), static one => (object)one.value);
    public string GetDescription(int level) => description.GetDescription(level, GetDescriptionValues(level));

    public bool HasAssetTag(GameplayTag tag) => tags.assetTags.Contains(tag);

    public void Import(SkillsRowData row) => levelMagnitudes = row.magnitude;
    public SkillsRowData Export() => new() { name = name, magnitude = levelMagnitudes };
}

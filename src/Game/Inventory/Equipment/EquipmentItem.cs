using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Remote.Tables;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>A tool or a garment. It improves tier by tier. Anything that a tier doesn't define is taken from the tier
/// below.</summary>
public partial class EquipmentItem : UseableItem, ITableRowSource<EquipmentItemTable.TableRow>
{
    public Sprite? icon;
    public EquipmentItemType type;
    public string localizationKey = "";
    public bool isSaveable = true;

    /// <summary>Name of an additional place on the body that shows this item. Empty for the usual place of the item's
    /// type.</summary>
    public string viewSlotTag = "";

    /// <summary>Effects on a character as long as he owns the item.</summary>
    public GameplayEffect[] collectEffects = [];

    /// <summary>Effects on a character as long as he wears the item.</summary>
    public GameplayEffect[] wearEffects = [];

    /// <summary>Formulas for those numbers that don't come from the tiers.</summary>
    public MagnitudeModificator[] magnitudeModificators = [];

    /// <summary>The lowest tier comes first. There is at least one.</summary>
    public required EquipmentTierData[] tiers
    {
        get;
        set
        {
            field = value;
            foreach (var tier in value)
                tier.SourceData = this;
        }
    }

    public int TiersCount => tiers.Length;

    /// <summary>Whether its owner has the item only for a limited time.</summary>
    public bool IsLent => FindNumber(0, VariableMagnitude.GameplayReward_EffectDuration) is not null;
    public override bool IsSaveable => isSaveable;
    public override Sprite? DefaultIcon => icon ?? tiers[0].icon;
    public override string GetLocalizedName() => LocalizationConfig.GetLocalizationFromKey(localizationKey, name);

    public override void Activate(SceneObject source) { }
    public override void Deactivate(SceneObject source) { }

    public float GetMagnitude(int level, VariableMagnitude magnitude, bool useModificators = true)
    {
        if (useModificators)
            foreach (var modificator in magnitudeModificators)
                if (modificator.variableMagnitude == magnitude)
                    return modificator.Calculate(level, this);
        if (FindNumber(level, magnitude) is { } value)
            return value;
        Log.Warning($"The item has no number for {magnitude}, so 0 counts", this);
        return 0;
    }

    /// <summary>Returns whether a tier is better than the one below it. A tier may also change only how the item looks
    /// in the hand.</summary>
    public bool Improves(int level) => level < TiersCount && Array.Exists(tiers[level].levelMagntiude.magnitudes,
        number => FindNumber(level - 1, number.magnitude) != number.value);

    public Sprite? GetIcon(int level)
    {
        for (int i = Highest(level); i >= 0; i--)
            if (tiers[i].icon is { } found)
                return found;
        Log.Warning("The item has no picture, so none is shown", this);
        return null;
    }

    public EquipmentTierData GetEquipmentTierData(int level) => tiers[Math.Clamp(level, 0, TiersCount - 1)];

    /// <summary>Finds the tier's template whose object has this component, for example the model that is shown on the
    /// body.</summary>
    public bool FindTemplate<T>(int level, [NotNullWhen(true)] out Template? template) where T : class
    {
        for (int i = Highest(level); i >= 0; i--)
            if (tiers[i].attachedTemplates.FindAttachedTemplate<T>(out template))
                return true;
        template = null;
        return false;
    }

    /// <summary>Takes over the numbers from a row of a table. Numbers that a tier doesn't have yet are
    /// ignored.</summary>
    public void Import(EquipmentItemTable.TableRow row)
    {
        for (int i = 0; i < Math.Min(row.magnitudes.Length, TiersCount); i++)
            foreach (var number in row.magnitudes[i].magnitudes)
                tiers[i].levelMagntiude.SetValue(number);
    }

    public EquipmentItemTable.TableRow Export() =>
        new() { name = name, magnitudes = Array.ConvertAll(tiers, static tier => tier.levelMagntiude) };

    float? FindNumber(int level, VariableMagnitude magnitude)
    {
        for (int i = Highest(level); i >= 0; i--)
            if (tiers[i].levelMagntiude.TryFind(magnitude, out float value))
                return value;
        return null;
    }

    int Highest(int level) => Math.Min(level, TiersCount - 1);
}

using System;
using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Remote.Tables;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>A tool or a garment. It gets better tier by tier; what a tier doesn't define, it has from the one
/// below.</summary>
public partial class EquipmentItem : UseableItem, ITableRowSource<EquipmentItemTable.TableRow>
{
    public Sprite? icon;
    public EquipmentItemType type;
    public string localizationKey = "";
    public bool isSaveable = true;

    /// <summary>Names a socket of its own on the body; usually empty, for the one of its type.</summary>
    public string viewSlotTag = "";

    /// <summary>What it does to its owner while he has it, and while he wears it.</summary>
    public GameplayEffect[] collectEffects = [];
    public GameplayEffect[] wearEffects = [];

    /// <summary>Numbers that are worked out instead of written into the tiers.</summary>
    public MagnitudeModificator[] magnitudeModificators = [];

    /// <summary>The first tier first; at least one.</summary>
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
        for (int i = Highest(level); i >= 0; i--)
            if (tiers[i].levelMagntiude.TryFind(magnitude, out float value))
                return value;
        Log.Warning($"There is no magnitude {magnitude}", this);
        return 0;
    }

    public Sprite? GetIcon(int level)
    {
        for (int i = Highest(level); i >= 0; i--)
            if (tiers[i].icon is { } found)
                return found;
        Log.Warning("The picture is missing", this);
        return null;
    }

    public EquipmentTierData GetEquipmentTierData(int level) => tiers[Math.Clamp(level, 0, TiersCount - 1)];

    /// <summary>The tier's thing that carries such a component: its look in the hand, its place on the
    /// screen.</summary>
    public bool FindTemplate<T>(int level, [NotNullWhen(true)] out Template? template) where T : class
    {
        for (int i = Highest(level); i >= 0; i--)
            if (tiers[i].attachedTemplates.FindAttachedTemplate<T>(out template))
                return true;
        template = null;
        return false;
    }

    /// <summary>Only numbers that a tier already has.</summary>
    public void Import(EquipmentItemTable.TableRow row)
    {
        for (int i = 0; i < Math.Min(row.magnitudes.Length, TiersCount); i++)
            foreach (var number in row.magnitudes[i].magnitudes)
                tiers[i].levelMagntiude.SetValue(number);
    }

    public EquipmentItemTable.TableRow Export() =>
        new() { name = name, magnitudes = Array.ConvertAll(tiers, static tier => tier.levelMagntiude) };

    int Highest(int level) => Math.Min(level, TiersCount - 1);
}

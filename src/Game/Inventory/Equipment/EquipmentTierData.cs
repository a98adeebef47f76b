using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Inventory.Skills;

namespace Dunefall.Game.Inventory.Equipment;

public partial class EquipmentItem
{
    /// <summary>One tier of an item: its numbers, its icon, and how it looks when it is worn.</summary>
    public sealed class EquipmentTierData
    {
        public Sprite? icon;
        public AttachedTemplates attachedTemplates = [];
        public CharacterSkill.LevelMagnitude levelMagntiude = new();

        /// <summary>The item to which this tier belongs.</summary>
        public EquipmentItem? SourceData { get; internal set; }

        public GameplayEffect[] CreateCollectEffects(IMagnitudeCalculator calculator) =>
            Create(SourceData?.collectEffects, calculator);
        public GameplayEffect[] CreateWearEffects(IMagnitudeCalculator calculator) =>
            Create(SourceData?.wearEffects, calculator);

        GameplayEffect[] Create(GameplayEffect[]? originals, IMagnitudeCalculator calculator)
        {
            if (originals is null)
            {
                Log.Error("Source data is null. The item has no effect on its owner.");
                return [];
            }
            var effects = originals.DeepCopy(onlySerializable: true);
            foreach (var effect in effects)
            {
                (effect as IMagnitudeApplication)?.ApplyMagnitudes(levelMagntiude.magnitudes);
                (effect as IMagnitudeApplicationWithCalculator)?.ApplyMagnitudes(calculator);
                effect.source = SourceData;
            }
            return effects;
        }
    }
}

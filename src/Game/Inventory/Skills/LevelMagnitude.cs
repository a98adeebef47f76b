using System.Text.Json.Serialization;
using Dunefall.Engine.Running;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;

namespace Dunefall.Game.Inventory.Skills;

public sealed partial class CharacterSkill
{
    /// <summary>The numbers of one level of a skill, or of one tier of a tool.</summary>
    public sealed class LevelMagnitude
    {
        [JsonInclude, JsonPropertyName("_magnitudes")] VariableMagnitudeObject[] entries = [];

        public VariableMagnitudeObject[] magnitudes { get => entries; init => entries = value; }

        /// <summary>Returns 0 if the level has no such number.</summary>
        public float Find(VariableMagnitude magnitude) => TryFind(magnitude, out float value) ? value : 0;

        public bool TryFind(VariableMagnitude magnitude, out float value)
        {
            var found = Entry(magnitude);
            value = found?.value ?? 0;
            return found is not null;
        }

        /// <summary>Changes a number that the level already has. Any other number is ignored.</summary>
        public void SetValue(VariableMagnitude magnitude, float value)
        {
            if (Entry(magnitude) is { } found)
                found.value = value;
            else
                Log.Message($"The level has no number for {magnitude}, so the new one is left out");
        }

        public void SetValue(VariableMagnitudeObject number) => SetValue(number.magnitude, number.value);

        public void SetArray(VariableMagnitudeObject[] numbers) => entries = numbers;

        public LevelMagnitude Clone() =>
            new() { magnitudes = Array.ConvertAll(entries, static one => one.Clone()) };

        VariableMagnitudeObject? Entry(VariableMagnitude magnitude)
        {
            foreach (var one in entries)
                if (one.magnitude == magnitude)
                    return one;
            return null;
        }
    }
}

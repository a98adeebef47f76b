using System.Text.Json.Nodes;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Skills;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>A table with the numbers of all tools and garments, tier by tier.</summary>
public sealed class EquipmentItemTable : TableConfigBase<EquipmentItemTable.Table>
{
    public sealed class TableRow : IRow
    {
        public required string name;
        public CharacterSkill.LevelMagnitude[] magnitudes = [];

        public string RowKey => name;
    }

    public sealed class Table : LeveledTable<TableRow>
    {
        protected override TableRow Read(string name, List<TableData.ColumnKeyValue>[] levels) => new()
        {
            name = name,
            magnitudes = Array.ConvertAll(levels, level =>
                new CharacterSkill.LevelMagnitude { magnitudes = [.. ReadNumbers(name, level)] }),
        };

        protected override IEnumerable<JsonObject> Write(TableRow row)
        {
            foreach (var tier in row.magnitudes)
            {
                var numbers = new JsonObject();
                foreach (var one in tier.magnitudes)
                    numbers[one.magnitude.ToString()] = one.value;
                yield return numbers;
            }
        }

        static IEnumerable<VariableMagnitudeObject> ReadNumbers(string name, List<TableData.ColumnKeyValue> level)
        {
            var numbers = new List<VariableMagnitudeObject>();
            foreach (var (column, text) in level)
                try
                {
                    if (!Enum.IsDefined(typeof(VariableMagnitude), column))
                        throw new FormatException($"{name} has no number {column}");
                    numbers.Add((Enum.Parse<VariableMagnitude>(column), TableValue.Read<float>(text)));
                }
                catch (FormatException problem)
                {
                    TableLog.Refuse(name, column, problem.Message);
                }
            return numbers;
        }
    }

    public sealed class Importer : RuntimePlovexTableImporter<Table, TableRow>;
    public sealed class TableSkillsSourceExporter : TableDataSourceExporter<Table, TableRow>;
}

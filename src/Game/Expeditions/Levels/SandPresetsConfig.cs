using Dunefall.Engine.Assets;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Expeditions.Levels;

/// <summary>Kinds of sand: how heavy it is, how much of it there is and its colour.</summary>
public sealed class SandPresetsConfig : ConfigurationAsset, ITableDataSource<TableData.Row>
{
    public sealed class SandPreset
    {
        public required string name;
        public Colour SandMaterial = Colour.White;
        public float SandWeight = 1;
        public float SanResModifier = 1;
    }

    const string Weight = "Sand Weight";
    const string Resources = "Sand Res Modifier";

    public List<SandPreset> presets = [];

    public void Import(ITableData<TableData.Row> table)
    {
        foreach (var preset in presets)
            if (table.GetRow(preset.name) is { } row)
            {
                preset.SandWeight = row.TryGetValue(Weight, preset.SandWeight, 0, 100);
                preset.SanResModifier = row.TryGetValue(Resources, preset.SanResModifier, 0, 100);
            }
    }

    public void Export(ITableData<TableData.Row> table, InsertType insertType)
    {
        foreach (var preset in presets)
            table.InsertRow(new TableData.Row(preset.name, (Weight, preset.SandWeight),
                (Resources, preset.SanResModifier)), insertType);
    }
}

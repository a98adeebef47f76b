using Dunefall.Engine.Assets;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Quests.Gems;

/// <summary>How many gems each step of the story pays. The first entry pays nothing, the second one belongs to the
/// first step, and so on.</summary>
public sealed class QuestsGemsConfig : ConfigurationAsset, ITableDataSource<TableData.Row>
{
    const string Gems = "Gems Count";

    public sealed class QuestData
    {
        public string QuestName = "";
        public int GemsCount;
    }

    public List<QuestData> QuestsData = [];

    public void Import(ITableData<TableData.Row> table)
    {
        foreach (var quest in QuestsData)
            quest.GemsCount = table.GetRow(quest.QuestName)?.TryGetValue(Gems, quest.GemsCount) ?? quest.GemsCount;
    }

    public void Export(ITableData<TableData.Row> table, InsertType insertType)
    {
        foreach (var quest in QuestsData.FindAll(static quest => quest.QuestName != ""))
            table.InsertRow(new TableData.Row(quest.QuestName, (Gems, quest.GemsCount)), insertType);
    }
}

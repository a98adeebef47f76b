namespace Dunefall.Game.Quests.Panel;

/// <summary>The content of the quest panel as a save stores it.</summary>
public sealed class QuestSerializedInfo
{
    public sealed class Requirement
    {
        public string Json = "";
        public string Type = "";
    }

    public string text = "";
    public string localizedKeyQuest = "";
    public string localizedKeyResource = "";
    public string iconKey = "";
    public float fontSize;
    public float fontSizeMin;
    public List<Requirement> requirements = [];
    public bool showProgressBar;
}

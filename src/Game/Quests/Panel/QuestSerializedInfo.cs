using System.Collections.Generic;

namespace Dunefall.Game.Quests.Panel;

/// <summary>The content of the quest panel as it is stored.</summary>
public sealed class QuestSerializedInfo
{
    public sealed class Requirement
    {
        public string Json = "", Type = "";
    }

    public string text = "", localizedKeyQuest = "", localizedKeyResource = "", iconKey = "";
    public float fontSize, fontSizeMin;
    public List<Requirement> requirements = [];
    public bool showProgressBar;
}

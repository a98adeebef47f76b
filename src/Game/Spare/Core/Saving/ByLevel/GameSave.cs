namespace Dunefall.Game.Spare.Core.Saving.ByLevel;

/// <summary>The saved state of one level.</summary>
public sealed class GameSave
{
    public sealed class JsonSaveData
    {
        public string key = "";
        public string data = "";

        /// <summary>True if the object was created only while the level was being played.</summary>
        public bool addedRuntime;
    }

    public int saveStage;

    /// <summary>True if nothing has been saved for this level yet.</summary>
    public bool newSave;
    public List<JsonSaveData> saveDatas = [];
}

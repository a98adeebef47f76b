using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.Core.Levels;

/// <summary>The highest level that the Tree of Life has ever reached. Scenes without the tree can ask for it,
/// too.</summary>
public static class TreeLevel
{
    const string Key = "tree_level";

    public static int Get() => SaveServicePrefs.ReadInt(Key);

    public static void Reach(int level)
    {
        if (level > Get())
            SaveServicePrefs.SetInt(Key, level);
    }
}

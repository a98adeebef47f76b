using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Interface;

namespace Dunefall.Game.Quests.Panel;

/// <summary>The pictures of all steps. A save stores a picture by its name.</summary>
public sealed class QuestIconsCollection : ConfigurationAsset
{
    public List<Sprite> Icons = [];

    public bool FindIcon(string name, [NotNullWhen(true)] out Sprite? icon) =>
        (icon = Icons.Find(one => one.Name == name)) is not null;
}

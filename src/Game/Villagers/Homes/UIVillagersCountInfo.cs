using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Villagers.Homes;

/// <summary>How many people have come, and for how many there is room. Before the first house there is nothing to
/// tell.</summary>
public sealed class UIVillagersCountInfo : Component
{
    VillageManager? village;
    bool isWanted = true;

    public required Label countText;
    public required SceneObject content;

    /// <summary>After a change only how many have come.</summary>
    public bool showOnlyHasVillagers;

    protected override void OnCreate()
    {
        content.SetActive(false);
        if (!DiNodeExternal.TryGet(out village))
            return;
        village.OnArrivedCountChanged += _ => OnChanged();
        village.OnMaxCapacityChanged += OnChanged;
        countText.text = $"{village.ArrivedVillagersCount}/{village.Capacity}";
        Show();
    }

    public void OnChanged()
    {
        countText.text = showOnlyHasVillagers
            ? $"{village!.ArrivedVillagersCount}"
            : $"{village!.ArrivedVillagersCount}/{village.Capacity}";
        Show();
    }

    public void SetEnable(bool enable)
    {
        isWanted = enable;
        Show();
    }

    void Show() => content.SetActive(isWanted && village is { Capacity: > 0 });
}

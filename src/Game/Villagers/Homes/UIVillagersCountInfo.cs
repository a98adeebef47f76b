using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Villagers.Homes;

/// <summary>Shows how many villagers have come and how many beds there are, such as "3/5". It is hidden until the first
/// house is built.</summary>
public sealed class UIVillagersCountInfo : Component
{
    VillageManager? village;
    bool isWanted = true;

    public required Label countText;
    public required SceneObject content;

    /// <summary>Leaves out the number of beds as soon as one of the numbers changes.</summary>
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

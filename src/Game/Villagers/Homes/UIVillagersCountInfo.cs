using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Villagers.Homes;

/// How many people have come, and for how many there is room.
public sealed class UIVillagersCountInfo : Component
{
    VillageManager? village;

    public required Label countText;
    public required SceneObject content;

    /// After a change only how many have come.
    public bool showOnlyHasVillagers;

    protected override void OnCreate()
    {
        village = DiNodeExternal.Get<VillageManager>();
        if (village is null)
            return;
        village.OnArrivedCountChanged += _ => OnChanged();
        village.OnMaxCapacityChanged += OnChanged;
        countText.text = $"{village.ArrivedVillagersCount}/{village.Capacity}";
    }

    public void OnChanged() => countText.text = showOnlyHasVillagers ? $"{village!.ArrivedVillagersCount}" : $"{village!.ArrivedVillagersCount}/{village.Capacity}";
    public void SetEnable(bool enable) => content.SetActive(enable);
}

using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.View;

namespace Dunefall.Game.Expeditions.Travel;

/// <summary>Shows the player where to get things that are only found on journeys: opens the map or shows the exit of
/// the village.</summary>
public sealed class SMHExpedition : Component, ICustomSMH
{
    public enum TypeShow
    {
        ShowMap = 0,
        ShowEnter = 1,
    }

    const float SecondsToLook = 2;

    public TypeShow typeShow;

    /// <summary>The exit of the village.</summary>
    public SceneObject? enter;

    /// <summary>The destination whose items count in addition to <see cref="items"/>.</summary>
    public ExpeditionData? expedition;
    public UIExpeditionLocation? location;

    public bool isEnable { get; set; } = true;
    public SceneObject go => sceneObject;
    public List<SMHType> type { get; set; } = [];
    public List<InventoryElement> items { get; set; } = [];
    public SceneObject? focusTarget => typeShow == TypeShow.ShowEnter ? enter : null;

    protected override void OnCreate() => ICustomSMH.AllSmh.Add(this);
    protected override void OnDestroy() => ICustomSMH.AllSmh.Remove(this);

    public void OnAction(SMHType type, InventoryElement? item)
    {
        if (!this.type.Contains(type) && (item is null || !GetResources().Contains(item)))
            return;
        if (typeShow == TypeShow.ShowMap)
        {
            UIManager.GetModule<UIExpedition>()?.OnShowClick();
            location?.ShowTutorial(true);
        }
        else if (!CameraStaticService.IsRunning)
            CameraStaticService.ShowTutorCamera(enter!.transform, SecondsToLook);
    }

    public List<InventoryElement> GetResources()
    {
        var found = new List<InventoryElement>();
        if ((location?.Data ?? expedition) is { } data)
            found.AddRange(data.GetExpeditionLevel(data.EventName)?.ResourcesData.AvailableResources
                ?? data.DefaultAvailableResources);
        found.AddRange(items);
        return found;
    }
}

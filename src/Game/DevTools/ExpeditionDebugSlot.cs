using System.Linq;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Expeditions.Data;

namespace Dunefall.Game.DevTools;

/// <summary>Takes a developer to any level of a journey, and to any visit of its story.</summary>
public sealed class ExpeditionDebugSlot : Component
{
    int level;

    public required ExpeditionData expedition;
    public required Label label;
    public required UIChoice dropdown;

    protected override void OnStart()
    {
        dropdown.options =
        [
            .. Enumerable.Range(1, expedition.maxLevels).Select(static one => $"Level {one}"),
            .. expedition.EventsLevelsData.Select(static visit => visit.Label),
        ];
        dropdown.onValueChanged += SelectLevel;
        label.text = expedition.name;
        SelectLevel(expedition.GetLoopedLevel(expedition.Level));
        dropdown.SetSilently(level);
    }

    public void SelectLevel(int choice) => level = choice;

    public void GO()
    {
        expedition.ResetEvent();
        if (level >= expedition.maxLevels)
            expedition.EnableEvent(dropdown.options[level]);
        else
            expedition.SetLevel(level);
        SceneLoadUtility.LoadScene(expedition.scene);
    }
}

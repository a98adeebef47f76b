using Dunefall.Game.Core.Registry;
using Dunefall.Game.Expeditions.Data;

namespace Dunefall.Game.Expeditions.Visit;

/// <summary>Hides a villager or a thing that has already been brought home from this journey.</summary>
public sealed class GoneHome : Component
{
    public required ExpeditionTreasureType find;

    protected override void OnStart()
    {
        if (find.IsHome
            && DiNodeExternal.Get<ExpeditionSceneService>()!.CurrentExpeditionData.Finds.Contains(find.name))
            sceneObject.SetActive(false);
    }
}

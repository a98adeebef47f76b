using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Expeditions.Data;

namespace Dunefall.Game.Expeditions.Visit;

/// <summary>Whoever was found here and is at home by now isn't met here again while the visit goes on.</summary>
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

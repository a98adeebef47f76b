using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Player.Mining;

/// <summary>Plays an effect in the middle of the resource it belongs to: <c>resource.OnStepEnd +=
/// fx.PlayFX;</c></summary>
public sealed class PlayFxFromService : Component
{
    public required string fxKey;

    ExtractableResource resource = null!;
    FxService? service;

    protected override void OnCreate()
    {
        resource = GetInParents<ExtractableResource>(includeInactive: true)!;
        service = DiNodeExternal.Get<FxService>();
    }

    public void PlayFX(SceneObject part) => service?.PlayInstantiate(resource.GetBounds().Center, fxKey);
}

using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Player.Mining;

/// <summary>Plays an effect in the middle of the resource that contains this object. Connect it like this:
/// <c>resource.OnStepEnd += fx.PlayFX;</c></summary>
public sealed class PlayFxFromService : Component
{
    public required string fxKey;

    ExtractableResource Resource => field ??= GetInParents<ExtractableResource>(includeInactive: true)!;
    FxService? service;

    protected override void OnCreate() => service = DiNodeExternal.Get<FxService>();

    public void PlayFX(SceneObject part) => service?.PlayInstantiate(Resource.GetBounds().Center, fxKey);
}

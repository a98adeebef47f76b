using System.Linq;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Search;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Player;

namespace Dunefall.Game.Spare.DevTools;

/// <summary>Shows the note about the place where the hero is.</summary>
public sealed class UIDebugComments : Component
{
    const int FramesBetweenLooks = 15;

    public required Label text;

    /// <summary>Visible while there is a note nearby.</summary>
    public required SceneObject sign;

    /// <summary>Metres between the hero and a note at which the note is shown.</summary>
    public float reach = 4.5f;

    protected override void Update()
    {
        if (!TimeStaticService.RateLimiter(FramesBetweenLooks) || !DiNodeExternal.TryGet(out PlayerRoot? hero))
            return;
        var nearest = SearchFunctions.SearchAllClosestObjects<DebugComment>(hero.sceneObject).FirstOrDefault();
        bool isNear =
            nearest is not null && Vector3.Distance(nearest.transform.Position, hero.transform.Position) < reach;
        sign.SetActive(isNear);
        if (isNear)
            text.text = nearest!.text;
    }
}

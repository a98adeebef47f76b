using Dunefall.Content.Scenery;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;

namespace Dunefall.Content.Journeys.Ranch;

/// <summary>The tub at the ranch's mill, where the hero can fish once the mill runs. Each fish has swallowed a coin,
/// spits it out and jumps back.</summary>
static class TubWithFish
{
    const int FishCount = 5;

    /// <summary>Place of the tub, relative to where the hero stands while he fishes.</summary>
    static readonly Vector3 tub = new(0.9f, 0.7f, 1.2f);

    public static SceneObject At(float x, float z)
    {
        int left = FishCount;
        var isEmpty = new BoolSaveableVar();
        var place = Fishing.Place(x, z, tub, tub, "coin", out var spot);
        isEmpty.setValueInvert += spot.sceneObject.SetActive;
        spot.onCaught += () =>
        {
            User.GetData().AddMoneys(1, MoneyType.SoftCurrency, animateTime: 0.5f, place: "fishing");
            if (--left == 0)
                isEmpty.SetValue(true);
        };
        place.Add(isEmpty, new TemplateSaveKeysContainer { keys = { [isEmpty] = "mill tub is empty" } });
        return place;
    }
}

using System.Numerics;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;

namespace Dunefall.Content.Journeys.Ranch;

/// <summary>Since there is water at the mill again, something lives in its tub. Each has swallowed a coin, and jumps
/// back.</summary>
static class TubWithFish
{
    const int Fish = 5;

    /// <summary>As seen from where one stands before it.</summary>
    static readonly Vector3 tub = new(0.9f, 0.7f, 1.2f);

    public static SceneObject At(float x, float z)
    {
        int left = Fish;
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

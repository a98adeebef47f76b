using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Content.Journeys;

/// <summary>A chest that comes on wheels. Nobody opens it before it has jumped off.</summary>
static class CarriedChest
{
    public static SceneObject On(SceneObject car, string name, SceneObject chest, float height)
    {
        var carried = new SceneObject(name, new Vector3(0, height, 0)) { chest };
        chest.Get<ExtractableResource>()!.LockExtraction.Add(car);
        car.Add(carried);
        return carried;
    }

    public static void JumpOff(SceneObject carried, Vector3 to) =>
        carried.transform.TweenJump(to, 1.4f, 1, 0.6f)
            .OnComplete(() => carried.GetInChildren<ExtractableResource>()?.LockExtraction.Clear());
}

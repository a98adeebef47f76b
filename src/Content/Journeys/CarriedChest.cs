using Dunefall.Engine.Tweens;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Content.Journeys;

/// <summary>A chest that arrives on a cart or a wagon. The hero can't open it before it has jumped off.</summary>
static class CarriedChest
{
    public static SceneObject On(SceneObject car, string name, SceneObject chest, float height)
    {
        var carried = new SceneObject(name, new Vector3(0, height, 0)) { chest };
        chest.Get<ExtractableResource>()!.LockExtraction.Add(car);
        car.Add(carried);
        return carried;
    }

    public static void JumpOff(SceneObject carried, Vector3 to)
    {
        const float height = 1.4f;
        const float seconds = 0.6f;
        if (carried.GetInChildren<ExtractableResource>() is not { } chest)
            return;
        chest.SetCollidersEnabled(false);
        carried.transform.TweenJump(to, height, 1, seconds).OnComplete(() => MakeWay.For(to, () =>
        {
            chest.SetCollidersEnabled(true);
            chest.LockExtraction.Clear();
        })).SkipIfUnseen();
    }
}

using System.Numerics;
using Dunefall.Content.Effects;
using Dunefall.Content.Quests;
using Dunefall.Content.Scenery;
using Dunefall.Content.Sounds;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Props;

namespace Dunefall.Content.Journeys;

/// A handcar with a hen at the lever. She has been waiting for a free track, and a railing doesn't stop her.
static class HandcarRide
{
    const string Wheels = "handcar_loop";
    const float Seconds = 4;

    public static SceneObject Waiting(float x, float z)
    {
        const float deck = 0.62f, atLever = 0.62f;
        var hen = Animal.Hen(atLever, 0, yaw: 90);
        hen.Get<Strolling>()!.Enabled = false;
        hen.transform.LocalPosition = hen.transform.LocalPosition with { Y = deck };
        var car = StationThings.Handcar(x, z, isDriven: true);
        car.SetActive(false);
        car.Add(hen, PlaceSounds.Near(Wheels, full: 8, silent: 40));
        return car;
    }

    public static void RollIn(SceneObject car, float toX)
    {
        car.SetActive(true);
        OpenRailings(car.transform.Position.Z);
        car.transform.TweenLocalMove(car.transform.LocalPosition with { X = toX }, Seconds).SetEase(Ease.OutQuad).OnComplete(() =>
        {
            new Things(car)[Wheels].SetActive(false);
            car.GetInChildren<Rocking>()!.Enabled = false;
        });
    }

    static void OpenRailings(float track)
    {
        const float wide = 1.6f, middle = 20;
        foreach (var piece in World.actualWorld!.GetAllInChildren<MeshView>())
            if (piece.model == "railing" && System.MathF.Abs(piece.transform.Position.Z - track) < wide && piece.transform.Position.X > middle)
            {
                DiNodeExternal.Get<FxService>()?.PlayPooled(piece.transform.Position, EffectList.DustRing.Name);
                piece.sceneObject.SetActive(false);
            }
    }
}

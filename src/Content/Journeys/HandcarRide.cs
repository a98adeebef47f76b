using System;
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
using Dunefall.Game.Player;

namespace Dunefall.Content.Journeys;

/// <summary>A handcar with a hen at the lever. She has been waiting for a free track, and a railing doesn't stop her.</summary>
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

    /// <summary>As far as that, or to whoever stands on the track.</summary>
    public static void RollIn(SceneObject car, float toX)
    {
        const float wide = 2.1f, apart = 2.4f;
        car.SetActive(true);
        OpenRailings(car.transform.Position.Z);
        var hero = DiNodeExternal.Get<PlayerRoot>()!.transform.Position - car.Parent!.transform.Position;
        if (MathF.Abs(hero.Z - car.transform.LocalPosition.Z) < wide)
            toX = MathF.Max(toX, hero.X + apart);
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
            if (piece.model == "railing" && MathF.Abs(piece.transform.Position.Z - track) < wide && piece.transform.Position.X > middle)
            {
                DiNodeExternal.Get<FxService>()?.PlayPooled(piece.transform.Position, EffectList.DustRing.Name);
                piece.sceneObject.SetActive(false);
            }
    }
}

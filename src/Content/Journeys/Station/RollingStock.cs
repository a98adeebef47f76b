using Dunefall.Content.Effects;
using Dunefall.Content.Quests;
using Dunefall.Content.Scenery;
using Dunefall.Content.Sounds;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Props;

namespace Dunefall.Content.Journeys.Station;

/// <summary>Makes wagons that have been waiting for a free track, and lets them roll in from the east, through any
/// railing in their way.</summary>
static class RollingStock
{
    const string Wheels = "handcar_loop";
    const float SecondsToRollIn = 4;

    /// <summary>Where the wagons wait, east of the hall's middle and just out of the picture.</summary>
    const float WaitingMetres = 17;

    /// <summary>Makes the track on which wagons come through the dunes. Without it, they would roll in under the
    /// sand.</summary>
    public static SceneObject Track(float z) => new("Track")
    {
        new GroundPatch { clearings = [new(9, z, 22, z, 1.6f)] }, StationThings.Rails(12, 24, z),
    };

    /// <summary>Makes a handcar with a hen at its lever.</summary>
    public static SceneObject Handcar(float z)
    {
        const float deck = 0.62f;
        const float atLever = 0.62f;
        var hen = Animal.Hen(atLever, 0, yaw: 90);
        hen.Get<Strolling>()!.Enabled = false;
        hen.transform.LocalPosition = hen.transform.LocalPosition with { Y = deck };
        var car = StationThings.Handcar(WaitingMetres, z, isDriven: true);
        car.Add(hen);
        return Waiting(car);
    }

    /// <summary>Makes a coal wagon, on which a chest can be carried.</summary>
    public static SceneObject CoalWagon(float z) =>
        Waiting(new SceneObject("Coal Wagon", new Vector3(WaitingMetres, StationThings.OnRails, z), layer: Layers.Wall)
        {
            new MeshView { model = "coal_wagon" },
            new BoxCollider { size = new Vector3(3.5f, 2, 1.9f), center = Vector3.UnitY },
        });

    /// <summary>Lets a wagon roll in as far as <paramref name="toX"/>, relative to the hall.</summary>
    public static void RollIn(SceneObject car, float toX, Action? there = null)
    {
        const float halfWidthMetres = 2.1f;
        const float halfLengthMetres = 3.2f;
        car.SetActive(true);
        OpenRailings(car.Parent!.transform.Position.X, car.transform.Position.Z);
        var start = car.transform.LocalPosition;
        MakeWay.Between(car.Parent!, new(toX - halfLengthMetres, start.Z - halfWidthMetres),
            new(start.X, start.Z + halfWidthMetres),
            at => at with { Z = start.Z - halfLengthMetres });
        car.transform.TweenLocalMove(start with { X = toX }, SecondsToRollIn).SetEase(Ease.OutQuad).OnComplete(() =>
        {
            new Things(car)[Wheels].SetActive(false);
            car.GetInChildren<Rocking>()?.Enabled = false;
            there?.Invoke();
        }).SkipIfUnseen();
    }

    static SceneObject Waiting(SceneObject car)
    {
        car.SetActive(false);
        car.Add(PlaceSounds.Near(Wheels, full: 8, silent: 40));
        return Prop.Late(car);
    }

    /// <summary>Removes the railings that stand across the track east of a point.</summary>
    static void OpenRailings(float west, float track)
    {
        const float halfWidthMetres = 1.6f;
        // The railing around the level doesn't belong to its world.
        foreach (var piece in SceneManager.FindAll<MeshView>())
            if (piece.model == "railing" && MathF.Abs(piece.transform.Position.Z - track) < halfWidthMetres
                && piece.transform.Position.X > west)
            {
                DiNodeExternal.Get<FxService>()?.PlayPooled(piece.transform.Position, EffectList.DustRing.Name);
                piece.sceneObject.SetActive(false);
            }
    }
}

using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player.View;
using Dunefall.Game.Player.Zones;

namespace Dunefall.Game.Player.Spawning;

/// <summary>Puts a returning hero where he stood if he can still walk on from there, or else at the nearest entrance of
/// an open quarter. A hero who comes from far away arrives at the entrance of the whole place.</summary>
[ExecutionOrder(Turn.Hero)]
public sealed class Player_SpawnManager : Component
{
    /// <summary>Entrances that can be used while their quarter is open or once a step of the story is done; always, if
    /// neither is set.</summary>
    public sealed class ZonePoint
    {
        public ZoneGameplay? zone;
        public List<Transform> points = [];
        public bool useQuest;
        public IGoal? quest;

        internal bool IsOpen =>
            zone is { IsOpen: true } || useQuest && quest is { IsDone: true } || zone is null && !useQuest;
    }

    /// <summary>How far the hero may be moved if he stood too close to something.</summary>
    const float AsideMetres = 1;

    PlayerRoot Player => field ??= DiNodeExternal.Get<PlayerRoot>()!;
    Player_Saves PlayerSaves => field ??= DiNodeExternal.Get<Player_Saves>()!;

    public Transform? exitExpeditionPoint;
    public List<ZonePoint> zonePoints = [];

    protected override void OnStart()
    {
        if (!PlayerSaves.IsFirstLaunch)
            StartRoutine(RelocateAfterFrame());
    }

    public void AddPoint(ZonePoint zonePoint) => zonePoints.Add(zonePoint);

    public void RelocatePlayer()
    {
        var wayIn = (WayIn)Preferences.GetInt(SceneLoadUtility.ExitSaveKey);
        Preferences.Set(SceneLoadUtility.ExitSaveKey, (int)WayIn.WhereHeStood);
        if (wayIn == WayIn.Entrance)
            MoveTo(exitExpeditionPoint, "Exit point = null!");
        else if (PlayerSaves.Place is { } last && FindNearest(last.playerPosition) is { } entrance
            && NavigationWorld.FindStart(last.playerPosition, entrance.Position, AsideMetres, out var place))
            (Player.transform.Position, Player.transform.EulerAngles) = (place, new Vector3(0, last.playerTurn, 0));
        else
            RelocateNearZonePoint();
    }

    public void RelocateNearZonePoint() =>
        MoveTo(FindNearest(PlayerSaves.SavePosition), "Error: not find player spawn point!");

    /// <summary>Places the hero at the end of the frame, when all entrances and quarters exist, and moves the camera to
    /// him at once, so that it stands still when the curtain lifts.</summary>
    IEnumerator<Wait> RelocateAfterFrame()
    {
        yield return Wait.EndOfFrame;
        RelocatePlayer();
        Player.GetInChildren<PlayerCameraPoint>()?.SetTarget(TransformFollower.InitialUpdateType.UpdateInstantly);
    }

    Transform? FindNearest(Vector3 from)
    {
        Transform? nearest = null;
        foreach (var place in zonePoints)
            if (place.IsOpen)
                foreach (var point in place.points)
                    if (nearest is null
                        || Vector3.Distance(from, point.Position) < Vector3.Distance(from, nearest.Position))
                        nearest = point;
        return nearest;
    }

    void MoveTo(Transform? point, string complaint)
    {
        if (point is null)
            Log.Warning(complaint, this);
        else
            (Player.transform.Position, Player.transform.Rotation) = (point.Position, point.Rotation);
    }
}

using Dunefall.Engine.Drawing;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Sounds;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>Hides a building behind a plank fence while one of its panels has a level in progress.</summary>
public sealed class BuildingWallsHolder : Component
{
    const float FenceHeightMetres = 5;

    /// <summary>Metres around the fence within which the hero is sent away.</summary>
    const float Margin = 0.4f;

    List<BuildingWall> walls = [];
    BoxCollider? boxCollider;
    NavigationObstacle? site;

    public bool enable = true;
    public required ObjectPlacement objectPlacement;

    /// <summary>Lets the hero walk out through the fence when it rises around him.</summary>
    public DisableCollidersIfPlayerInside? checkPlayerInside;
    public required List<UpgradePanel> panels;

    /// <summary>Effect that is played when the fence comes down.</summary>
    public ParticleEffect? endFx;

    /// <summary>Seconds between two sections of the fence.</summary>
    public float stepDelay = 0.1f;
    public WallAnimation? wallAnimation;

    protected override void OnCreate()
    {
        Init();
        Stop();
    }

    protected override void OnDestroy()
    {
        foreach (var panel in panels)
        {
            panel.onUpgradeStartAction -= Play;
            panel.onUpgradeEndAction -= StopWitchFx;
        }
    }

    public void Init()
    {
        if (boxCollider is not null || !enable)
            return;
        var (columns, rows) = objectPlacement.GridDimensions;
        float side = objectPlacement.ObjectWidth;
        boxCollider =
            new BoxCollider
            {
                size = new Vector3(side * columns, FenceHeightMetres, side * (rows - 2)), Enabled = false
            };
        site = new NavigationObstacle { size = boxCollider.size, area = GroundKinds.BuildingSite, Enabled = false };
        var solid =
            new SceneObject("wall collider", at: transform.LocalPosition, layer: Layers.RisingWall) { boxCollider,
            site };
        solid.transform.SetParent(transform.Parent, keepWorldPose: false);
        foreach (var panel in panels)
        {
            panel.onUpgradeStartAction += Play;
            panel.onUpgradeEndAction += StopWitchFx;
        }
    }

    public void Play()
    {
        if (!enable)
            return;
        objectPlacement.PlaceObjects();
        walls = GetAllInChildren<BuildingWall>();
        Tweening.KillOf(transform);
        transform.LocalScale = Vector3.One;
        Init();
        StartRoutine(Rise());
        checkPlayerInside?.StartCheck();
        LeadOut();
    }

    public void Stop()
    {
        if (!enable)
            return;
        boxCollider!.Enabled = site!.Enabled = false;
        foreach (var wall in walls)
            wall.Stop();
        walls = [];
        StopAllRoutines();
    }

    public void StopWitchFx()
    {
        Stop();
        endFx?.Play();
    }

    /// <summary>Lets the hero step to the place for paying if he stands where the fence rises.</summary>
    void LeadOut()
    {
        if (DiNodeExternal.Get<PlayerRoot>() is not { } hero)
            return;
        var away = Vector3.Abs(boxCollider!.transform.InversePoint(hero.transform.Position)) - boxCollider.size / 2;
        if (away.X < Margin && away.Z < Margin)
            hero.GetInChildren<MoveInputController>()?.StepTo(panels[0].transform.Position);
    }

    IEnumerator<Wait> Rise()
    {
        boxCollider!.Enabled = site!.Enabled = true;
        foreach (var wall in walls)
        {
            wall.Play();
            yield return Wait.Seconds(stepDelay);
            wallAnimation?.PlayRandomSounds();
        }
        wallAnimation?.PlayWallSetFinal();
    }
}

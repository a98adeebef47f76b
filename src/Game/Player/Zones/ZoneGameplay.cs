using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.Player.Zones;

/// <summary>A quarter of the village that stays closed until the story opens it. The first renderer on or below this
/// object tints the quarter while it is closed. The quarter's collider must be on a child object, and quarters must not
/// overlap.</summary>
public sealed class ZoneGameplay : Component, ISaveable
{
    /// <summary>Saved while the quarter is open. While it is closed, nothing is saved.</summary>
    public sealed class SaveData;

    const float RayHeightMetres = 2;
    const float RayLengthMetres = 10;

    static readonly RayHit[] hits = new RayHit[32];

    Renderer? lockMesh;
    Colour closedTint;

    /// <summary>True once this visit's listeners know that the quarter is open.</summary>
    bool isAnnounced;

    /// <summary>Hides the tint's object while the quarter is open.</summary>
    public bool disableObj = true;

    /// <summary>Fades the tint in and out. If false, it changes at once.</summary>
    public bool smoothFade;
    public float smoothFadeTime = 0.75f;

    /// <summary>Tint of the open quarter if it doesn't fade.</summary>
    public Colour defaultMaterial = Colour.Clear;

    /// <summary>Played when the story opens the quarter, but not when a saved game is loaded.</summary>
    public AudioSource? openSound;

    public bool IsOpen { get; set; }

    public event Action? OnOpen;
    public event Action? OnClose;

    protected override void OnCreate()
    {
        lockMesh = GetInChildren<Renderer>(includeInactive: true);
        if (lockMesh is not null)
            lockMesh.tint = closedTint = ZoneGameplayConfig.Current?.lockmode.shapeZoneColor ?? lockMesh.tint;
        if (this.LoadData(out SaveData? _))
            IsOpen = true;
    }

    protected override void OnStart()
    {
        if (IsOpen)
            Open();
    }

    public object? Save() => IsOpen ? new SaveData() : null;

    /// <summary>Opens the quarter, unless it is already open: the hero may have walked in before the story opens
    /// it.</summary>
    public void Open()
    {
        if (isAnnounced)
            return;
        isAnnounced = true;
        if (!IsOpen)
            openSound?.Play();
        IsOpen = true;
        if (lockMesh != null)
        {
            if (smoothFade)
                Fade(closedTint.WithAlpha(0)).OnComplete(() => Show(false));
            else
            {
                lockMesh!.tint = defaultMaterial;
                Show(false);
            }
        }
        OnOpen?.Invoke();
    }

    public void Close()
    {
        isAnnounced = false;
        IsOpen = false;
        if (this.HasSave())
            SaveableExtension.ServiceInstance!.RemoveKey(this.GetKey(""));
        if (lockMesh != null)
        {
            Show(true);
            if (smoothFade)
                Fade(closedTint);
            else
                lockMesh!.tint = closedTint;
        }
        OnClose?.Invoke();
    }

    /// <summary>Returns the quarter that contains a point, or null if the point is outside all quarters.</summary>
    public static ZoneGameplay? FindZone(Vector3 position)
    {
        int count = PhysicsWorld.RaycastAll(position + new Vector3(0, RayHeightMetres, 0), -Vector3.UnitY, hits,
            RayLengthMetres);
        for (int i = 0; i < count; i++)
            if (hits[i].Collider.sceneObject.Parent?.Get<ZoneGameplay>() is { } zone)
                return zone;
        return null;
    }

    Tween Fade(Colour to)
    {
        var mesh = lockMesh!;
        Tweening.KillOf(mesh);
        return Tweening.To(mesh, () => mesh.tint, v => mesh.tint = v, to, smoothFadeTime).SetEase(Ease.OutSine);
    }

    void Show(bool isShown)
    {
        if (disableObj)
            lockMesh!.sceneObject.SetActive(isShown);
    }
}

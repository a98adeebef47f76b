using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.Player.Zones;

/// <summary>A quarter that is closed until the story opens it. What is first seen on or below the object lies over it
/// as a tint while it is closed. Its collider hangs on a child, and zones don't overlap.</summary>
public sealed class ZoneGameplay : Component, ISaveable
{
    /// <summary>Stored while the zone is open; nothing is while it is closed.</summary>
    public sealed class SaveData;

    const float Above = 2;
    const float Reach = 10;

    static readonly RayHit[] hits = new RayHit[32];

    Renderer? lockMesh;
    Colour closedTint;

    /// <summary>Takes the tint away altogether once it is open.</summary>
    public bool disableObj = true;

    /// <summary>Otherwise it changes at once.</summary>
    public bool smoothFade;
    public float smoothFadeTime = 0.75f;

    /// <summary>The tint of the open zone, when it doesn't fade.</summary>
    public Colour defaultMaterial = Colour.Clear;

    /// <summary>Heard when the story opens it, not when a save does.</summary>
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

    public void Open()
    {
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

    /// <summary>The zone round that point; null outside of all.</summary>
    public static ZoneGameplay? FindZone(Vector3 position)
    {
        int count = PhysicsWorld.RaycastAll(position + new Vector3(0, Above, 0), -Vector3.UnitY, hits, Reach);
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

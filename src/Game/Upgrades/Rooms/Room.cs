using System.Collections.Generic;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Upgrades.Rooms;

/// <summary>What covers a room fades while the hero is inside. Its object carries the tag "Room" and a
/// trigger.</summary>
public sealed class Room : Component
{
    const float SecondsToStay = 0.5f;

    /// <summary>What fades, and how it looks otherwise.</summary>
    readonly record struct MeshRendererData(Renderer renderer, float alpha);

    readonly List<MeshRendererData> datas = [];
    float stayTime;

    /// <summary>Roof and front wall, and what else hides him.</summary>
    public List<Renderer> renderers = [];

    /// <summary>In seconds.</summary>
    public float fadeTime = 0.15f;

    public bool IsHidden { get; private set; }

    protected override void OnCreate() => renderers.ForEach(AddData);

    protected override void OnStep()
    {
        if (stayTime <= 0)
            return;
        stayTime -= GameTime.stepTime;
        SetState(stayTime > 0, instant: false);
    }

    /// <summary>Somebody is inside: called in every step.</summary>
    public void UpdateStay()
    {
        stayTime = SecondsToStay;
        SetState(true, instant: false);
    }

    public void HideInstant()
    {
        stayTime = SecondsToStay;
        SetState(true, instant: true);
    }

    /// <summary>With <paramref name="instant"/> even when it looks so already.</summary>
    public void SetState(bool hide, bool instant)
    {
        if (!instant && hide == IsHidden)
            return;
        IsHidden = hide;
        datas.RemoveAll(static one => one.renderer == null);
        foreach (var (renderer, alpha) in datas)
        {
            Tweening.KillOf(renderer);
            renderer.Enabled = true;
            Tweening.To(renderer, () => renderer.tint.A, value => renderer.tint = renderer.tint.WithAlpha(value),
                hide ? 0 : alpha, fadeTime)
                .OnComplete(() => renderer.Enabled = !hide);
        }
    }

    public void AddData(Renderer renderer)
    {
        if (!datas.Exists(one => one.renderer == renderer))
            datas.Add(new(renderer, renderer.tint.A));
    }

    public void AddData(Transform parent) =>
        parent.sceneObject.GetAllInChildren<Renderer>(includeInactive: true).ForEach(AddData);

    /// <summary>The room grows to the east.</summary>
    public void AddColliderSizeX(float value)
    {
        if (Get<BoxCollider>() is not { } collider)
        {
            Log.Error("The room has no box to grow", this);
            return;
        }
        collider.size = collider.size with { X = collider.size.X + value };
        collider.center = collider.center with { X = collider.center.X + value / 2 };
    }
}

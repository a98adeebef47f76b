using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Upgrades.Rooms;

/// <summary>A room whose roof and front wall fade while the hero is inside. Its object needs the tag "Room" and a
/// trigger.</summary>
public sealed class Room : Component
{
    /// <summary>Seconds after which the roof returns, once the hero has left.</summary>
    const float SecondsToReturn = 0.5f;

    /// <summary>A part of the room that fades, and its normal opacity.</summary>
    readonly record struct MeshRendererData(Renderer renderer, float alpha);

    readonly List<MeshRendererData> data = [];
    float stayTime;

    /// <summary>Parts that fade: the roof, the front wall, and whatever else hides the hero.</summary>
    public List<Renderer> renderers = [];

    /// <summary>Seconds that the parts need to fade out or in.</summary>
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

    /// <summary>Keeps the roof hidden. Called in every physics step in which the hero is inside.</summary>
    public void UpdateStay()
    {
        stayTime = SecondsToReturn;
        SetState(true, instant: false);
    }

    public void HideInstant()
    {
        stayTime = SecondsToReturn;
        SetState(true, instant: true);
    }

    /// <summary>Hides or shows the parts. With <paramref name="instant"/>, this happens even if they already have that
    /// state.</summary>
    public void SetState(bool hide, bool instant)
    {
        if (!instant && hide == IsHidden)
            return;
        IsHidden = hide;
        data.RemoveAll(static one => one.renderer == null);
        foreach (var (renderer, alpha) in data)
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
        if (!data.Exists(one => one.renderer == renderer))
            data.Add(new(renderer, renderer.tint.A));
    }

    public void AddData(Transform parent) =>
        parent.sceneObject.GetAllInChildren<Renderer>(includeInactive: true).ForEach(AddData);

    /// <summary>Widens the room's trigger to the east, by <paramref name="value"/> metres.</summary>
    public void AddColliderSizeX(float value)
    {
        if (Get<BoxCollider>() is not { } collider)
        {
            Log.Error("The room has no box collider that could grow", this);
            return;
        }
        collider.size = collider.size with { X = collider.size.X + value };
        collider.center = collider.center with { X = collider.center.X + value / 2 };
    }
}

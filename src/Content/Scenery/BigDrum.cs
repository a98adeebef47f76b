using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Content.Scenery;

/// <summary>A big drum that throws people back when they run into it. Smaller drums sound higher.</summary>
static class BigDrum
{
    public static SceneObject Standing(float x, float z, float size = 1, Action? onBeaten = null)
    {
        var skin = new Bouncing();
        var sound = new AudioSource { pitch = 1 / size, spatialBlend = 1 };
        var beats = AudioClips.FindAll("heart_beat");
        var look = Prop.Plain("big_drum", 0, 0);
        look.Get<MeshView>()!.isStatic = false;
        var drum = Prop.Post(x, z, 0.6f);
        drum.name = "Big Drum";
        drum.transform.LocalScale = new Vector3(size);
        drum.Add(look, new BlobShadow { radius = 0.7f });
        drum.Add(new SceneObject("Skin", layer: Layers.Trigger)
        {
            skin, sound, new CapsuleCollider { radius = 0.8f, height = 3, isTrigger = true },
        });
        skin.onBounced += () =>
        {
            sound.PlayOneShot(beats.PickOther());
            Squash(drum, new Vector3(1.2f, 0.75f, 1.2f), 0.5f).SetEase(Ease.OutBack);
            onBeaten?.Invoke();
        };
        return drum;
    }

    /// <summary>Squashes the model of a drum that was struck, and lets it spring back within a number of seconds. The
    /// drum's obstacle keeps its size. If it changed with every strike, everybody would look for a new path.</summary>
    public static Tween Squash(SceneObject drum, Vector3 shape, float seconds)
    {
        var look = drum.GetInChildren<MeshView>()!.transform;
        look.LocalScale = shape;
        return look.TweenScale(1, seconds);
    }
}

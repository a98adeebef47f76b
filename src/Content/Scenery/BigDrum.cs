using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Content.Scenery;

/// <summary>Throws back whoever runs into it. Smaller ones sound higher.</summary>
static class BigDrum
{
    public static SceneObject Standing(float x, float z, float size = 1, Action? onBeaten = null)
    {
        var drum = Prop.Round("big_drum", x, z, 0.6f, scale: size);
        var (skin, sound, beats) = (new Bouncing(), new AudioSource { pitch = 1 / size, spatialBlend = 1 }, AudioClips.FindAll("heart_beat"));
        drum.Get<MeshView>()!.isStatic = false;
        drum.Add(new SceneObject("Skin", layer: Layers.Trigger) { skin, sound, new CapsuleCollider { radius = 0.8f, height = 3, isTrigger = true } });
        skin.onBounced += () =>
        {
            sound.PlayOneShot(beats.PickOther());
            drum.transform.LocalScale = size * new Vector3(1.2f, 0.75f, 1.2f);
            drum.transform.TweenScale(size, 0.5f).SetEase(Ease.OutBack);
            onBeaten?.Invoke();
        };
        return drum;
    }
}

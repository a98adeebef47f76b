using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Interface.Fishing;

/// <summary>A ring round which an arrow runs. Whoever taps while it points into a zone has the zone; when all are gone,
/// the fish.</summary>
public sealed class CatchCircle : Component
{
    const float FlashSeconds = 0.2f;
    const float SuccessSize = 1.3f;
    const float FailSize = 1.15f;

    public required RectTransform arrow;
    public required ZoneParent zones;
    public required Image arrowSprite;
    public required Image sliderSprite;
    public required Image fishImage;
    public Colour successColor = Colour.White;
    public Colour failColor = Colour.White;

    /// <summary>Degrees per second.</summary>
    public float rotationSpeed = 150;
    public int maxZones = 3;

    /// <summary>How many segments a zone has, the last number excluded.</summary>
    public int zoneRangeMin = 2;
    public int zoneRangeMax = 5;

    Tween? spin;

    protected override void OnEnable()
    {
        arrow.LocalRotation = Quaternion.Identity;
        spin = arrow.TweenSpin(new Vector3(0, 0, -360), 360 / rotationSpeed).SetEase(Ease.Linear).SetLoops(-1);
    }

    protected override void OnDisable() => spin?.Kill();

    public void SpawnZones()
    {
        zones.CreatePosiblePositions();
        for (int i = 0; i < maxZones; i++)
        {
            Log.Message("spawn");
            zones.SpawnZones(GameRandom.Range(zoneRangeMin, zoneRangeMax));
        }
    }

    public void RemoveZones() => zones.RemoveAllZones();

    /// <summary>Whether the arrow points into a zone, which then goes.</summary>
    public bool CheckArrow() => zones.CheckArrowInZones(arrow.Right);

    public void SetFishImage(Sprite sprite) => fishImage.sprite = sprite;

    public void SuccessTap()
    {
        Tweening.KillOf(arrowSprite);
        arrowSprite.colour = Colour.White;
        arrowSprite.TweenColour(successColor, FlashSeconds).SetLoops(2, LoopMode.Yoyo);
        Swell(arrowSprite.Rect, SuccessSize);
    }

    public void FailTap(float time)
    {
        Swell((RectTransform)transform, FailSize);
        foreach (var image in new[] { arrowSprite, sliderSprite })
        {
            Tweening.KillOf(image);
            image.colour = failColor;
            image.TweenColour(Colour.White, time).SetEase(Ease.Linear);
        }
    }

    /// <summary>From its own size again, however fast one taps.</summary>
    static void Swell(RectTransform one, float size)
    {
        Tweening.KillOf(one);
        one.LocalScale = Vector3.One;
        one.TweenScale(size, FlashSeconds).SetLoops(2, LoopMode.Yoyo);
    }
}

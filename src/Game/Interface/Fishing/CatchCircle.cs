using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Interface.Fishing;

/// <summary>The ring of the fishing game. An arrow runs around it, and a tap while it points at a zone takes that zone.
/// The fish is caught when no zone is left.</summary>
public sealed class CatchCircle : Component
{
    const float FlashSeconds = 0.2f;
    const float SuccessScale = 1.3f;
    const float FailScale = 1.15f;

    public required RectTransform arrow;
    public required ZoneParent zones;
    public required Image arrowSprite;
    public required Image sliderSprite;
    public required Image fishImage;
    public Colour successColor = Colour.White;
    public Colour failColor = Colour.White;

    /// <summary>Speed of the arrow in degrees per second.</summary>
    public float rotationSpeed = 150;
    public int maxZones = 3;

    /// <summary>Smallest number of segments in a zone.</summary>
    public int zoneRangeMin = 2;
    /// <summary>The number of segments in a zone is always less than this.</summary>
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
            Log.Message("One more zone appears on the ring");
            zones.SpawnZones(GameRandom.Range(zoneRangeMin, zoneRangeMax));
        }
    }

    public void RemoveZones() => zones.RemoveAllZones();

    /// <summary>Returns true and removes the zone if the arrow points at one.</summary>
    public bool CheckArrow() => zones.CheckArrowInZones(arrow.Right);

    public void SetFishImage(Sprite sprite) => fishImage.sprite = sprite;

    public void SuccessTap()
    {
        Tweening.KillOf(arrowSprite);
        arrowSprite.colour = Colour.White;
        arrowSprite.TweenColour(successColor, FlashSeconds).SetLoops(2, LoopMode.Yoyo);
        Swell(arrowSprite.Rect, SuccessScale);
    }

    public void FailTap(float time)
    {
        Swell((RectTransform)transform, FailScale);
        foreach (var image in new[] { arrowSprite, sliderSprite })
        {
            Tweening.KillOf(image);
            image.colour = failColor;
            image.TweenColour(Colour.White, time).SetEase(Ease.Linear);
        }
    }

    /// <summary>Lets an image swell for a moment. Begins at its normal size, even if the last swelling hasn't ended
    /// yet.</summary>
    static void Swell(RectTransform target, float size)
    {
        Tweening.KillOf(target);
        target.LocalScale = Vector3.One;
        target.TweenScale(size, FlashSeconds).SetLoops(2, LoopMode.Yoyo);
    }
}

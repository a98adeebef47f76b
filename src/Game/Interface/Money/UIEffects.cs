using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Pulses;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Interface.Money;

/// <summary>Lets pictures fly across the screen and numbers count up or down. Positions are measured from the middle of
/// the screen.</summary>
public sealed class UIEffects : UIElement
{
    const float SpriteSize = 42;
    /// <summary>Greatest distance in canvas units by which a flight's curve leaves the straight line.</summary>
    const float Bend = 50;

    readonly Canvas sky = new() { overridesOrder = true };
    readonly List<Image> cachedSprites = [];
    readonly Dictionary<Label, Routine> counting = [];
    PulseBehaviour PulseBehaviour =>
        field ??= new PulseBehaviour(PulseType.Default, HapticStrength.Light, instanceSingle: true);
    Sequence? flySequence;

    protected override void OnCreate() => sceneObject.Add(sky);

    /// <summary>Lets pictures fly one after the other. <paramref name="onComplete"/> is called when the first one
    /// arrives, <paramref name="onHit"/> for each of them.</summary>
    public void FlyObject(RectTransform startRect, RectTransform endRect, float duration, Sprite? sprite, int count = 1,
        float manualRotation = 0, float delay = 0.025f, Vector2? manualOffset = null,
        Action? onHit = null, Action? onComplete = null)
    {
        flySequence = new Sequence(this);
        for (int i = 0; i < count; i++)
            flySequence.InsertCallback(i * delay,
                () => FlyObject(PlaceOf(startRect), PlaceOf(endRect), duration, sprite, manualRotation,
                manualOffset, onHit));
        if (onComplete is not null)
            new Sequence(this).AppendInterval(duration).AppendCallback(onComplete).SetUnscaled();
        Aim(endRect, duration);
    }

    public void FlyObject(Vector2 startPos, RectTransform endRect, float duration, Sprite? sprite, int count = 1,
        float manualRotation = 0)
    {
        for (int i = 0; i < count; i++)
            FlyObject(startPos, PlaceOf(endRect), duration, sprite, manualRotation);
        Aim(endRect, duration);
    }

    public void FlyObject(RectTransform startRect, Vector2 endPos, float duration, Sprite? sprite, int count = 1,
        float manualRotation = 0)
    {
        for (int i = 0; i < count; i++)
            FlyObject(PlaceOf(startRect), endPos, duration, sprite, manualRotation);
    }

    /// <summary>Lets a single picture fly in a curve and spin.</summary>
    public void FlyObject(
        Vector2 startPos,
        Vector2 endPoint,
        float duration,
        Sprite? sprite,
        float manualRotation = 0,
        Vector2? manualOffset = null,
        Action? onComplete = null)
    {
        PulseBehaviour.RunPulse();
        var image = CreateSprite();
        var rect = image.Rect;
        image.sprite = sprite ?? image.sprite;
        image.colour = Colour.Clear;
        rect.LocalScale = Vector3.One;
        rect.LocalRotation = Quaternion.Identity;
        rect.anchoredPosition = startPos;
        image.sceneObject.SetActive(true);

        var corner = startPos + (endPoint - startPos) * 0.3f + (manualOffset ?? RandomBend());
        Move(rect, corner, duration / 2).OnComplete(() => Move(rect, endPoint, duration / 2).OnComplete(() =>
        {
            PulseBehaviour.RunPulse();
            image.sceneObject.SetActive(false);
            onComplete?.Invoke();
        }));
        image.TweenAlpha(1, 0.15f);
        rect.TweenSpin(new Vector3(0, 0, manualRotation == 0 ? GameRandom.Range(-720, 720f) : manualRotation),
            duration);
        rect.TweenPunchScale(new Vector3(1.1f), duration, vibrato: 1);
    }

    public void FlyObjectWithDelay(
        RectTransform startRect, RectTransform endRect, float duration,
        float delay, Sprite? sprite, int count = 1, float manualRotation = 0)
    {
        var start = PlaceOf(startRect);
        var end = PlaceOf(endRect);
        for (int i = 0; i < count; i++)
            StartRoutine(FlyLater(i * delay));
        Aim(endRect, duration);

        IEnumerator<Wait> FlyLater(float seconds)
        {
            yield return Wait.Seconds(seconds);
            FlyObject(start, end, duration, sprite, manualRotation);
        }
    }

    public void HideAllFlyingSprites()
    {
        foreach (var image in cachedSprites)
        {
            Tweening.KillOf(image.transform);
            Tweening.KillOf(image);
            image.sceneObject.SetActive(false);
        }
        flySequence?.Kill();
    }

    /// <summary>Highlights one item after the other, slower and slower like a wheel of fortune, and stops at the last
    /// one.</summary>
    public void PlayRandomItemsPickAnimation(List<UISelectableItem> animatedItems, Action? onComplete = null,
        float pickAnimationMaxDelay = 0.5f, float addDurationPerItem = 0.5f,
        float pickAnimationMaxDuration = 2, Ease curve = Ease.InSine)
    {
        float duration = animatedItems.Count == 1
            ? 0.1f
            : Math.Clamp(addDurationPerItem * animatedItems.Count, 0, pickAnimationMaxDuration);
        StartRoutine(Pick());

        IEnumerator<Wait> Pick()
        {
            float pause = 0;
            Tweening.Virtual(0.1f, pickAnimationMaxDelay, duration, value => pause = value, this).SetEase(curve);
            while (animatedItems.Count > 0 && pause < pickAnimationMaxDelay)
                foreach (var item in animatedItems)
                {
                    item.HighlightSlot();
                    yield return Wait.Seconds(pause);
                }
            onComplete?.Invoke();
        }
    }

    /// <summary>Lets the number on a label run from one value to another, also while the game is paused. Stops an
    /// earlier count on the same label.</summary>
    public void TextCounter(
        Label text,
        float from,
        float to,
        float time = 1,
        string additionalText = "",
        string additionalTextAtStart = "",
        string textFormat = "F0")
    {
        if (counting.Remove(text, out var earlier))
            earlier.Stop();
        if (time <= 0)
            Write(to);
        else
            counting[text] = StartRoutine(Count());

        IEnumerator<Wait> Count()
        {
            for (float t = 0; t < 1;)
            {
                t += GameTime.unscaledDeltaTime / time;
                Write(from + Math.Clamp(t, 0, 1) * (to - from));
                yield return Wait.Frame;
            }
            counting.Remove(text);
        }

        void Write(float value) =>
            text.text = additionalTextAtStart + value.ToString(textFormat, Numbers.Format) + additionalText;
    }

    /// <summary>Returns an image that isn't flying now, or a new one.</summary>
    Image CreateSprite()
    {
        foreach (var one in cachedSprites)
            if (!one.sceneObject.ActiveSelf)
                return one;
        var image = new Image { keepsAspect = true };
        sceneObject.Add(Ui.Object("Flying Sprite", Anchor.Centre, new Vector2(SpriteSize), default, image));
        cachedSprites.Add(image);
        return image;
    }

    Vector2 PlaceOf(RectTransform rect) => UIUtilities.SwitchToRectTransform(rect, (RectTransform)transform);

    /// <summary>Lets pictures fly over the window that their target belongs to, and the target jump when the first one
    /// arrives.</summary>
    void Aim(RectTransform target, float duration)
    {
        sky.order = target.GetInParents<Canvas>(includeInactive: true)!.order;
        Tweening.KillOf(target);
        target.LocalScale = Vector3.One;
        target.TweenPunchScale(new Vector3(0.2f), 1.5f).SetDelay(duration * 0.975f);
    }

    static Vector2 RandomBend()
    {
        var point = GameRandom.InsideCircle() * Bend;
        return new Vector2(point.X, point.Z);
    }

    static Tween Move(RectTransform rect, Vector2 to, float duration) =>
        rect.TweenAnchoredPosition(to, duration).SetEase(Ease.Linear);
}

/*
 * Puts a thing, or a figure and its clothes, on the stage and animates them. The three Set methods
 * check the kind of the skin, destroy the object they replace and let Place create, parent and
 * size the new one. A figure must be set before clothes, because SetWearPreview hands
 * previewWearTarget to the piece so that it can fit itself. The animation methods move only what
 * is already placed, so they come after a Set call. ClearPreview stops the endless idle motion of
 * the holder and the rays and empties the stage.
 */
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Spare.Interface.Previews;

/// <summary>Shows a thing, or a figure and its clothes, on the stage of a shop. The stage stands on a canvas in the
/// world.</summary>
public sealed class PreviewsHandler : Component
{
    const float ItemSize = 300;
    /// <summary>
    /// ShowPreviewAnimation ends at this size and not at ItemSize, so a thing stays larger after
    /// its entrance than Place made it.
    /// </summary>
    const float ItemSizeAfterEntrance = 440;
    const float CharacterSize = 100;

    SceneObject? currentPreview;
    SceneObject? previewWearTarget;
    SceneObject?[] currentWears = [];

    /// <summary>Holds the thing that is shown.</summary>
    public required RectTransform previewHolder;
    /// <summary>Holds the figure that is shown and its clothes.</summary>
    public required RectTransform previewWearHolder;

    /// <summary>The rays that turn behind the preview.</summary>
    public required RectTransform previewRays;
    public int maxWearSlots = 4;

    public bool previewShowed { get; private set; }

    /// <summary>
    /// The slots are counted once, here. With maxWearSlots at 4, a wearSlot from 0 to 3 is valid
    /// and any other throws; a later change of maxWearSlots adds no slots.
    /// </summary>
    protected override void OnCreate() => currentWears = new SceneObject?[maxWearSlots];

    public void SetItemPreview(ISkin? skin)
    {
        if (!CanShow(skin, ISkinType.item))
            return;
        currentPreview?.Destroy();
        // The clothes hang in the same holder as the figure, so switching it off also hides pieces
        // that are still in their slots.
        if (previewWearTarget != null)
            previewWearHolder.sceneObject.SetActive(false);
        currentPreview = Place(skin!, previewHolder, new Vector3(0, 0, 20), ItemSize);
    }

    public void SetCharacterPreview(ISkin? skin)
    {
        if (!CanShow(skin, ISkinType.character))
            return;
        currentPreview?.Destroy();
        previewWearHolder.sceneObject.SetActive(true);
        // The figure is kept in both fields: currentPreview lets the next preview replace it, and
        // previewWearTarget lets clothes find it.
        previewWearTarget = currentPreview = Place(skin!, previewWearHolder, new Vector3(0, 180, 0), CharacterSize);
    }

    /// <summary>Puts clothes on the figure that is shown.</summary>
    public void SetWearPreview(ISkin? skin, int wearSlot)
    {
        if (!CanShow(skin, ISkinType.wear))
            return;
        if (previewWearTarget == null)
        {
            Log.Warning("Set Preview Wear Target. Without it, there is no figure to put clothes on.", this);
            return;
        }
        // Only the piece in the same slot gives way, so clothes in other slots stay on.
        currentWears[wearSlot]?.Destroy();
        previewWearHolder.sceneObject.SetActive(true);
        var wear = currentWears[wearSlot] = Place(skin!, previewWearHolder, Vector3.Zero, 1);
        // The created object itself must carry an IPreview, since its children aren't searched.
        wear.Get<IPreview>()!.SetWearPreview(skin!, previewWearTarget!);
    }

    /// <summary>Lets the preview jump a little when the player chooses it.</summary>
    public void SelectPreviewAnimation(ISkinType skinType)
    {
        if (skinType == ISkinType.item)
            Swell(previewHolder, 0.15f);
        else if (skinType is ISkinType.wear or ISkinType.character)
            Swell(previewWearHolder, 0.2f);
    }

    public void ShowPreviewAnimation(ISkinType skinType)
    {
        if (skinType == ISkinType.item && currentPreview is { } item)
        {
            item.transform.LocalScale = Vector3.Zero;
            item.transform.TweenScale(ItemSizeAfterEntrance, 1.15f);
            // Two full turns, 720 degrees, bring the first child back to the angle it started
            // from.
            if (item.transform.Children is [var shape, ..])
                shape.TweenSpin(new Vector3(0, 0, 720), 1.15f).SetEase(Ease.OutCubic);
        }
        else if (skinType is ISkinType.wear or ISkinType.character)
        {
            // The holder is scaled and turned instead of the figure, so the clothes, which are its
            // children too, move along.
            previewWearHolder.LocalScale = Vector3.Zero;
            previewWearHolder.TweenScale(1.25f, 0.7f).SetEase(Ease.OutBack, overshoot: 1.5f);
            previewWearHolder.LocalEulerAngles = new Vector3(-10, 80, 0);
            previewWearHolder.TweenLocalRotate(new Vector3(-10, 0, 0), 0.7f).SetEase(Ease.OutSine);
        }
    }

    public void HidePreviewAnimation()
    {
        // The length is squared, so a scale shorter than 0.00001 counts as hidden already and gets
        // no tween.
        if (currentPreview is { IsDestroyed: false } shown && shown.transform.LocalScale.LengthSquared() >= 1e-10f)
            shown.transform.TweenScale(0, 0.2f);
        if (previewWearHolder.sceneObject.IsActive)
            previewWearHolder.TweenScale(0, 0.35f);
    }

    public void RunIdlePreviewAnimation(ISkinType skinType)
    {
        if (skinType == ISkinType.wear)
            return;
        // A full turn at constant speed ends where it began, so the endless loop shows no jump.
        // Figures get only these rays, while things also sway and float.
        previewRays.TweenSpin(new Vector3(0, 0, -360), 10).SetEase(Ease.Linear).SetLoops(-1);
        if (skinType != ISkinType.item)
            return;
        previewHolder.LocalEulerAngles = new Vector3(-20, 0, -20);
        previewHolder.TweenSpin(new Vector3(0, 0, -10), 2).SetEase(Ease.InOutSine).SetLoops(-1, LoopMode.Yoyo);
        previewHolder.TweenMove(new Vector3(0, 0.15f, 0), 1, isRelative: true).SetEase(Ease.InOutSine)
            .SetLoops(-1, LoopMode.Yoyo);
    }

    /// <summary>Removes everything from the stage. Clothes need a new figure afterwards.</summary>
    public void ClearPreview()
    {
        for (int i = 0; i < currentWears.Length; i++)
        {
            currentWears[i]?.Destroy();
            currentWears[i] = null;
        }
        // The endless tweens must stop before the rotation is reset, or they would go on turning
        // the holder.
        Tweening.KillOf(previewHolder);
        previewHolder.LocalRotation = Quaternion.Identity;
        Tweening.KillOf(previewRays);
        currentPreview?.Destroy();
        currentPreview = null;
        previewShowed = false;
        previewWearHolder.sceneObject.SetActive(false);
    }

    /// <summary>
    /// A missing skin, one without a preview or one of another kind makes the caller return and
    /// leaves the stage as it was. A true result also proves that the skin isn't null, which the
    /// callers rely on.
    /// </summary>
    static bool CanShow(ISkin? skin, ISkinType type) => skin?.GetPreview() is not null && skin.GetSkinType() == type;

    SceneObject Place(ISkin skin, RectTransform stage, Vector3 turn, float size)
    {
        var preview = skin.InstantiatePreview();
        // Inactive parts are included, so a part that is switched on later is on the interface's
        // layer too.
        foreach (var part in preview.GetAllInChildren<Transform>(includeInactive: true))
            part.sceneObject.layer = Layers.UI;
        stage.sceneObject.Add(preview);
        // Position, turn and size are set after the parenting because they are relative to the
        // stage.
        preview.transform.LocalPosition = Vector3.Zero;
        preview.transform.LocalEulerAngles = turn;
        preview.transform.LocalScale = new Vector3(size);
        previewShowed = true;
        return preview;
    }

    static void Swell(RectTransform stage, float by)
    {
        // The size at the time of the call is the one the stage returns to: from 1 with 0.15, it
        // grows to 1.15 in 0.3 seconds and is back at 1 after 0.8.
        var size = stage.LocalScale;
        new Sequence(stage).Append(
            stage.TweenScale(size + new Vector3(by), 0.3f).SetEase(Ease.OutSine))
                .Append(stage.TweenScale(size, 0.5f).SetEase(Ease.InOutSine));
    }
}

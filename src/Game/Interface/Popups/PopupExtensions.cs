using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Interface.Popups;

/// <summary>Sets what a popup shows, where, and how it moves, right after it was run: <c>popup?.SetText("lvl 2",
/// 32).SetPositionData(PopupSpace.WorldSpace, place).SetAnimation(PopupAnimation.Up, 0.8f);</c> The motion depends on
/// the place, so set the place first.</summary>
public static class PopupExtensions
{
    const float PunchScaleInWorld = 0.1f;

    public static T SetPositionData<T>(this T obj, PopupSpace space, Vector3 position, Transform? parent = null)
        where T : Popup
    {
        var data = obj.data!;
        data.popupSpace = space;
        data.position = position;
        data.parent = parent;
        if (space == PopupSpace.WorldSpace)
        {
            PutInWorld(obj, position, parent == null ? RuntimeUI.GetParent() : parent);
            return obj;
        }
        PutOnCanvas(obj);
        if (space == PopupSpace.WorldToCanvasSpace)
            UIUtilities.AllignRectToWorldPoint(obj.rectTransform, position, CameraHandler.GetInstance().mainCamera);
        else
            obj.rectTransform.anchoredPosition = new Vector2(position.X, position.Y);
        return obj;
    }

    public static T SetAnimation<T>(this T obj, PopupAnimation animation, float value) where T : Popup
    {
        var data = obj.data!;
        data.animationType = animation;
        bool isInWorld = data.popupSpace == PopupSpace.WorldSpace;
        if (animation == PopupAnimation.PunchScale)
            obj.transform.TweenPunchScale(new Vector3(isInWorld ? value * PunchScaleInWorld : value), data.duration,
                vibrato: 3).SetUnscaled();
        else if (animation == PopupAnimation.Up)
            (isInWorld ? obj.transform.TweenMove(new Vector3(0, value, 0), data.duration, isRelative: true)
                : obj.transform.TweenLocalMove(new Vector3(0, value, 0), data.duration, isRelative: true))
                    .SetEase(Ease.Linear).SetUnscaled();
        return obj;
    }

    public static T SetSprite<T>(this T obj, Sprite sprite) where T : Popup, IImagePopup
    {
        obj.data!.icon = sprite;
        obj.image.sprite = sprite;
        obj.image.keepsAspect = true;
        return obj;
    }

    public static T SetText<T>(this T obj, string text, int fontSize) where T : Popup, ITextPopup =>
        SetText(obj, obj.text, text, fontSize);
    public static T SetText2<T>(this T obj, string text, int fontSize) where T : Popup, ITextPopup =>
        SetText(obj, obj.text2, text, fontSize);

    public static CountIconPopup SetCountValue(this CountIconPopup obj, float value, float delay, Sprite icon)
    {
        obj.SetValue(value, icon, delay);
        return obj;
    }

    /// <summary>Runs the first popup of <paramref name="reuseList"/> that meets the condition again, or a new one if
    /// none does. The caller keeps the list up to date.</summary>
    public static T? RunWithReuse<T>(float duration, Vector2 scale, PopupsController controller, List<T> reuseList,
        Predicate<T> reuseCondition) where T : Popup
    {
        if (reuseList.Find(reuseCondition) is not { } popup)
            return controller.RunPopup<T>(duration, scale);
        popup.ClearAllTweens();
        return controller.RunPopup(duration, scale, popup);
    }

    static T SetText<T>(T obj, Label label, string text, int fontSize) where T : Popup
    {
        obj.data!.text = text;
        obj.data.fontSize = fontSize;
        label.text = text;
        label.size = fontSize;
        return obj;
    }

    /// <summary>Puts a popup in the world and turns it to where the camera is now.</summary>
    static void PutInWorld(Popup popup, Vector3 position, Transform? parent)
    {
        Move(popup, parent, Layers.WorldUI);
        var canvas = popup.sceneObject.EnsureComponent<Canvas>();
        canvas.isInWorld = canvas.Enabled = true;
        popup.transform.Position = position;
        var camera = CameraHandler.GetInstance().mainCamera.transform;
        var sight = position - camera.Position;
        if (sight.LengthSquared() > 1e-10f)
            popup.transform.Rotation = Angles.Look(sight, camera.Up);
    }

    static void PutOnCanvas(Popup popup)
    {
        if (popup.Get<Canvas>() is { } own)
            own.Enabled = false;
        Move(popup, popup.data!.parent ?? UIManager.GetModule<PopupsController>()!.transform, Layers.UI);
        popup.transform.LocalRotation = Quaternion.Identity;
    }

    /// <summary>Gives a popup another parent without changing its scale.</summary>
    static void Move(Popup popup, Transform? parent, int layer)
    {
        var scale = popup.transform.LocalScale;
        popup.transform.SetParent(parent);
        popup.transform.LocalScale = scale;
        popup.sceneObject.layer = layer;
    }
}

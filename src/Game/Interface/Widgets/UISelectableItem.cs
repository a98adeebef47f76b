using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>A slot of a shop or list that can be selected, and that flashes when it is highlighted.</summary>
public class UISelectableItem : Component, ITouchable
{
    const float SecondsToFlash = 0.1f;
    const float SecondsToFade = 0.4f;

    public required Image icon;
    public required Image background;
    public required Image highlight;
    public required Image selectedBack;
    public Image? lockedImage;
    public Label? itemNameText;

    public bool selected { get; private set; }

    bool ITouchable.CanBeTouched => true;

    public virtual void HighlightSlot() => HighlightSlot(sound: true);

    public virtual void HighlightSlot(bool sound)
    {
        if (sound)
            AudioHandler.PlayClip("UI_shop_select_slot");
        Tweening.KillOf(highlight);
        highlight.TweenAlpha(1, SecondsToFlash).OnComplete(() => highlight.TweenAlpha(0, SecondsToFade));
    }

    public virtual void Select()
    {
        selectedBack.sceneObject.SetActive(true);
        selected = true;
        highlight.colour = Colour.White;
    }

    public virtual void Unselect()
    {
        Tweening.KillOf(highlight);
        highlight.colour = Colour.White.WithAlpha(0);
        selectedBack.sceneObject.SetActive(false);
        selected = false;
    }

    protected virtual void OnPointerClick() { }
    protected virtual void OnPointerDown() { }

    void ITouchable.OnTouch(TouchPhase phase, Vector2 point, bool isInside)
    {
        if (phase == TouchPhase.Began)
            OnPointerDown();
        else if (phase == TouchPhase.Ended && isInside)
            OnPointerClick();
    }
}

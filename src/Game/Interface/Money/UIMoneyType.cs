using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Interface.Money;

/// The counter of one currency.
public sealed class UIMoneyType
{
    public required CurrencyData currency;
    public required Label text;

    /// Where flying coins end.
    public required Image icon;

    /// The whole counter.
    public required CanvasGroup canvas;

    /// One of them for each coin that arrives.
    public AudioClip[] countSounds = [];
    public AudioGroup MixerGroup = AudioGroup.Ui;

    /// Away while there is nothing to count.
    public bool hideIfNone;

    /// What is written: the number and the letter behind it; none in the beginning.
    internal (float number, string suffix)? shown;

    internal bool hidden;

    public Sprite? sprite => currency.icon;

    public void Hide()
    {
        if (hidden)
            return;
        canvas.sceneObject.SetActive(false);
        hidden = true;
    }

    public void Show()
    {
        if (!hidden)
            return;
        canvas.sceneObject.SetActive(true);
        canvas.transform.LocalScale = default;
        canvas.transform.TweenScale(1, 0.35f).SetEase(Ease.OutBack);
        hidden = false;
    }
}

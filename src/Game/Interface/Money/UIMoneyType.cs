using Dunefall.Engine.Interface;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Interface.Money;

/// <summary>The counter of one currency on the screen.</summary>
public sealed class UIMoneyType
{
    public required CurrencyData currency;
    public required Label text;

    /// <summary>Icon of the currency, to which new coins fly.</summary>
    public required Image icon;

    /// <summary>The whole counter with its icon, text and background.</summary>
    public required CanvasGroup canvas;

    /// <summary>Sounds of an arriving coin. Each coin plays one of them.</summary>
    public AudioClip[] countSounds = [];
    public AudioGroup MixerGroup = AudioGroup.Ui;

    /// <summary>Hides the counter while the player has nothing of this currency.</summary>
    public bool hideIfNone;

    /// <summary>The number on the counter and the letter after it, such as 1.5 and "K". Null before the first
    /// count.</summary>
    internal (float number, string suffix)? shown;

    /// <summary>Gifts of coins or gems that are still flying to this counter.</summary>
    internal int flights;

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

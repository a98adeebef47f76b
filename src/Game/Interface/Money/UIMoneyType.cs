using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Interface.Money;

/// <summary>The counter of one currency.</summary>
public sealed class UIMoneyType
{
    public required CurrencyData currency;
    public required Label text;

    /// <summary>Where flying coins end.</summary>
    public required Image icon;

    /// <summary>The whole counter.</summary>
    public required CanvasGroup canvas;

    /// <summary>One of them for each coin that arrives.</summary>
    public AudioClip[] countSounds = [];
    public AudioGroup MixerGroup = AudioGroup.Ui;

    /// <summary>Away while there is nothing to count.</summary>
    public bool hideIfNone;

    /// <summary>What is written: the number and the letter behind it; none in the beginning.</summary>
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

using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Interface.Money;

/// <summary>Shows how many coins and gems the player has, and lets new ones fly in.</summary>
[ExecutionOrder(Turn.World)]
public sealed class UIMoneys : UIElement
{
    static List<UIMoneys> uiMoneys = [];

    Canvas? overlay;

    public List<UIMoneyType> moneyTypes = [];

    /// <summary>The wallet that is counted: the player's unless set.</summary>
    public ICurrencyVallet? currencyInterface;

    /// <summary>Keeps these counters from following the wallet by themselves.</summary>
    public bool LockGlobalUpdate;

    public bool IsOverlayEnabled => overlay is not null;

    static UIMoneys() => ProcessState.OnReset(() => uiMoneys = []);

    protected override void OnCreate()
    {
        foreach (var counter in moneyTypes)
            counter.hidden = !counter.canvas.sceneObject.ActiveSelf;
        User.GetData().onMoneysShown += FollowWallet;
    }

    protected override void OnDestroy() => User.GetData().onMoneysShown -= FollowWallet;

    /// <summary>Updates the counters on all screens. A <paramref name="value"/> of −1 shows what is in the
    /// wallet.</summary>
    public static void UpdateAllMoneys(
        bool counter = false,
        MoneyType moneyType = MoneyType.SoftCurrency,
        float counterTime = 1,
        int value = -1,
        bool forceUpdate = false)
    {
        if (UIManager.instance == null)
            return;
        if (uiMoneys.Count == 0 || uiMoneys.Exists(static m => m.IsDestroyed))
            uiMoneys = UIManager.instance!.GetAllInChildren<UIMoneys>(includeInactive: true);
        foreach (var moneys in uiMoneys)
            if (moneys.sceneObject.IsActive && (forceUpdate || !moneys.LockGlobalUpdate))
                moneys.UpdateMoneyText(counter, moneyType, counterTime, value);
    }

    void FollowWallet(MoneyType moneyType, float seconds)
    {
        if (sceneObject.IsActive && !LockGlobalUpdate)
            UpdateMoneyText(counter: seconds > 0, moneyType, seconds);
    }

    public void UpdateMoneyText(bool counter = false, MoneyType moneyType = MoneyType.SoftCurrency,
        float counterTime = 1, int value = -1)
    {
        if (GetMoneyType(moneyType) is not { } type)
            return;
        int amount = value == -1 ? (currencyInterface ?? User.GetData()).GetMoneys(false, moneyType) : value;
        Write(type, StringUtilities.GetFormatedMoneys(amount), counter ? counterTime : 0);
        if (!type.hideIfNone)
            return;
        if (amount <= 0)
            type.Hide();
        else
            type.Show();
    }

    /// <summary>Lets coins fly to the counter from a number that runs down to zero.</summary>
    public void FlyMoneys(Label fromText, int count, MoneyType moneyType = MoneyType.SoftCurrency)
    {
        var type = GetMoneyType(moneyType)!;
        Effects.TextCounter(fromText, count, 0, 0.3f);
        Effects.FlyObject(fromText.Rect, type.icon.Rect, 1, type.sprite, count);
        CountSoon(moneyType);
    }

    public void FlyMoneys(RectTransform fromRect, int count, MoneyType moneyType = MoneyType.SoftCurrency,
        float delay = 0.025f,
        Vector2? manualOffset = null, Action? onComplete = null)
    {
        var type = GetMoneyType(moneyType)!;
        Effects.FlyObject(fromRect, type.icon.Rect, 0.7f, type.sprite, count, 0, delay, manualOffset,
            () => PlayCurrencySound(type), onComplete);
        CountSoon(moneyType);
    }

    /// <summary>Lets each counter run to the amount in the wallet, except those to which money is still
    /// flying.</summary>
    public void CatchUp(float counterTime)
    {
        foreach (var type in moneyTypes)
            if (type.flights == 0)
                UpdateMoneyText(counter: true, type.currency.type, counterTime);
    }

    public UIMoneyType? GetMoneyType(MoneyType moneyType = MoneyType.SoftCurrency)
    {
        foreach (var type in moneyTypes)
            if (type.currency.type == moneyType)
                return type;
        return null;
    }

    /// <summary>Lifts the counters above the window that has just opened, or puts them back.</summary>
    public void SetOverlayHightlight(bool state)
    {
        if (state != IsOverlayEnabled)
        {
            overlay?.Destroy();
            overlay = state ? sceneObject.AddComponent<Canvas>() : null;
        }
        overlay?.ComeToFront();
    }

    public void PlayCurrencySound(UIMoneyType currentType)
    {
        if (currentType.countSounds.PickOther() is { } clip)
            PassingSound.Play(clip, Vector3.Zero,
                GameRandom.Range(0.85f, 1.15f),
                GameRandom.Range(0.85f, 1.15f),
                spatialBlend: 0,
                currentType.MixerGroup,
                "CountSound");
    }

    static UIEffects Effects => UIManager.GetModule<UIEffects>()!;

    /// <summary>Updates the counter in a second, when the first coins have arrived.</summary>
    void CountSoon(MoneyType moneyType)
    {
        var type = GetMoneyType(moneyType)!;
        type.flights++;
        new Sequence(this).AppendInterval(1).AppendCallback(() =>
        {
            type.flights--;
            UpdateMoneyText(true, moneyType);
        }).SetUnscaled();
    }

    /// <summary>Writes an amount on a counter. The number runs to it only if the letter after it stays the same, as
    /// from "1.2K" to "1.5K".</summary>
    static void Write(UIMoneyType type, (float number, string suffix) amount, float time)
    {
        if (type.shown == amount)
            return;
        if (type.shown is not null)
            Pop(type.icon.transform);
        var before = type.shown is { } shown && shown.suffix == amount.suffix ? shown : amount;
        Effects.TextCounter(type.text, before.number, amount.number, before == amount ? 0 : time, amount.suffix,
            textFormat: amount.suffix == "" ? "F0" : "F1");
        type.shown = amount;
    }

    static void Pop(Transform icon)
    {
        Tweening.KillOf(icon);
        icon.LocalScale = Vector3.One;
        icon.Bounce(1.18f, 1, 0.18f, Ease.OutQuad, Ease.InQuad);
    }
}

using System.Globalization;
using Dunefall.Engine.Interface;

namespace Dunefall.Game.Production.Trade;

/// <summary>Shows above a buyer's head how much of the sale is done.</summary>
public sealed class UIFillProcess : Component
{
    public required Image fillImage;
    public required Image icon;
    public Label? countText;

    protected override void OnCreate() => Hide();

    public void Show(Sprite? sprite, int count, float time)
    {
        sceneObject.SetActive(true);
        icon.sprite = sprite;
        countText?.text = count.ToString(CultureInfo.InvariantCulture);
        fillImage.fillAmount = 0;
        fillImage.TweenFill(1, time).SetEase(Ease.Linear).OnComplete(Hide);
    }

    public void Hide() => sceneObject.SetActive(false);
}

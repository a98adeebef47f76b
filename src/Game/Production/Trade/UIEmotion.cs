using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Production.Trade;

/// <summary>Shows for a moment above a buyer's head how happy he is, or what he is thinking of.</summary>
public sealed class UIEmotion : Component
{
    public required Sprite[] emotionSprites;
    public required Image emotionIcon;

    protected override void OnCreate() => Hide();

    public void Show(float time, Sprite? thought = null)
    {
        sceneObject.SetActive(true);
        emotionIcon.sprite = thought ?? emotionSprites[GameRandom.Range(0, emotionSprites.Length)];
        this.DelayCall(time, Hide);
    }

    public void Hide() => sceneObject.SetActive(false);
}

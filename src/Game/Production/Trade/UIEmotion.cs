using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Production.Trade;

/// <summary>A picture of joy over a buyer's head, for a moment.</summary>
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

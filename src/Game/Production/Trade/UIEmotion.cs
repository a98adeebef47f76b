using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Production.Trade;

/// <summary>Shows for a moment above a buyer's head how happy he is, or what he is thinking of.</summary>
public sealed class UIEmotion : Component
{
    public required Sprite[] emotionSprites;
    public required Image emotionIcon;

    /// <summary>Colour in which the buyer's feelings are drawn. Things that he is thinking of keep their own.</summary>
    public Colour emotionColour = Colour.White;

    protected override void OnCreate() => Hide();

    public void Show(float time, Sprite? thought = null)
    {
        sceneObject.SetActive(true);
        emotionIcon.sprite = thought ?? emotionSprites[GameRandom.Range(0, emotionSprites.Length)];
        emotionIcon.colour = thought is null ? emotionColour : Colour.White;
        this.DelayCall(time, Hide);
    }

    public void Hide() => sceneObject.SetActive(false);
}

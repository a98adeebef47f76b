using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface;

namespace Dunefall.Game.Monetisation.Offers;

/// <summary>Objects and screens that appear by themselves at a certain moment of the game.</summary>
public abstract class ThingsToShow
{
    const float SecondsToGrow = 0.35f;

    /// <summary>Shows the objects from the start if the player has already seen them in an earlier scene.</summary>
    public bool showAfterFirstTime;
    public SceneObject[] Objects = [];
    public UIElement[] UIObjects = [];

    public virtual void ShowObjects()
    {
        foreach (var one in Objects)
        {
            one.transform.LocalScale = default;
            one.transform.TweenScale(1, SecondsToGrow).SetEase(Ease.OutBack);
        }
        ShowObjectsAtStart();
    }

    public void ShowObjectsAtStart()
    {
        foreach (var one in Objects)
            one.SetActive(true);
        foreach (var screen in UIObjects)
            screen.Show();
    }
}

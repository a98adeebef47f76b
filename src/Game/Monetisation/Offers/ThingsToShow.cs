using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface;

namespace Dunefall.Game.Monetisation.Offers;

/// <summary>Things and screens that come by themselves when their time has come.</summary>
public abstract class ThingsToShow
{
    const float SecondsToGrow = 0.35f;

    /// <summary>Who has seen it in an earlier game has it from the start.</summary>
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

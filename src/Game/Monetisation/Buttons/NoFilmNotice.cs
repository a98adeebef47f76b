using Dunefall.Engine.Running;
using Dunefall.Game.Interface;
using Dunefall.Game.Remote.Ads;

namespace Dunefall.Game.Monetisation.Buttons;

/// <summary>Shows a notice when a player asks for a film but none is available.</summary>
public sealed class NoFilmNotice : Component
{
    const float SecondsToRead = 2.5f;

    Routine? showing;

    public required UIElement notice;

    protected override void OnCreate()
    {
        notice.sceneObject.SetActive(false);
        AdvertisingAdapter.OnNoRewarded += Show;
    }

    protected override void OnDestroy() => AdvertisingAdapter.OnNoRewarded -= Show;

    void Show()
    {
        showing?.Stop();
        showing = StartRoutine(ShowForAWhile());
    }

    IEnumerator<Wait> ShowForAWhile()
    {
        notice.Show();
        yield return Wait.RealSeconds(SecondsToRead);
        notice.Hide();
    }
}

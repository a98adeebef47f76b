using Dunefall.Engine.Running;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;

namespace Dunefall.Testing;

/// <summary>Lets the simulated player choose a place on the map: where the story continues, or where the test wants to
/// go.</summary>
sealed class MapReader(Session session, LocationType? wish)
{
    const double SecondsToLook = 1;

    readonly ExpeditionMap3d map = SceneManager.Find<ExpeditionMap3d>()!;
    readonly UIExpeditionInfo lesson = UIManager.GetModule<UIExpeditionInfo>()!;
    readonly UIExpeditionPopup card = UIManager.GetModule<UIExpedition>()!.Popup;

    public void Travel()
    {
        while (true)
            if (lesson.IsShowed)
                Touch(() => Thumb.TapOnScreen(lesson.items2[^1].transform));
            else if (card.enterButton.IsActive)
                Touch(() => Thumb.TapOnScreen(card.enterButton.transform));
            else if (Wanted is { buttonTravel.IsActive: true } place && !map.DragTransform.IsMoveTo && place.InCamera())
                Touch(() => Thumb.Tap(place.buttonTravel.transform.Position));
            else
                Look();
    }

    UIExpeditionLocation? Wanted =>
        (wish is null
            ? map.locations.Find(static place => place is { IsComingSoon: false, Data.IsAwaited: true })
            : null) ?? map.locations.Find(place => place.GetLocationType == (wish ?? LocationType.Loneranch));

    void Touch(System.Action touch)
    {
        touch();
        Look();
    }

    void Look()
    {
        for (double left = SecondsToLook; left > 0; left -= GameTime.unscaledDeltaTime)
            session.Frame("looking at the map");
    }
}

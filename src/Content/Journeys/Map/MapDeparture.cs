/*
 * While enabled, answers the popup's landing event by shrinking the card away, turning the piece
 * towards the chosen place and starting its jump with one sound per landing.
 */
using Dunefall.Engine.Interface;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;

namespace Dunefall.Content.Journeys.Map;

/// <summary>Lets the traveller's piece hop over the map to the place that the player has chosen.</summary>
sealed class MapDeparture(ExpeditionMap3d map, Transform traveller, AudioSource steps) : Component
{
    const float SecondsToClear = 0.2f;
    const float SecondsToHop = 0.9f;
    const float HopMetres = 2.4f;
    const float MetresPerHop = 5;

    /// <summary>Where the piece stops, relative to the place: just south of it, not on its roofs.</summary>
    static readonly Vector3 placeInFront = new(0, 0, -4.5f);

    protected override void OnEnable() => UIExpeditionPopup.OnLand += Go;
    /// <summary>
    /// The event is static, so without this it would go on calling a disabled component.
    /// </summary>
    protected override void OnDisable() => UIExpeditionPopup.OnLand -= Go;

    void Go()
    {
        var card = UIManager.GetModule<UIExpeditionPopup>()!;
        card.mainPanel.TweenScale(0, SecondsToClear).SetEase(Ease.InBack).SetUnscaled();
        card.fade.TweenAlpha(0, SecondsToClear).SetUnscaled();
        // The card is already closing by now; a destination that no location on the map carries
        // just leaves the piece standing.
        if (map.locations.Find(one => one.Data == card.Destination) is not { } place)
            return;
        var offset = place.transform.Position + placeInFront - traveller.Position;
        // Keeps the piece at its own height and lets only ground distance count towards the hops.
        offset.Y = 0;
        traveller.LocalEulerAngles = new Vector3(0, MathF.Atan2(offset.X, offset.Z) * Angles.ToDegrees, 0);
        // The division drops the fraction: 16 metres give 3 hops, and anything under 15 gives 2.
        int hops = Math.Max(2, (int)(offset.Length() / MetresPerHop));
        traveller.TweenJump(traveller.Position + offset, HopMetres, hops, SecondsToHop)
            .SetEase(Ease.Linear).SetUnscaled();
        // Linear easing spaces landings evenly, so three hops sound at 0.3, 0.6 and 0.9 seconds.
        for (int i = 1; i <= hops; i++)
            Tweening.CallAfter(SecondsToHop * i / hops,
                () => steps.PlayOneShot(AudioClips.FindAll("ui_map_tile").PickOther()), target: this);
    }
}

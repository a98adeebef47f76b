using Dunefall.Engine.Running;
using Dunefall.Game.Remote.Ads;
using Dunefall.Game.Reports;

namespace Dunefall.Game.Expeditions.Screens;

/// <summary>How the player gets energy for a journey if the hero hasn't enough.</summary>
public sealed partial class UIExpeditionPopup
{
    /// <summary>Whether the hero has the energy for a journey, and if not, how the player can get more.</summary>
    public enum State
    {
        HasEnergy = 0,

        /// <summary>More energy for watching a film.</summary>
        GetReward = 1,

        /// <summary>More energy for free, because the player owns the VIP pack.</summary>
        GetVip = 2,

        /// <summary>More energy for gems.</summary>
        GetGems = 3,
    }

    const string RestorePlace = "ad_rewarded_restore_energy";
    const string RestoredThing = "get_resource";

    State state;

    /// <summary>Returns how the player can currently get more energy.</summary>
    public Func<State> offer = static () => State.GetReward;

    /// <summary>Returns how many films the player may still watch for energy today.</summary>
    public Func<int> filmsLeft = static () => 0;

    /// <summary>Raised with the current state, and true if it is the same as before.</summary>
    public event Action<State, bool>? onChangeState;

    public void RestoreEnergy_Click()
    {
        energy.RestoreRV();
        Log.Message($"Restored energy: {state}");
        if (state is State.GetVip or State.GetReward)
            CustomEventsService.UseCustomTrackRewardOffer(RestoredThing, new CustomEventsService.CustomRewardData
            {
                count = 1, total = filmsLeft(), source = RestorePlace,
                currency = state == State.GetVip ? "vip" : "none",
            }, CurrencyOf(state).ToString());
        UpdateButtons();
        UpdateState();
    }

    public void RestoreEnergyForGems_Click()
    {
        energy.RestoreGems();
        UpdateButtons();
    }

    public void UpdateState()
    {
        if (form != TypeScreen.Enter)
            return;
        var now = getEnergyButton.ActiveSelf ? offer() : State.HasEnergy;
        bool isUnchanged = now == state;
        state = now;
        onChangeState?.Invoke(now, isUnchanged);
    }

    void ReportOffer(State offered, bool isUnchanged)
    {
        if (isUnchanged || offered == State.HasEnergy || !getEnergyButton.ActiveSelf)
            return;
        if (offered == State.GetReward)
            AdvertisingAdapter.TrackRewardedOffer(RestorePlace);
        else
            CustomEventsService.ScreenCustomTrackRewardOffer(RestoredThing, RestorePlace,
                CurrencyOf(offered).ToString());
    }

    static CustomEventsService.CurrencyType CurrencyOf(State state) => state switch
    {
        State.GetVip => CustomEventsService.CurrencyType.Vip,
        State.GetGems => CustomEventsService.CurrencyType.Gems,
        _ => CustomEventsService.CurrencyType.Video,
    };
}

using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface;
using Dunefall.Game.Remote.Ads;

namespace Dunefall.Game.Monetisation.Offers;

/// <summary>Shows its objects after a certain number of advertisements since the start of the game.</summary>
public sealed class ShowObjectsWithVideo : ThingsToShow
{
    public enum Type
    {
        /// <summary>Counts the advertisements that appear by themselves.</summary>
        Inter = 0,

        /// <summary>Counts the films that the player watches for a reward.</summary>
        Reward = 1,
    }

    const float SecondsBefore = 1;

    string tag = "";
    int[] showAtCount = [];
    bool[] isShowed = [];
    bool initialised;
    Func<bool>? showCondition;

    public Type type;

    /// <summary>Raised when the first number in the list has been reached.</summary>
    public event Action? OnShowed;

    /// <summary>True if the objects have ever been shown, even in an earlier session.</summary>
    public bool IsShowed => SaveServicePrefs.ReadInt(ShowedKey) == 1;

    string ShowedKey => tag + "_showed";

    /// <summary>Starts counting. Call this once in each scene. The objects appear at each of the numbers in
    /// <paramref name="showAtCount"/>, except 0.</summary>
    public void InitShow(string tag, IEnumerable<int> showAtCount, Func<bool>? showCondition = null)
    {
        if (initialised)
            return;
        initialised = true;
        this.tag = tag;
        this.showCondition = showCondition;
        if (IsShowed && showAfterFirstTime)
        {
            ShowObjectsAtStart();
            return;
        }
        this.showAtCount = [.. showAtCount];
        isShowed = new bool[this.showAtCount.Length];
        if (type == Type.Inter)
            AdvertisingAdapter.OnShowInterstitial += ShowPopup;
        else
            AdvertisingAdapter.OnShowRewarded += ShowPopup;
    }

    /// <summary>Called after each advertisement.</summary>
    public void ShowPopup()
    {
        if (SceneManager.Active.Name == SceneNames.Map || showCondition?.Invoke() == false)
        {
            Postpone();
            return;
        }
        int count = type == Type.Inter
            ? AdvertisingAdapter.ShowedInterstitialsSessionCount
            : AdvertisingAdapter.ShowedRewardsSessionCount;
        int i = 0;
        while (i < showAtCount.Length && (showAtCount[i] == 0 || showAtCount[i] != count || isShowed[i]))
            i++;
        if (i == showAtCount.Length)
            return;
        isShowed[i] = true;
        if (i != 0)
        {
            ForceShow();
            return;
        }
        // Other objects stay from now on, but a window may not open after all.
        if (UIObjects.Length == 0)
            NoteShown();
        ForceShow(NoteShown);
        OnShowed?.Invoke();
    }

    /// <summary>Shows the objects after one second, whatever the number of advertisements. Windows then wait for their
    /// turn. Nothing appears if the scene ends first. <paramref name="onShown"/> is called once the player has really
    /// seen them, so not if a window stays closed because he already has what it offers.</summary>
    public void ForceShow(Action? onShown = null)
    {
        if (UIObjects.Length == 0)
        {
            TickService.instance.DelayCall(SecondsBefore, ShowObjects);
            return;
        }
        Spotlight.Await(new Act(Rank.Offer)
        {
            delay = SecondsBefore, begin = ShowObjects, onSeen = onShown,
            isOn = () => Array.Exists(UIObjects, static window => window.IsShowed),
        });
    }

    public void Destroy()
    {
        AdvertisingAdapter.OnShowRewarded -= ShowPopup;
        AdvertisingAdapter.OnShowInterstitial -= ShowPopup;
    }

    void NoteShown() => SaveServicePrefs.SetInt(ShowedKey, 1);

    void Postpone()
    {
        for (int i = 0; i < showAtCount.Length; i++)
            if (showAtCount[i] != 0)
                showAtCount[i]++;
    }
}

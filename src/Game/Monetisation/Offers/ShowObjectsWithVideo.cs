using System;
using System.Collections.Generic;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface;
using Dunefall.Game.Remote.Ads;

namespace Dunefall.Game.Monetisation.Offers;

/// <summary>Shows its things after so many advertisements since the game was started.</summary>
public sealed class ShowObjectsWithVideo : ThingsToShow
{
    public enum Type
    {
        /// <summary>Those that come by themselves.</summary>
        Inter = 0,
        /// <summary>Those that the player asked for.</summary>
        Reward = 1,
    }

    string tag = "";
    int[] showAtCount = [];
    bool[] isShowed = [];
    bool inited;
    Func<bool>? showCondition;

    public Type type;

    /// <summary>For the first of the counts.</summary>
    public event Action? OnShowed;

    public bool IsShowed => SaveServicePrefs.ReadInt(ShowedKey) == 1;

    string ShowedKey => tag + "_showed";

    /// <summary>Once in a scene. A count of 0 never comes.</summary>
    public void InitShow(string tag, IEnumerable<int> showAtCount, Func<bool>? showCondition = null)
    {
        if (inited)
            return;
        inited = true;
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

    /// <summary>An advertisement was counted.</summary>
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
        ForceShow();
        isShowed[i] = true;
        if (i != 0)
            return;
        SaveServicePrefs.SetInt(ShowedKey, 1);
        OnShowed?.Invoke();
    }

    /// <summary>In a moment, whatever it waits for; a window in the next quiet one. Goes with its scene.</summary>
    public void ForceShow() => TickService.instance.DelayCall(1, () =>
    {
        if (UIObjects.Length == 0)
            ShowObjects();
        else
            QuietMoment.Await(ShowObjects);
    });

    public void Destroy()
    {
        AdvertisingAdapter.OnShowRewarded -= ShowPopup;
        AdvertisingAdapter.OnShowInterstitial -= ShowPopup;
    }

    void Postpone()
    {
        for (int i = 0; i < showAtCount.Length; i++)
            if (showAtCount[i] != 0)
                showAtCount[i]++;
    }
}

using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.Monetisation.Offers;

/// <summary>Shows its objects when the player has played for a certain time, but at most once a day. The time continues
/// in the next scene, and when the game is started again.</summary>
public sealed class ShowObjectWithDelay : ThingsToShow
{
    const int SecondsADay = 86_400;

    string tag = "";
    float timer;
    int count;

    public event Action? OnShowed;

    /// <summary>True if the objects have ever been shown, even in an earlier session.</summary>
    public bool IsShowed => count > 0;

    /// <summary>Starts the countdown of <paramref name="showDelay"/> seconds. Call this once in each scene.</summary>
    public void InitShow(string tag, float showDelay)
    {
        this.tag = tag;
        timer = SaveServicePrefs.GetFloat(tag + "_timer");
        count = SaveServicePrefs.ReadInt(tag + "_ShowCount");
        if (IsShowed && showAfterFirstTime)
        {
            ShowObjectsAtStart();
            return;
        }
        SaveServicePrefs.onSaveCallback += Save;
        string stamp = SaveServicePrefs.GetString(tag + "_TimeStamp");
        if (timer != 0 || stamp == "")
            Log.Message($"Start {tag} popup delay. The offer appears later.");
        else if (StringUtilities.SecondsPassedFromTimestamp(stamp) > SecondsADay)
            Log.Message($"Day passed. Start {tag} popup delay. The offer appears later.");
        else
            return;
        if (timer == 0)
            timer = showDelay;
        if (timer > 0)
            Tweening.Virtual(timer, 0, timer, left => timer = left).SetEase(Ease.Linear).OnComplete(ShowObjects);
    }

    public override void ShowObjects()
    {
        SaveServicePrefs.SetString(tag + "_TimeStamp", StringUtilities.GetTimestampString());
        SaveServicePrefs.SetInt(tag + "_ShowCount", ++count);
        base.ShowObjects();
        OnShowed?.Invoke();
    }

    /// <summary>Stops saving the remaining time. Call this at the end of the scene.</summary>
    public void Destroy() => SaveServicePrefs.onSaveCallback -= Save;

    void Save() => SaveServicePrefs.SetFloat(tag + "_timer", MathF.Ceiling(timer));
}

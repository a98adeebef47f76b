using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Places;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Expeditions.Travel;

/// <summary>A tune when the hero sets out from home, and one when he is back from a journey. It outlives scenes beside
/// the music.</summary>
public sealed class JourneyTunes : Component
{
    /// <summary>By then one can hear again what is played.</summary>
    const float SecondsToArrive = 2.2f;

    bool isOnTheWayHome;

    public required AudioSource settingOut;
    public required AudioSource homecoming;

    protected override void OnCreate()
    {
        UIExpedition.OnShow += SetOut;
        WayHome.OnLeave += Leave;
        SceneManager.Loaded += Arrive;
    }

    protected override void OnDestroy()
    {
        UIExpedition.OnShow -= SetOut;
        WayHome.OnLeave -= Leave;
        SceneManager.Loaded -= Arrive;
    }

    void SetOut()
    {
        if (SceneManager.Active.Name == SceneNames.Home)
            settingOut.Play();
    }

    void Leave() => isOnTheWayHome = true;

    /// <summary>The village's own music begins after it.</summary>
    void Arrive(Scene scene)
    {
        if (isOnTheWayHome && scene.Name == SceneNames.Home)
        {
            homecoming.PlayDelayed(SecondsToArrive);
            Get<LocationMusic>()?.MakeRoom(SecondsToArrive + homecoming.clip!.Length);
        }
        isOnTheWayHome = false;
    }
}

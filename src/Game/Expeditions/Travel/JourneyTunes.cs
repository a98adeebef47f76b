using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Places;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Expeditions.Travel;

/// <summary>Plays a tune when the hero sets out on a journey and another when he comes home. Like the music, the
/// component outlives scenes.</summary>
public sealed class JourneyTunes : Component
{
    /// <summary>Seconds after the scene begins until sounds can be heard.</summary>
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

    /// <summary>Plays the tune of the homecoming. The village's own music begins after it.</summary>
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

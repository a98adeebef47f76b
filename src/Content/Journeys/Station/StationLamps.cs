/*
 * Turns the station's lamps off and on through the light object inside each lamp, while the lamp
 * itself stays in place. PutOut acts at once, and both LightUp methods end in GoOn, one through a
 * staggered schedule and one directly. Whether a lamp is dark is read from the active state of its
 * light.
 */
using System.Linq;
using Dunefall.Content.Quests;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Levels;

namespace Dunefall.Content.Journeys.Station;

/// <summary>Switches the lamps of the station off, and on again one after another.</summary>
static class StationLamps
{
    const float SecondsBetweenLamps = 0.3f;
    const float SecondsToGlow = 0.5f;
    const float SilentMetres = 60;

    public static void PutOut()
    {
        foreach (var light in Lights)
            light.SetActive(false);
    }

    /// <summary>Lights the dark lamps between two lines, given by their z in metres, from the north to the
    /// south.</summary>
    public static void LightUp(float south = float.MinValue, float north = float.MaxValue)
    {
        float delay = 0;
        // South is included and north is not, so of the bands -10 to 10 and 10 to 30 only the
        // second lights a lamp at z = 10.
        foreach (var light in Lights.Where(one => !one.ActiveSelf && one.transform.Position.Z >= south
            && one.transform.Position.Z < north).OrderByDescending(static one => one.transform.Position.Z))
        {
            Tweening.CallAfter(delay, () => GoOn(light), target: light);
            delay += SecondsBetweenLamps;
        }
    }

    /// <summary>
    /// Inactive objects are searched too, or dark lights would not be found again. Distinct keeps a
    /// light with several glows from coming up twice.
    /// </summary>
    static IEnumerable<SceneObject> Lights =>
        World.actualWorld!.GetAllInChildren<LampGlow>(includeInactive: true)
            .Select(static one => one.sceneObject.Parent)
            .OfType<SceneObject>().Where(static one => one.name == StationThings.Light).Distinct();

    public static void LightUp(SceneObject lamp) => GoOn(new Things(lamp)[StationThings.Light]);

    static void GoOn(SceneObject light)
    {
        var click = new AudioSource { spatialBlend = 0.6f, maxDistance = SilentMetres };
        // The click hangs on the parent because the light itself is still inactive here.
        light.Parent!.Add(new SceneObject("Click") { click });
        click.PlayOneShot(AudioClips.FindAll("lamp_on").PickOther());
        light.SetActive(true);
        light.transform.LocalScale = new Vector3(0.01f);
        light.transform.TweenScale(Vector3.One, SecondsToGlow).SetEase(Ease.OutBack);
    }
}

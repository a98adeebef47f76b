using Dunefall.Content.Scenery;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Spare.Player.Zones;

namespace Dunefall.Content.Playground;

/// <summary>A hen that sleeps under the sand until the hero digs her out.</summary>
static class BuriedHen
{
    const float SecondsUpset = 1.6f;

    public static SceneObject Compose(float x, float z)
    {
        var hen = Animal.SleepingHen(default, yaw: 200);
        var voice = new AudioSource();
        var place = new SandPlaneTrigger { radius = 0.4f };
        place.onTriggerExit += _ =>
        {
            voice.PlayOneShot(AudioClips.FindAll("hen").PickOther());
            hen.Get<Animator>()!.SetBool(Animal.Flies, true);
            hen.transform.TweenJump(hen.transform.Position, 0.7f, hops: 3, SecondsUpset)
                .OnComplete(() => hen.Get<Animator>()!.SetBool(Animal.Flies, false));
        };
        return new SceneObject("Buried Hen", at: new Vector3(x, 0.05f, z)) { hen, voice, place };
    }
}

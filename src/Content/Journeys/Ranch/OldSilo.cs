using Dunefall.Content.Items;
using Dunefall.Content.Mining;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Content.Journeys.Ranch;

/// <summary>An old silo full of corn that the hero can knock down. With each quarter of its health that it loses it
/// leans further. In the last one it falls by itself, while the camera looks, and planks are left.</summary>
static class OldSilo
{
    public const string Name = "Old Silo";

    const float LeanDegrees = 13;
    const float SecondsToLean = 1.6f;
    const int LeanSteps = 4;
    const float DomeRadius = 1.2f;

    public static SceneObject Standing(float x, float z)
    {
        var silo = Mineable.Silo.Standing("Ranch", 0, 0);
        var rest = Prop.Plain("silo_rest", 0, 0);
        var planks = new SceneObject("Planks");
        for (int i = 0; i < 3; i++)
            planks.Add(Find.Lying(Item.Plank, 2, new Vector3(1.5f * i - 1.7f, 0, 0.5f * i - 1.8f), $"Silo Plank {i}"));
        // The hoops lie on the ground, so only the dome stops the hero.
        var dome = Prop.Late(Prop.Post(0.57f, 0.35f, DomeRadius));
        rest.Add(planks, dome);
        rest.SetActive(false);
        dome.SetActive(false);
        var rain = new ParticleEffect
        {
            kind = new ParticleKind
            {
                Model = "i_corn", PerSecond = 14, Length = 2.4f, Life = 1.5f, Size = 0.8f,
                Radius = 1.2f, Outwards = 2.6f, Upwards = 4.5f, Gravity = 9,
            },
            playOnEnable = false,
        };
        var creak = new AudioSource { spatialBlend = 0.5f };
        var place = new SceneObject(Name, new Vector3(x, 0, z))
        {
            silo, rest, creak, new SceneObject("Corn", at: new Vector3(0, 4, 0)) { rain }
        };
        var health = silo.Get<ExtractableResource>()!;
        silo.Get<ResourceDrops>()!.jumpSettings =
            Resource.Hop with { Duration = 1.1f, JumpHeight = 5, DropRadiusRange = new Vector2(1.1f, 2.1f) };
        var fall = new Surprise(place, new Vector3(0, 0, -0.5f), 19, 2.5f);
        int leaning = 0;
        LeanFurther(0);
        health.onDamaged += _ => LeanFurther((int)((1 - health.GetHealthNormalized()) * LeanSteps));
        // A single blow of a mighty pickaxe may fell the silo before the camera has come.
        health.onFelledNotLoaded += _ =>
        {
            if (health.IsLockExtracion)
                rain.Play();
            else
                fall.Show(rain.Play);
        };
        health.onFelled += _ =>
        {
            rest.SetActive(true);
            MakeWay.For(dome.transform.Position, () => dome.SetActive(true), DomeRadius);
        };
        return place;

        void LeanFurther(int quarter)
        {
            if (quarter < leaning)
                return;
            leaning = quarter + 1;
            health.stepsParent.TweenLocalRotate(new Vector3(-0.4f, 0, 1) * LeanDegrees * leaning / LeanSteps,
                SecondsToLean)
                .SetEase(Ease.OutBounce);
            if (quarter > 0)
                creak.PlayOneShot(AudioClips.FindAll("silo_groans").PickOther());
            if (quarter != LeanSteps - 1)
                return;
            health.LockExtraction.Add(place);
            fall.Show(health.Crush);
        }
    }
}

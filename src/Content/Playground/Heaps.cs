using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Spare.Core.Contacts;
using Dunefall.Game.Spare.Player.Sand;

namespace Dunefall.Content.Playground;

/// <summary>Three heaps of sand, one of which hides a coin. Each time it is found, the coin is hidden again under a
/// random heap.</summary>
sealed class Heaps : Component
{
    const int Rings = 6;
    const float SecondsToAdmire = 0.7f;
    const float SecondsToNext = 3;
    const string Heap = "heap of sand";
    const string Spread = "heap that gave way";

    readonly List<SandPileAnimation> heaps = [];
    readonly List<SandPileAnimation> covered = [];
    readonly AudioSource source = new();
    readonly SceneObject coin = new("Coin") { new MeshView { model = "i_cap", isStatic = false } };

    public static SceneObject Compose(float x, float z)
    {
        SandForm.Make(Heap, Mound(radius: 0.62f, height: 0.62f));
        SandForm.Make(Spread, Mound(radius: 1.05f, height: 0.03f));
        var game = new Heaps();
        return new SceneObject("Heaps", at: new Vector3(x, 0, z))
        {
            game, game.source, game.One(-1.5f, 0), game.One(0, 0.5f), game.One(1.5f, 0)
        };
    }

    protected override void OnStart() => Begin();

    SceneObject One(float x, float z)
    {
        var look = new MeshView { model = Heap, isStatic = false };
        var shape = new BlendShapes { view = look, shapes = [Spread] };
        var dust = new ParticleEffect { kind = ParticleKind.SandClods, playOnEnable = false };
        SceneObject sand = new("Sand") { look, shape };
        SceneObject find = new("Find");
        var heap = new SandPileAnimation
        {
            view = find.transform, sand = sand, pile = shape, pileFX = dust, viewOffset = -0.8f, duration = 0.45f
        };
        heap.onStart += () =>
        {
            shape.ResetWeights();
            sand.transform.LocalScale = new Vector3(0.3f);
            sand.transform.TweenScale(1, 0.4f).SetEase(Ease.OutBack);
        };
        var near = new TriggerZoneHandler { filterType = FilterType.tag, tagName = "Player" };
        near.onZoneEnter += _ => Open(heap);
        heaps.Add(heap);
        return new SceneObject("Heap", at: new Vector3(x, 0, z), layer: Layers.Trigger)
        {
            heap,
            sand,
            find,
            dust,
            near,
            new CapsuleCollider { radius = 0.55f, height = 3, isTrigger = true },
        };
    }

    void Begin()
    {
        foreach (var heap in heaps)
            if (!covered.Contains(heap))
            {
                heap.Init();
                covered.Add(heap);
            }
        coin.transform.SetParent(heaps[GameRandom.Range(0, heaps.Count)].view, keepWorldPose: false);
        coin.transform.LocalScale = Vector3.One;
    }

    void Open(SandPileAnimation heap)
    {
        if (!covered.Remove(heap))
            return;
        heap.Play();
        source.PlayOneShot(AudioClips.FindAll("hit_sand").PickOther());
        if (coin.transform.Parent != heap.view)
            return;
        Tweening.CallAfter(SecondsToAdmire, Take, isUnscaled: false, target: this);
        Tweening.CallAfter(SecondsToNext, Begin, isUnscaled: false, target: this);
    }

    void Take()
    {
        source.PlayOneShot(AudioClips.FindAll("coin").PickOther());
        coin.transform.TweenScale(0, 0.25f).SetEase(Ease.InBack);
        User.GetData().AddMoneys(1, MoneyType.SoftCurrency, place: "heaps");
    }

    /// <summary>Returns the rings of a mound that is rounded at its top and at its foot.</summary>
    static (float, float)[] Mound(float radius, float height)
    {
        var rings = new (float, float)[Rings];
        for (int i = 0; i < Rings; i++)
            rings[i] = (radius * (i + 1) / Rings, height * (0.5f + 0.5f * MathF.Cos(MathF.PI * (i + 1) / Rings)));
        return rings;
    }
}

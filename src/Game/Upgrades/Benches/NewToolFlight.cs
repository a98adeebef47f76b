using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Sounds;
using Dunefall.Game.Upgrades.Buildings;

namespace Dunefall.Game.Upgrades.Benches;

/// <summary>What a bench has made flies from there into the hero's hand.</summary>
public sealed class NewToolFlight : Component
{
    const float Seconds = 0.9f;
    const float Rise = 2.2f;
    const float SizeOnTheWay = 1.9f;
    const float Turns = 540;

    static readonly Vector3 overTheBench = new(0, 1.2f, 0);

    public required CharacterEquipmentView hands;
    public required PlayerCheer cheer;

    /// <summary>The effect where it comes from.</summary>
    public required string glitter;

    protected override void OnStart()
    {
        foreach (var one in World.actualWorld?.AllBehaviours ?? [])
            if (one is UpgradeBenchEquipment bench)
                bench.onUpgrade += () => Fly(bench);
    }

    void Fly(UpgradeBenchEquipment bench)
    {
        if (hands.FindSlot(bench.Item.type)?.Instance is not { View: { } view } held
            || !ReferenceEquals(held.Data, bench.Item))
            return;
        var from = bench.transform.Position + overTheBench;
        DiNodeExternal.Get<FxService>()?.PlayPooled(from, glitter);
        var tool = view.transform;
        Tweening.KillOf(tool);
        Tweening.Virtual(0, 1, Seconds, share =>
        {
            var hand = tool.Parent!.Position;
            tool.Position = Vector3.Lerp(from, hand, Easing.Apply(Ease.InOutQuad, share))
                + new Vector3(0, Rise * 4 * share * (1 - share), 0);
            tool.LocalScale = new Vector3(float.Lerp(SizeOnTheWay, 1, share * share) * System.MathF.Min(1, share * 6));
            tool.LocalEulerAngles = new Vector3(0, Turns * (1 - share), 0);
        }, tool).SetEase(Ease.Linear).OnComplete(Catch);
    }

    void Catch()
    {
        UISounds.Instance?.PlayEquipSound();
        cheer.Cheer();
    }
}

/*
 * Subscribes at the start to each equipment bench of the world and answers its upgrade with Fly.
 * One tween from 0 to 1 drives the tool's position, size and turn together, and Catch then plays
 * the sound and the cheer.
 */
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Sounds;
using Dunefall.Game.Upgrades.Buildings;

namespace Dunefall.Game.Upgrades.Benches;

/// <summary>Lets a new tool fly from the workbench into the hero's hand.</summary>
public sealed class NewToolFlight : Component
{
    const float FlightSeconds = 0.9f;
    const float ArcMetres = 2.2f;
    const float LargestScale = 1.9f;
    const float TurnDegrees = 540;

    /// <summary>Start of the flight, in metres from the bench.</summary>
    static readonly Vector3 overTheBench = new(0, 1.2f, 0);

    public required CharacterEquipmentView hands;
    public required PlayerCheer cheer;

    /// <summary>Key of the effect that is shown where the flight starts.</summary>
    public required string glitter;

    protected override void OnStart()
    {
        foreach (var one in World.actualWorld?.AllBehaviours ?? [])
            if (one is UpgradeBenchEquipment bench)
                bench.onUpgrade += () => Fly(bench);
    }

    void Fly(UpgradeBenchEquipment bench)
    {
        // Flies only if the hero already holds the very item of this bench and it has a view;
        // otherwise the cheer is left out too.
        if (hands.FindSlot(bench.Item.type)?.Instance is not { View: { } view } held
            || !ReferenceEquals(held.Data, bench.Item))
            return;
        var from = bench.transform.Position + overTheBench;
        DiNodeExternal.Get<FxService>()?.PlayPooled(from, glitter);
        var tool = view.transform;
        Tweening.KillOf(tool);
        Tweening.Virtual(0, 1, FlightSeconds, share =>
        {
            var hand = tool.Parent!.Position;
            // The hand is read anew at each step, so the tool still lands in it if the hero moves.
            // The arc adds 0 at both ends and its full 2.2 metres at share 0.5.
            tool.Position = Vector3.Lerp(from, hand, Easing.Apply(Ease.InOutQuad, share))
                + new Vector3(0, ArcMetres * 4 * share * (1 - share), 0);
            // Grows from nothing during the first sixth of the flight, then shrinks to 1. At share
            // 0.5 the scale is 1.9 - 0.9 * 0.25 = 1.675.
            tool.LocalScale = new Vector3(float.Lerp(LargestScale, 1, share * share) * System.MathF.Min(1, share * 6));
            tool.LocalEulerAngles = new Vector3(0, TurnDegrees * (1 - share), 0);
        }, tool).SetEase(Ease.Linear).OnComplete(Catch);
    }

    void Catch()
    {
        UISounds.Instance?.PlayEquipSound();
        cheer.Cheer(showsTool: true);
    }
}

using Dunefall.Content.People;
using Dunefall.Engine.Animation;

namespace Dunefall.Content.Villagers;

/// <summary>The animations of the villagers. Each of them stands, walks and cheers in his own manner.</summary>
public static class VillagerAnimations
{
    /// <summary>Name of the parameter that is true while others push the villager aside.</summary>
    public const string IsPushed = "is_pushed";

    public static AnimatorController For(Manner manner) => new("people_clips")
    {
        parameters =
        [
            AnimatorParameter.Float("move_z"), AnimatorParameter.Bool("is_move"), AnimatorParameter.Bool(IsPushed),
            AnimatorParameter.Int("tool_id"),
        ],
        layers =
        [
            new AnimatorLayer("Body")
            {
                states =
                [
                    new("Movement", Gait(manner)),
                    Once("Eat", "eat_bowl"), Once("Drink", "drink"), Once("Wave", "wave"), Once("Cheer", manner.cheer),
                    Once("Freed", "freed"), Once("Thank", "thank"), Once("Wake", "wake"),
                    Long("Stroll", manner.walk), Long("Sit", "sit_bench"), Long("Eat at Table", "eat_bench"),
                    Long("Trapped", "trapped"), Long("Sulk", "sulk"), Long("Talk", "talk"),
                    Long("Gossip", "gossip"), Long("Listen", "listen"),
                    Long("Hammer", "work"), Long("Mine", "mine"), Long("Pump", "pump"),
                    Long("Stir", "stir"), Long("Sweep", "sweep"),
                    Long("Saw", "saw"), Long("Sharpen", "sharpen"), Long("Repair", "repair"),
                    Long("Harvest", "harvest"), Long("Offer", "offer"),
                    Long("Drum", "drum"), Long("Dance", "dance"),
                    Long("Look Out", "look_out"), Long("Whistle", "whistle"),
                ],
            },
            new AnimatorLayer("Arms", from: "spine") { states = [new("Empty Hands"), new("Carry", "carry")] },
            Leg("leg_l", manner), Leg("leg_r", manner),
        ],
    };

    static Motion Gait(Manner manner) => Motion.Gait("move_z", 4, manner.Stand, manner.walk, "run_villager");

    /// <summary>Lets a leg take steps while others push a villager aside who goes on with what he does.</summary>
    static AnimatorLayer Leg(string bone, Manner manner) => new(bone, from: bone)
    {
        states =
        [
            new("Own") { transitions = [new("Step", When.True(IsPushed))] },
            new("Step", Gait(manner)) { transitions = [new("Own", When.False(IsPushed))] },
        ],
    };

    static AnimatorTransition Leave => new("Movement", When.True("is_move")) { seconds = 0.15f };

    static AnimatorState Once(string name, string clip) =>
        new(name, clip) { transitions = [Leave, new("Movement") { exitTime = 0.95f }] };

    /// <summary>Returns an animation that repeats until another one is played, or until the villager walks
    /// on.</summary>
    static AnimatorState Long(string name, string clip) => new(name, clip) { transitions = [Leave] };
}

using Dunefall.Engine.Animation;
using Dunefall.Game.Player.View;

namespace Dunefall.Content.People;

/// <summary>The hero's animations, and when each of them plays.</summary>
public static class HeroAnimations
{
    /// <summary>Speed of the clip. It takes 0.8 seconds at normal speed, but a strike takes only 0.7 seconds.</summary>
    const float StrikeSpeed = 1.14f;

    /// <summary>Name of the parameter that is true while the hero holds the vacuum's nozzle into sand.</summary>
    public const string Digs = "dig";

    /// <summary>Name of the parameter for the hero's speed, in metres per second.</summary>
    public const string Pace = "pace";

    /// <summary>Name of the parameter that lets the hero cheer about a find, whatever he is doing. An event of the same
    /// name tells when he has finished.</summary>
    public const string Joy = "joy";

    public static readonly AnimatorController Controller = With(Motion.Gait(Pace, 1, "idle", "walk", "run", "sprint"));

    /// <summary>Returns the hero's animations with another gait, such as one for a hero who carries a drum.</summary>
    public static AnimatorController With(Motion gait) => new("people_clips")
    {
        parameters =
        [
            AnimatorParameter.Float("move_z"), AnimatorParameter.Float(Pace), AnimatorParameter.Bool("is_move"),
            AnimatorParameter.Int("tool_id"), AnimatorParameter.Bool("vacuum"), AnimatorParameter.Bool(Digs),
            AnimatorParameter.Bool("extract"), AnimatorParameter.Bool("switch"),
            AnimatorParameter.Bool("watering"), AnimatorParameter.Float("velocity"),
            AnimatorParameter.Int("movement type"), AnimatorParameter.Int("action_id"),
            AnimatorParameter.Float("monowheel slant"),
            AnimatorParameter.Trigger(Joy),
        ],
        layers =
        [
            new AnimatorLayer("Body")
            {
                transitions = [new(Joy, When.Triggered(Joy), When.NotEqual("movement type", 1))],
                states =
                [
                    new("Movement", gait) { transitions = [Strike, GetOn] },
                    new("Mount", "mount") { transitions = [GetOff, new("Ride") { exitTime = 0.95f }] },
                    new("Ride", Motion.Blend("monowheel slant", (-1, "ride_left"), (0, "ride"), (1, "ride_right")))
                    {
                        transitions = [GetOff]
                    },
                    new("Extract", "mine")
                    {
                        speed = StrikeSpeed,
                        transitions = [Leave, GetOn, new("Movement", When.False("extract")) { exitTime = 0.95f }]
                    },
                    Once("Extract Hand Stop", "mine_stop_short"),
                    Once("Extract Tool Stop", "mine_stop_long"),
                    Watering("Water"), Watering("watering tree"),
                    new("swimming", Motion.Blend("velocity", (0, "float"), (1, "swim"))),
                    Idle("Wave", "wave"), Idle("Stretch", "wake"),
                    Once("Cheer", "cheer"),
                    Rejoice(then: "Movement"),
                    Once("kick", "kick"), Once("Sweep", "sweep"), new("Faint", "faint"),
                    Work("Pump", "pump"), Work("Stir", "stir"), Work("Burn", "burn"), Work("Put Out", "extinguish"),
                    Work("Dance", "dance"), Work("Look Out", "binoculars"),
                ],
            },
            new AnimatorLayer("Arms", from: "spine")
            {
                // A rider cheers in the saddle.
                transitions = [new(Joy, When.Triggered(Joy), When.Equal("movement type", 1))],
                states =
                [
                    new("none") { transitions = [new("hold", When.True("vacuum"))] },
                    new("hold", "vacuum") { speed = 0, transitions = [PutAway, new("vacuum", When.True(Digs))] },
                    new("vacuum", "vacuum")
                    {
                        transitions = [PutAway, new("hold", When.False(Digs)) { seconds = 0.3f }]
                    },
                    new("drop-cubes", "throw"), Rejoice(then: "none"),
                ],
            },
        ],
    };

    static AnimatorTransition PutAway => new("none", When.False("vacuum"));
    static AnimatorTransition Strike => new("Extract", When.True("extract"));

    /// <summary>Ends an animation early when the hero walks on.</summary>
    static AnimatorTransition Leave => new("Movement", When.True("is_move")) { seconds = 0.1f };

    static AnimatorTransition GetOn => new("Mount", When.Equal("movement type", 1));
    static AnimatorTransition GetOff => new("Movement", When.NotEqual("movement type", 1)) { seconds = 0.2f };

    /// <summary>Returns an animation that repeats until the place where the hero works ends it, or until he walks
    /// on.</summary>
    static AnimatorState Work(string name, string clip) => new(name, clip) { transitions = [Leave] };

    /// <summary>Returns the hero's joy about a find. The state <paramref name="then"/> follows it.</summary>
    static AnimatorState Rejoice(string then) => new(Joy, "cheer")
    {
        transitions = [new(then) { exitTime = 0.95f }], behaviours = [new OnAnimationEndEvent { eventName = Joy }]
    };

    static AnimatorState Watering(string name) =>
        new(name, "water") { transitions = [new("Movement", When.False("watering")) { seconds = 0.3f }] };

    /// <summary>Returns an animation for a hero who has nothing to do. It ends early when he walks on, strikes
    /// something or gets on a monowheel.</summary>
    static AnimatorState Idle(string name, string clip) =>
        new(name, clip) { transitions = [Leave, Strike, GetOn, new("Movement") { exitTime = 0.95f }] };

    static AnimatorState Once(string name, string clip) =>
        new(name, clip) { transitions = [Leave, new("Movement") { exitTime = 0.95f }] };
}

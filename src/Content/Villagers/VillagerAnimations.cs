using Dunefall.Engine.Animation;

namespace Dunefall.Content.Villagers;

/// How villagers stand, walk and spend their day.
public static class VillagerAnimations
{
    public static readonly AnimatorController Controller = new("people_clips")
    {
        parameters = [AnimatorParameter.Float("move_z"), AnimatorParameter.Bool("is_move"), AnimatorParameter.Int("tool_id")],
        layers =
        [
            new AnimatorLayer("Body")
            {
                states =
                [
                    new("Movement", Motion.Gait("move_z", 4, "idle_villager", "walk_villager", "run")),
                    Once("Eat", "eat"), Once("Drink", "drink"), Once("Wave", "wave"), Once("Cheer", "cheer"),
                    Long("Call", "wave"), Long("Talk", "talk"), Long("Sit", "sit"), Long("Sleep", "sleep"), Long("Work", "work"), Long("Pump", "pump"),
                    Long("Stir", "stir"), Long("Drum", "drum"), Long("Harvest", "mine"),
                ],
            },
        ],
    };

    static AnimatorTransition Leave => new("Movement", When.True("is_move")) { seconds = 0.15f };

    static AnimatorState Once(string name, string clip) => new(name, clip) { transitions = [Leave, new("Movement") { exitTime = 0.95f }] };

    /// Until he is told otherwise, or walks on.
    static AnimatorState Long(string name, string clip) => new(name, clip) { transitions = [Leave] };
}

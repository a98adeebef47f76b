using Dunefall.Engine.Animation;

namespace Dunefall.Content.People;

/// How the hero stands, walks and works.
public static class HeroAnimations
{
    public static readonly AnimatorController Controller = new("people_clips")
    {
        parameters = [AnimatorParameter.Float("move_z"), AnimatorParameter.Bool("is_move"), AnimatorParameter.Int("tool_id"), AnimatorParameter.Bool("vacuum")],
        layers =
        [
            new AnimatorLayer("Body") { states = [new AnimatorState("Move", Motion.Gait("move_z", 5, "idle", "walk", "run"))] },
        ],
    };
}

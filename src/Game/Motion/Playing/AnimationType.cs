namespace Dunefall.Game.Motion.Playing;

/// <summary>How an animation is begun: by a parameter of the controller, by its state's name, or as a clip beside the
/// controller.</summary>
public enum AnimationType { AnimatorBool, AnimatorInteger, AnimatorTrigger, AnimatorStatePlay, Playables }

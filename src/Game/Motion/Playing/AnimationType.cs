namespace Dunefall.Game.Motion.Playing;

/// <summary>How an animation is started: by a parameter of the animator's controller, by the name of a state, or as a
/// clip that plays without the controller.</summary>
public enum AnimationType { AnimatorBool, AnimatorInteger, AnimatorTrigger, AnimatorStatePlay, Playables }

using Dunefall.Game.Villagers.Feelings;

namespace Dunefall.Game.Quests.Actions;

public sealed class SetNpcEmotion : GameAction
{
    SceneObject owner = null!;

    public required Emotions npcEmotions;
    public EmotionType emotionType;

    /// <summary>Real seconds between the end of the step and the emotion.</summary>
    public float delay;

    public override void OnStartAction(SceneObject owner) => this.owner = owner;
    public override void FireAction() => After(delay, owner, () => npcEmotions.SetEmotion(emotionType));
}

using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Needs;

public sealed class PlayEmotion(VillagerMind me, EmotionType emotion, string label = "", float resetDelay = 0)
    : TreeTask
{
    protected override void Begin()
    {
        me.Emotions.SetEmotion(emotion, label, resetDelay);
        Succeed();
    }
}

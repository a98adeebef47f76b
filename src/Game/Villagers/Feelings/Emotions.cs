using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Villagers.Feelings;

/// <summary>The current feeling or need of a villager.</summary>
public sealed class Emotions : Component
{
    public readonly record struct EmotionData(EmotionType Type, string Label);

    public event Action<EmotionData>? OnEmotionChanged;

    public EmotionType Emotion { get; private set; }

    /// <summary>Changes the villager's emotion. If <paramref name="reset"/> isn't 0, it ends after that many
    /// seconds.</summary>
    public void SetEmotion(EmotionType emotion, string label = "", float reset = 0)
    {
        if (emotion == Emotion)
            return;
        StopAllRoutines();
        Emotion = emotion;
        OnEmotionChanged?.Invoke(new EmotionData(emotion, label));
        if (reset > 0)
            this.DelayCall(reset, () => SetEmotion(EmotionType.None));
    }
}

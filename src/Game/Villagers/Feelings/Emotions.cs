using System;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Villagers.Feelings;

/// <summary>What a villager feels or needs right now.</summary>
public sealed class Emotions : Component
{
    public readonly record struct EmotionData(EmotionType Type, string Label);

    public event Action<EmotionData>? OnEmotionChanged;

    public EmotionType Emotion { get; private set; }

    /// <summary>For that many seconds, or until another one.</summary>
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

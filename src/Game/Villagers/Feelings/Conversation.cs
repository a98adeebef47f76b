using System;
using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Villagers.Feelings;

/// <summary>People who talk with each other: each says his line when the one before it is over.</summary>
public sealed class Conversation : Component
{
    Action<bool>? onEnd;

    /// <summary>Who speaks, and the key of what he says.</summary>
    public required (Speech Speaker, string Key)[] lines;

    public bool IsRunning => onEnd is not null;

    /// <summary>The callback learns whether everything was said.</summary>
    public void StartDialogue(Action<bool> onEnd)
    {
        Interrupt();
        this.onEnd = onEnd;
        StartRoutine(Talk());
    }

    protected override void OnDisable() => Interrupt();

    IEnumerator<Wait> Talk()
    {
        foreach (var (speaker, key) in lines)
        {
            speaker.Say(key);
            while (speaker.IsTalking)
                yield return Wait.Frame;
        }
        End(isComplete: true);
    }

    void Interrupt()
    {
        StopAllRoutines();
        End(isComplete: false);
    }

    void End(bool isComplete)
    {
        var callback = onEnd;
        onEnd = null;
        callback?.Invoke(isComplete);
    }
}

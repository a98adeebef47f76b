using System;
using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Villagers.Feelings;

/// People who talk with each other: each says his line when the one before it is over.
public sealed class Conversation : Component
{
    Action<bool>? onEnd;

    /// Who speaks, and the key of what he says.
    public required (Speech Speaker, string Key)[] lines;

    public bool IsRunning => onEnd is not null;

    /// The callback learns whether everything was said.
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

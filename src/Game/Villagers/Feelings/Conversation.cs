using Dunefall.Engine.Running;

namespace Dunefall.Game.Villagers.Feelings;

/// <summary>A conversation between several people. Each of them speaks when the line before his own is over.</summary>
public sealed class Conversation : Component
{
    Action<bool>? onEnd;

    /// <summary>The lines in their order, each with its speaker and the key of its text.</summary>
    public required (Speech Speaker, string Key)[] lines;

    public bool IsRunning => onEnd is not null;

    /// <summary>Starts the conversation. The callback gets true if everything was said, or false if it was
    /// interrupted.</summary>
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

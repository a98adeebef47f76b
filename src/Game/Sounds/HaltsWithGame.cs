using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Sounds;

/// <summary>Halts a piece of music while the game is paused, so that the music stays with the scene that it
/// accompanies.</summary>
public sealed class HaltsWithGame : Component
{
    bool hasHalted;

    public required AudioSource music;

    protected override void OnEnable()
    {
        User.GetSession().onGamePaused += Halt;
        User.GetSession().onGameResume += GoOn;
    }

    protected override void OnDisable()
    {
        User.GetSession().onGamePaused -= Halt;
        User.GetSession().onGameResume -= GoOn;
    }

    void Halt()
    {
        hasHalted = music.isPlaying;
        music.Pause();
    }

    void GoOn()
    {
        if (hasHalted)
            music.Play();
        hasHalted = false;
    }
}

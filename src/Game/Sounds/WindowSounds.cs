namespace Dunefall.Game.Sounds;

/// <summary>A window that covers the game is heard when it opens and closes; in between the world sounds as from next
/// door.</summary>
public static class WindowSounds
{
    public static void Open()
    {
        UISounds.Instance?.PlayOpenSound();
        AudioManager.Instance?.SetMusicFilter();
        AudioManager.Instance?.SetSFXLowVolume();
    }

    public static void Close()
    {
        UISounds.Instance?.PlayCloseSound();
        AudioManager.Instance?.SetDefaultMusicFilter();
        if (AudioHandler.soundsOn)
            AudioManager.Instance?.SetDefaultSFXVolume();
    }
}

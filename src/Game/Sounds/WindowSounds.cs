namespace Dunefall.Game.Sounds;

/// <summary>Plays a sound when a window that covers the game opens or closes, and muffles the world in the
/// meantime.</summary>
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

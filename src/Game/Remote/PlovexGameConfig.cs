namespace Dunefall.Game.Remote;

/// Settings of the game that can be changed from afar.
public sealed class PlovexGameConfig
{
    /// 1 switches all purchases off.
    public int disable_IAP;

    /// Which of the base camera presets the game begins with.
    public int camera_preset;

    /// In seconds.
    public int rateus_show_popup_delay = 150;
}

namespace Dunefall.Engine.Sound;

/// <summary>The mixer group that a source belongs to. Each group has a volume of its own, and
/// all of them end in the master.</summary>
public enum AudioGroup
{
    Master,
    Music,
    Sfx,
    Ui,
    Ambient,
}

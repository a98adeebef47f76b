namespace Dunefall.Engine.Sound;

/// <summary>Where a source's sound goes before everything meets in the master.</summary>
public enum AudioGroup
{
    Master,
    Music,
    Sfx,
    Ui,
    Ambient,
}

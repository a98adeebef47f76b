namespace Dunefall.Engine.Sound;

/// Where a source's sound goes before everything meets in the master.
public enum AudioGroup
{
    Master,
    Music,
    Sfx,
    Ui,
    Ambient,
}

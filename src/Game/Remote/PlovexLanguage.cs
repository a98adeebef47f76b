namespace Dunefall.Game.Remote;

/// <summary>The languages of the game. Saves contain their names and numbers, so neither may change.</summary>
public enum PlovexLanguage
{
    Chinese = 6,
    English = 10,
    Estonian = 11,
    French = 14,
    German = 15,
    Italian = 21,
    Japanese = 22,
    Korean = 23,
    Portuguese = 28,
    Russian = 30,
    Spanish = 34,
    Ukrainian = 38,
}

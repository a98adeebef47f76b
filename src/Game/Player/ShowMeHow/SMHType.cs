namespace Dunefall.Game.Player.ShowMeHow;

/// The trades of villagers for which the player is shown how to find one.
public enum SMHType
{
    None = 0,
    Farmer = 1,
    Plumber = 2,
}

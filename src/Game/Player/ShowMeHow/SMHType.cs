namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>The trades of villagers for which the player is shown how to find one.</summary>
public enum SMHType
{
    None = 0,
    Farmer = 1,
    Plumber = 2,
}

namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>Trades of villagers that the player can be shown ("SMH" means "show me how").</summary>
public enum SMHType
{
    None = 0,
    Farmer = 1,
    Plumber = 2,
}

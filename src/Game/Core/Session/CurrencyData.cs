using Dunefall.Engine.Assets;
using Dunefall.Engine.Interface;

namespace Dunefall.Game.Core.Session;

/// <summary>A kind of money. Its name is its key in the save.</summary>
public sealed class CurrencyData : ConfigurationAsset
{
    public MoneyType type;
    public Sprite? icon;
    public Sprite? disabledIcon;
    public string description = "";
}

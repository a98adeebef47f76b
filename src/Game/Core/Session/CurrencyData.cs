using Dunefall.Engine.Assets;
using Dunefall.Engine.Interface;

namespace Dunefall.Game.Core.Session;

/// A kind of money. Its name is its key in the save.
public sealed class CurrencyData : ConfigurationAsset
{
    public MoneyType type;
    public Sprite? icon;
    public Sprite? disabledIcon;
    public string description = "";
}

using Dunefall.Engine.Assets;
using Dunefall.Engine.Interface;

namespace Dunefall.Game.Core.Session;

/// <summary>A kind of money. The name of this asset is part of its key in the save, so it never changes.</summary>
public sealed class CurrencyData : ConfigurationAsset
{
    public MoneyType type;
    public Sprite? icon;
    public Sprite? disabledIcon;
    public string description = "";
}

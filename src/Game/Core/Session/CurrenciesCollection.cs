using Dunefall.Engine.Assets;

namespace Dunefall.Game.Core.Session;

/// <summary>All kinds of money, in the order in which the wallet lists them.</summary>
public sealed class CurrenciesCollection : ConfigurationAsset
{
    public List<CurrencyData> currencies = [];
}

using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Upgrades.Craftables;

namespace Dunefall.Game.Production.Trade;

/// <summary>A market stall for passers-by. Each of them buys a few pieces and pays coin by coin. The stall also sells
/// while the game is closed.</summary>
public sealed class ShopBase : Component, ISaveable
{
    public sealed class CrafterSaveData
    {
        public string timestamp = "";
    }

    const int SellerCapacity = 4;
    const float FlightSeconds = 0.9f;
    const float SecondsBetweenCoins = 0.2f;
    const float SecondsToThank = 0.5f;

    readonly List<ResourcesCargo> inputs = [];
    int tradeCount = 1;
    float timer;

    public required Seller seller;

    /// <summary>Piles of goods. Each sale takes the same number of pieces from each pile.</summary>
    public required ResourcesCargo[] inputCargos;
    public required ResourcesCargo outputCargo;
    public PlaceableItem? placeableItem;
    public required CustomersShopQueue shopQueue;

    /// <summary>Seconds that a sale takes.</summary>
    public float sellTime = 4;

    /// <summary>Lets the stall sell while the game is closed.</summary>
    public bool idleTrading = true;

    /// <summary>Number of pieces that are sold per second while the game is closed.</summary>
    public float idleTradesPerSecond = 0.025f;

    /// <summary>Smallest number of pieces that a buyer takes.</summary>
    public int inputRangeMin = 1;

    /// <summary>Largest number of pieces that a buyer takes.</summary>
    public int inputRangeMax = 1;

    /// <summary>Price of a piece, in coins.</summary>
    public int price = 1;

    /// <summary>Coins for each piece that is sold while the game is closed. If null, the <see cref="price"/>.</summary>
    public int? outputCount;

    /// <summary>Lets buyers visibly carry away what they have bought.</summary>
    public bool useBuyAnimation;

    /// <summary>Raised when the buyer has paid the last coin.</summary>
    public event Action? onTradeIsFinished;

    public float SellTime => sellTime;
    public bool UseBuyAnimation => useBuyAnimation;
    public CustomersShopQueue ShopQueue => shopQueue;
    public bool IsSelling { get; private set; }
    public Sprite? SpriteBuyResource => outputCargo.cargoResourceType?.icon;

    /// <summary>The goods that people come to buy.</summary>
    public CommonItem Goods => inputCargos[0].cargoResourceType!;
    public Vector3 SellerPosition => seller.transform.Position;
    public bool IsOpenForSale => seller is { ReadyToSell: true, sceneObject.IsActive: true };
    public bool IsFree => IsOpenForSale && !IsSelling;
    public bool IsOpened => placeableItem is null or { IsPlaced: true };

    protected override void OnCreate()
    {
        inputs.AddRange(inputCargos);
        seller.ConnectToShop(this, inputs, SellerCapacity);
        if (IsOpened)
            Open();
        else
        {
            SetPiles(false);
            placeableItem!.onItemPlaced += Open;
        }
    }

    protected override void Update()
    {
        if (!IsSelling || (timer += GameTime.deltaTime) < sellTime)
            return;
        IsSelling = false;
        timer = 0;
        ApplyTrade();
    }

    public object? Save() => IsOpened ? new CrafterSaveData { timestamp = StringUtilities.GetTimestampString() } : null;

    public bool IsEmpty() => inputs.Exists(static pile => pile.count == 0);
    public bool IsFullOfCash() => !outputCargo.CanAddSlots(price);

    /// <summary>Returns the pile that stops the next sale, because it is empty or full. Null if nothing stops
    /// it.</summary>
    public ResourcesCargo? FindObstacle()
    {
        foreach (var pile in inputs)
            if (Sale.FindObstacle(pile, 1, outputCargo, price) is { } obstacle)
                return obstacle;
        return null;
    }

    public void StartTrade()
    {
        IsSelling = true;
        tradeCount = Math.Min(GameRandom.Range(inputRangeMin, inputRangeMax + 1),
            outputCargo.GetFreeSlotsCount() / price);
        foreach (var pile in inputs)
            tradeCount = Math.Min(tradeCount, pile.count);
    }

    void ApplyTrade()
    {
        for (int i = 0; i < tradeCount; i++)
            foreach (var pile in inputs)
                pile.RemoveResourceAndTween(pile.cargoResourceType!, shopQueue.GetPointInArray(0).Position,
                    destroy: true);
        int coins = tradeCount * price;
        outputCargo.AddResourcesAndTween(outputCargo.cargoResourceType!, coins, shopQueue.GetPointInArray(0).Position,
            FlightSeconds, SecondsBetweenCoins);
        this.DelayCall(coins * SecondsBetweenCoins + SecondsToThank, () => onTradeIsFinished?.Invoke());
    }

    /// <summary>Opens the stall as soon as it is built. In a saved game, this can happen after everything else has been
    /// loaded.</summary>
    void Open()
    {
        SetPiles(true);
        if (!idleTrading || inputs.Count != 1 || !this.LoadData(out CrafterSaveData? save))
            return;
        foreach (var pile in (ReadOnlySpan<ResourcesCargo>)[inputs[0], outputCargo])
            if (!pile.IsLoaded)
                pile.OnLoad += () => TradeOn(save);
        TradeOn(save);
    }

    /// <summary>Sells what would have been sold while the game was closed, as soon as both piles have been restored
    /// from the save.</summary>
    void TradeOn(CrafterSaveData save)
    {
        if (!idleTrading || !inputs[0].IsLoaded || !outputCargo.IsLoaded)
            return;
        idleTrading = false;
        int coins = outputCount ?? price;
        float wanted = StringUtilities.SecondsPassedFromTimestamp(save.timestamp) * idleTradesPerSecond;
        int sold =
            (int)MathF.Round(MathF.Min(wanted, Math.Min(inputs[0].count, outputCargo.GetFreeSlotsCount() / coins)));
        if (sold <= 0)
            return;
        inputs[0].RemoveResource(sold, destroy: true);
        outputCargo.GenerateResources(outputCargo.cargoResourceType!, sold * coins);
    }

    void SetPiles(bool isOpen)
    {
        foreach (var pile in inputs)
            pile.sceneObject.SetActive(isOpen);
        outputCargo.sceneObject.SetActive(isOpen);
    }
}

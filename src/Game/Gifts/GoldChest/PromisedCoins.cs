using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Gifts.GoldChest;

/// <summary>Remembers coins that the player has earned, but that a gold chest hasn't thrown out yet. If the player
/// leaves before that, he gets them when he comes back.</summary>
public sealed class PromisedCoins : Component
{
    const string SaveKey = "gold_chest_coins";
    const float SecondsToCount = 0.5f;

    protected override void OnStart()
    {
        int left = SaveServicePrefs.ReadInt(SaveKey);
        if (left <= 0)
            return;
        SaveServicePrefs.SetInt(SaveKey, 0);
        User.GetData().AddMoneys(left, MoneyType.SoftCurrency, animateTime: SecondsToCount, place: "gold_chest");
    }

    public void Add(int coins) => SaveServicePrefs.SetInt(SaveKey, SaveServicePrefs.ReadInt(SaveKey) + coins);

    public void Take(int coins) => Add(-coins);
}

using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Gifts.GoldChest;

/// <summary>The coins that a gold chest hasn't thrown out yet although they are paid. Whoever is gone before that has
/// them when he is back.</summary>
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

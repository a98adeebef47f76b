using Dunefall.Game.Gifts.GoldChest;
using Dunefall.Game.Remote.Tables;
using Xunit;

namespace Dunefall.Game.Tests.Gifts;

public sealed class GoldChestConfigTests
{
    static GoldChestConfig Chest() =>
        new()
        {
            name = "Chest", LevelsData = [new(60), new(90)], Cooldown = 10,
            SpawnCooldown = 20, ShowPopupRadius = 3, ShowChestRadius = 9
        };

    [Fact]
    public void A_table_changes_the_gold_chest_and_keeps_its_coins_if_it_contains_none()
    {
        var tuned = Chest();
        var given = Chest();
        given.Enabled = false;
        given.LevelsData = [new(30), new(60), new(300)];
        given.Cooldown = 7;
        tuned.Import(given.Export());
        Assert.Equal((false, 7, 20, 3, 9),
            (tuned.Enabled, tuned.Cooldown, tuned.SpawnCooldown, tuned.ShowPopupRadius, tuned.ShowChestRadius));
        Assert.Equal(given.LevelsData, tuned.LevelsData);

        tuned.Import(new TableData.Row("Chest", ("Enabled", true)));
        Assert.True(tuned.Enabled);
        Assert.Equal(3, tuned.LevelsData.Length);
    }
}

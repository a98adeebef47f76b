using Dunefall.Content.Items;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Production;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Village.Tests.Hero;

/// <summary>Tests that a slow machine, and one that stutters, plays the same game.</summary>
public sealed class PaceTests : InStory
{
    /// <summary>Frames a second. On the machine that stutters, each twentieth frame takes a tenth of a
    /// second.</summary>
    public static TheoryData<int, bool> Machines => new()
    {
        { 60, false }, { 12, false }, { 144, false }, { 60, true },
    };

    [Theory]
    [MemberData(nameof(Machines))]
    public void Work_that_is_done_piece_by_piece_goes_as_fast_at_any_frame_rate(int framesPerSecond, bool stutters)
    {
        Begin("tree_3");
        Go(new Vector3(-9, 0, -27));
        BeRich();
        Bag.Add(Item.Sand, 200);
        int had = player.Has(Item.Sand);
        player.Hero.Get<Rigidbody>()!.Position = new Vector3(-9.8f, 0, -19.2f);
        stage.RunUntil(() => player.Has(Item.Sand) < had);
        Pass(3);
        Assert.InRange(had - player.Has(Item.Sand), 31, 34);

        int made = 0;
        Find("Sieve").GetInChildren<ResourcesFactory>()!.onResourceCrafted += () => made++;
        Pass(10);
        Assert.InRange(made, 29, 31);

        var panel = Panel("Tree of Life");
        panel.Buy();
        double begin = GameTime.time;
        while (panel.Get<PanelPayment>()!.IsRunning)
            Pass(0.01);
        Assert.InRange(GameTime.time - begin, 1.9, 2.1);

        void Pass(double seconds) => this.Pass(seconds, framesPerSecond, stutters);
    }

    [Fact]
    public void A_sign_tells_the_hero_as_soon_on_a_slow_machine_what_a_place_waits_for()
    {
        Start();
        var rubble = Find("Mira").Get<VillagerMind>()!.targetResource[0].transform.Position;
        player.Hero.Get<Rigidbody>()!.Position = rubble - 1.5f * Vector3.UnitZ;
        Pass(0.85, framesPerSecond: 12);
        Assert.NotEmpty(SceneManager.FindAll<TextIconPopup>());
    }

    void Pass(double seconds, int framesPerSecond, bool stutters = false)
    {
        double end = GameTime.time + seconds;
        for (int i = 1; GameTime.time < end; i++)
        {
            stage.Clock.framesPerSecond = stutters && i % 20 == 0 ? 10 : framesPerSecond;
            stage.Frames();
        }
    }
}

using System;
using System.Diagnostics;
using System.IO;
using System.Linq;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Quests.Panel;
using Dunefall.Testing;
using Xunit;

namespace Dunefall.Content.Tests.Playthrough;

/// The whole story, from an empty save to the last card.
public sealed class PlaythroughTests : IDisposable
{
    readonly Stage stage = new();
    readonly string folder = Directory.CreateTempSubdirectory("dunefall").FullName;
    readonly Diary diary = new();

    public PlaythroughTests() => Begin();

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_stranger_reaches_the_last_card()
    {
        var real = Stopwatch.StartNew();
        Sit(static now => now == "cabin");
        TestContext.Current.TestOutputHelper!.WriteLine($"{diary}played in {real.Elapsed.TotalSeconds:0.0} s");
        Assert.Empty(diary.TooLong);
        SeeLastCard();
    }

    /// The game is closed one time and killed the next.
    [Theory]
    [InlineData(true), InlineData(false)]
    public void So_does_one_who_is_called_away_at_every_bad_moment(bool isClosed)
    {
        foreach (var (step, what, hasCome) in Moment.All)
        {
            Sit(now => now == step && hasCome());
            Assert.True(hasCome(), $"it never happens that {what}");
            var belongings = Belongings;
            if (isClosed)
                Application.End();
            ProcessState.Reset();
            Begin();
            if (isClosed)
                Assert.Equal((what, belongings), (what, Belongings));
            isClosed = !isClosed;
        }
        Sit(static now => now == "field_gate");
        Assert.True(stage.Problems.Count == 0, string.Join("\n", stage.Problems.Distinct()));
    }

    /// What he carries, and what he has won and not picked up yet.
    static string Belongings => string.Join(", ", DiNodeExternal.Get<CharacterInventory>()!.Collection.GetSlots()
        .Select(static slot => (slot.element.name, slot.amount))
        .Concat(SceneManager.FindAll<PickUpResource>().Where(static one => one.IsLoot).Select(static one => (one.resourceType.name, one.resourceAmount)))
        .GroupBy(static one => one.name, static one => one.Item2)
        .Select(static kind => $"{kind.Sum()} {kind.Key}")
        .Order());

    void Begin()
    {
        Launch.Begin(folder);
        stage.Frames(2);
    }

    void Sit(Func<string, bool> isCalledAway)
    {
        try
        {
            new Stranger(new Session(stage, diary, isCalledAway)).Play();
        }
        catch (OperationCanceledException)
        {
        }
    }

    void SeeLastCard()
    {
        stage.Run(2);
        Assert.Equal("Build Wren’s farm cabin", UIManager.GetModule<UIQuestInfo>()!.InfoText.text);
        Assert.True(stage.Problems.Count == 0, string.Join("\n", stage.Problems.Distinct()));
    }
}

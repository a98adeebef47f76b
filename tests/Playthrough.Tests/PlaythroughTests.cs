using System.Diagnostics;
using Dunefall.Game.Interface;
using Dunefall.Game.Quests.Panel;
using Xunit;

namespace Dunefall.Content.Tests;

/// <summary>The whole story, from an empty save to the last word.</summary>
public sealed class PlaythroughTests : InPlay
{
    [Fact]
    public void A_stranger_plays_from_the_gate_to_the_blooming_tree_and_on_until_the_whole_village_thanks_him()
    {
        var real = Stopwatch.StartNew();
        Sit(static now => now == "free");
        Tell("The story");
        string complaints = string.Join("; ", diary.Complaints);
        SeeCard("Look after your village");
        diary = new Diary();
        Sit(static _ => false);
        Tell("All that is left to build");
        SeeCard("Stay as long as you like");
        Assert.True(complaints == "", complaints);

        void Tell(string what) => TestContext.Current.TestOutputHelper!.WriteLine(
            $"{what}, after {real.Elapsed.TotalSeconds:0.0} s:\n{diary}");
    }

    void SeeCard(string text)
    {
        stage.RunUntil(() => UIManager.GetModule<UIQuestInfo>()!.InfoText.text == text, seconds: 10);
        Assert.Equal("", Session.Problems(stage));
    }
}

using System;
using System.Diagnostics;
using System.IO;
using Dunefall.Game.Core.UI;
using Dunefall.Game.Quests.Panel;
using Dunefall.Testing;
using Xunit;

namespace Dunefall.Content.Tests.Playthrough;

/// The first ten minutes, from an empty save to the last card.
public sealed class PlaythroughTests(ITestOutputHelper output) : IDisposable
{
    readonly Stage stage = new();
    readonly string folder = Directory.CreateTempSubdirectory("dunefall").FullName;
    readonly Diary diary = new();

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_stranger_reaches_the_last_card_in_ten_minutes()
    {
        var real = Stopwatch.StartNew();
        Play(static _ => { });
        output.WriteLine($"{diary}{real.Elapsed.TotalSeconds:0.0} s");
        Assert.Empty(diary.TooLong);
    }

    void Play(Action<string> watch)
    {
        Launch.Begin(folder);
        stage.Frames();
        new Stranger(new Session(stage, diary, watch)).Play();
        stage.Run(2);
        Assert.Equal("The village is waking up. More soon.", UIManager.GetModule<UIQuestInfo>()!.InfoText.text);
        Assert.Empty(stage.Problems);
    }
}

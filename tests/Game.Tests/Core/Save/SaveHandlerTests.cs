using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Xunit;

namespace Dunefall.Game.Tests.Core.Save;

public sealed class SaveHandlerTests : OnStage
{
    sealed class Note
    {
        public bool IsDone;
    }

    SaveHandler<Note> Start()
    {
        new SavedGame(folder, static () => []).Start();
        return new SaveHandler<Note>("note") { SaveData = new Note() };
    }

    [Fact]
    public void A_save_handler_writes_its_record_only_between_loading_and_disposal()
    {
        var unread = Start();
        unread.SaveData!.IsDone = true;
        User.GetData().SaveData();

        var note = Start();
        Assert.False(note.LoadData(out _));
        note.onSave += () => note.SaveData!.IsDone = true;
        User.GetData().SaveData();

        var read = Start();
        Assert.True(read.LoadData(out var stored) && stored.IsDone);
        read.Dispose();
        stored.IsDone = false;
        User.GetData().SaveData();
        Assert.True(Start().LoadData(out stored) && stored.IsDone);
    }

    [Fact]
    public void An_unreadable_record_is_logged_and_counts_as_missing()
    {
        var note = Start();
        DiNodeExternal.Get<SaveService>()!.SetSaveData("note", "nonsense");
        Assert.False(note.LoadData(out _));
        Assert.Contains("\"note\"", Assert.Single(stage.Problems));
    }
}

using System.IO;
using System.Linq;
using System.Runtime.Versioning;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Threading;
using System.Threading.Tasks;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Microsoft.Win32.SafeHandles;
using Xunit;

namespace Dunefall.Engine.Tests.Storage;

public sealed class StorageTests : OnStage
{
    class Base
    {
        public int first = 1;
    }

    enum Side { Left, Right }

    sealed class Record : Base
    {
        public string? text = null;
        public List<int>? list = null;
        [JsonInclude] Vector3 place = new(1, 2, 3);
        public Side side = Side.Right;
        public Quaternion turn = Quaternion.Identity;
        public float kept = 7;
        public int Derived => first;
        public Vector3 Place => place;
    }

    [Fact]
    public void A_record_is_written_compactly_in_order_and_without_null()
    {
        string text = RecordJson.Write(new Record());
        Assert.Equal(
            """{"first":1,"text":"","list":[],"place":{"x":1,"y":2,"z":3},"side":1"""
            + ""","turn":{"x":0,"y":0,"z":0,"w":1},"kept":7}""",
            text);
        var read = RecordJson.Read<Record>("""{"place":{"x":4,"y":5,"z":6},"unknown":{"a":[1]},"text":null}""");
        Assert.Equal(new Vector3(4, 5, 6), read.Place);
        Assert.Equal(("", 7f, Side.Right), (read.text, read.kept, read.side));
        Assert.Throws<JsonException>(() => RecordJson.Read<Record>("[]"));
    }

    [Fact]
    public void A_document_keeps_order_and_letters_and_the_last_of_repeated_names_wins()
    {
        var document = DocumentJson.Read("""{"b":"Пё\"","a":null,"b2":{"x":1,"x":2.50}}""")!;
        Assert.Equal("{\n  \"b\": \"Пё\\\"\",\n  \"a\": null,\n  \"b2\": {\n    \"x\": 2.50\n  }\n}",
            DocumentJson.Write(document));
    }

    [Fact]
    public void An_unreadable_file_is_moved_aside_and_its_backup_is_read_instead()
    {
        string path = Path.Combine(folder, "save.json");
        SafeFile.Write(path, "one");
        SafeFile.Write(path, "two");
        File.WriteAllText(path, "broken");
        string Read(string text) => text == "broken" ? throw new JsonException("no JSON") : text;
        Assert.Equal("one", SafeFile.Read(path, Read));
        Assert.Equal("broken", File.ReadAllText(path + ".unreadable-1"));
        SafeFile.Write(path, "three");
        Assert.Equal("three", SafeFile.Read(path, Read));
        Assert.Contains("save.json", Assert.Single(stage.Problems));
    }

    [Fact]
    public void A_single_wrong_bit_in_a_sealed_document_never_changes_what_is_read()
    {
        static void Write(Utf8JsonWriter writer, string name) => writer.WriteString(name, "späť 7");
        byte[] whole = SealedJson.Write("coins", Write).ToArray();
        string Read(byte[] text)
        {
            using var document = SealedJson.Read(new UTF8Encoding(false, throwOnInvalidBytes: true).GetString(text));
            return document.RootElement.GetProperty("coins").GetString()!;
        }
        Assert.Equal("späť 7", Read(whole));
        int found = 0;
        for (int bit = 0; bit < whole.Length * 8; bit++)
        {
            byte[] damaged = [.. whole];
            damaged[bit / 8] ^= (byte)(1 << bit % 8);
            try
            {
                Assert.Equal("späť 7", Read(damaged));
            }
            catch (Exception error) when (error is JsonException or InvalidDataException or ArgumentException)
            {
                found++;
            }
        }
        Assert.InRange(found, whole.Length * 6, whole.Length * 8);
    }

    [Fact]
    public void A_refused_text_is_reported_until_the_disk_takes_it()
    {
        SafeFile.insistence = TimeSpan.Zero;
        string path = Path.Combine(folder, "save.json");
        Directory.CreateDirectory(path);
        Assert.ThrowsAny<Exception>(() => SafeFile.Write(path, "one"));
        SafeFile.Write(Path.Combine(folder, "other.json"), "two");
        Assert.True(SafeFile.IsAnyRefused);
        Directory.Delete(path);
        SafeFile.Write(path, "three");
        Assert.False(SafeFile.IsAnyRefused);
    }

    /// <summary>On Windows, virus scanners block files. Every system refuses to replace a folder by a file, and to read
    /// a file that is open for one program only.</summary>
    [Fact]
    public async Task A_save_that_is_blocked_for_a_moment_is_written_and_read_as_soon_as_it_is_free()
    {
        SafeFile.insistence = TimeSpan.MaxValue;
        string path = Path.Combine(folder, "save.json");
        Directory.CreateDirectory(path);
        await FreeDuring(() => SafeFile.Write(path, "one"), () => Directory.Delete(path));
        var scanner = File.OpenHandle(path, share: FileShare.None);
        await FreeDuring(() => Assert.Equal("one", SafeFile.Read(path, static text => text)), scanner.Dispose);

        // The game was killed between the two moves that replace a save.
        File.Move(path, path + ".new");
        File.WriteAllText(path + ".bak", "older");
        Directory.CreateDirectory(path);
        await FreeDuring(() => Assert.Equal("one", SafeFile.Read(path, static text => text)),
            () => Directory.Delete(path));

        static async Task FreeDuring(Action act, Action free)
        {
            var acting = Task.Run(act, TestContext.Current.CancellationToken);
            await Task.Delay(100, TestContext.Current.CancellationToken);
            free();
            await acting;
        }
    }

    [Fact]
    public void A_save_does_not_wait_until_the_disk_has_taken_the_previous_one()
    {
        string path = Path.Combine(folder, "save.json");
        var isAnswering = new ManualResetEventSlim(initialState: true);
        SafeFile.flushToDisk = _ => isAnswering.Wait();
        SafeFile.patience = 10_000;
        SafeFile.Write(path, "one");
        SafeFile.WaitForDisk();
        isAnswering.Reset();
        SafeFile.Write(path, "two");
        SafeFile.Write(path, "three");
        SafeFile.Write(path, "four");
        Assert.Equal(("four", "one"), (File.ReadAllText(path), File.ReadAllText(path + ".bak")));

        isAnswering.Set();
        SafeFile.WaitForDisk();
        SafeFile.Write(path, "five");
        Assert.Equal(("five", "four"), (File.ReadAllText(path), File.ReadAllText(path + ".bak")));
    }

    [Fact]
    public void The_first_save_after_a_restart_keeps_the_last_one_before_it_as_the_backup()
    {
        string path = Path.Combine(folder, "save.json");
        SafeFile.Write(path, "one");
        SafeFile.Write(path, "last of the evening");
        ProcessState.Reset();
        Assert.Equal("last of the evening", SafeFile.Read(path, static text => text));
        SafeFile.Write(path, "first of the morning");
        Assert.Equal("last of the evening", File.ReadAllText(path + ".bak"));
    }

    /// <summary>The test flushes a file that isn't open, which every system refuses.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_text_that_the_disk_refuses_to_flush_never_becomes_the_backup(bool isRestarted)
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "There, .NET itself reports a refused flush");
        string path = Path.Combine(folder, "save.json");
        SafeFile.Write(path, "good");
        RefuseFlush();
        SafeFile.Write(path, "lost");
        if (isRestarted)
        {
            ProcessState.Reset();
            RefuseFlush();
        }
        SafeFile.Write(path, "lost, too");
        SafeFile.Write(path, "lost again");
        Assert.Equal((true, "good"), (SafeFile.IsAnyRefused, File.ReadAllText(path + ".bak")));
        Assert.Equal(3, stage.Problems.Count(static one => one.Contains("refuses save.json")));

        SafeFile.flushToDisk = Disk.Flush;
        SafeFile.Write(path, "taken");
        SafeFile.Write(path, "latest");
        Assert.Equal((false, "taken"), (SafeFile.IsAnyRefused, File.ReadAllText(path + ".bak")));

        static void RefuseFlush() =>
            SafeFile.flushToDisk = static _ => Disk.Flush(new SafeFileHandle(int.MaxValue, ownsHandle: false));
    }

    [Fact]
    public void Preferences_that_the_disk_has_refused_to_flush_are_written_again_by_the_next_save()
    {
        DataFolder.Open(folder);
        Preferences.Set("number", 1);
        SafeFile.flushToDisk = static _ => throw new IOException("no");
        Assert.True(Preferences.Flush());
        Assert.True(SafeFile.IsAnyRefused);
        SafeFile.flushToDisk = Disk.Flush;
        Assert.True(Preferences.Flush());
        Assert.False(SafeFile.IsAnyRefused);
    }

    [Fact]
    public void A_disk_that_does_not_answer_does_not_block_the_game_and_gets_the_latest_text_later()
    {
        string path = Path.Combine(folder, "save.json");
        SafeFile.Write(path, "one");
        var isAnswering = new ManualResetEventSlim();
        SafeFile.writeToDisk = (file, text) =>
        {
            isAnswering.Wait();
            File.WriteAllBytes(file, text);
        };
        SafeFile.patience = 10;
        Assert.Throws<IOException>(() => SafeFile.Write(path, "two"));
        Assert.Throws<IOException>(() => SafeFile.Write(path, "three"));
        Assert.Equal((true, "one"), (SafeFile.IsAnyRefused, File.ReadAllText(path)));

        isAnswering.Set();
        SafeFile.WaitForDisk();
        Assert.Equal((false, "three"), (SafeFile.IsAnyRefused, File.ReadAllText(path)));
    }

    [Fact]
    public void The_last_save_waits_longer_for_a_slow_disk_than_the_others()
    {
        string path = Path.Combine(folder, "save.json");
        SafeFile.writeToDisk = static (file, text) =>
        {
            Thread.Sleep(500);
            File.WriteAllBytes(file, text);
        };
        SafeFile.patience = 1;
        Assert.Throws<IOException>(() => SafeFile.Write(path, "one"));
        Application.Quitting += () => SafeFile.Write(path, "last");
        Application.End();
        Assert.Equal("last", File.ReadAllText(path));
    }

    /// <summary>A kill can come right after the old file has become the backup.</summary>
    [Fact]
    public void A_file_whose_replacement_was_interrupted_by_a_kill_has_its_new_text()
    {
        string path = Path.Combine(folder, "save.json");
        File.WriteAllText(path + ".bak", "one");
        File.WriteAllText(path + ".new", "two");
        Assert.Equal("two", SafeFile.Read(path, static text => text));
        // The next kill comes while another text is being written.
        File.WriteAllText(path + ".new", "");
        Assert.Equal("two", SafeFile.Read(path, static text => text));
    }

    [Fact, UnsupportedOSPlatform("windows")]
    public void A_file_that_the_game_may_not_read_is_not_overwritten()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows() || Environment.IsPrivilegedProcess,
            "This user may read every file");
        SafeFile.insistence = TimeSpan.Zero;
        string path = Path.Combine(folder, "save.json");
        SafeFile.Write(path, "one");
        File.SetUnixFileMode(path, UnixFileMode.None);
        Assert.Null(SafeFile.Read(path, static text => text));
        Assert.Throws<UnauthorizedAccessException>(() => SafeFile.Write(path, "two"));
        File.SetUnixFileMode(path, UnixFileMode.UserRead);
        Assert.Equal("one", File.ReadAllText(path));
        Assert.Single(stage.Problems);
    }

    [Fact]
    public void Only_flushed_preferences_are_there_after_a_restart()
    {
        DataFolder.Open(folder);
        Preferences.Set("text", "späť");
        Preferences.Set("number", 0.1f);
        Preferences.Set("count", -3);
        Assert.True(Preferences.Flush());
        Preferences.Set("lost", 1);
        DataFolder.Open(folder);
        Assert.Equal(
            ("späť", 0.1f, -3, false),
            (Preferences.GetText("text"), Preferences.GetFloat("number"), Preferences.GetInt("count"),
                Preferences.Has("lost")));
    }
}

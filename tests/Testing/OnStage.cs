using System.IO;
using Xunit;

namespace Dunefall.Testing;

/// <summary>Base class of tests that need a stage. Each test gets an empty data folder, which is deleted
/// afterwards.</summary>
public abstract class OnStage : IDisposable
{
    /// <summary>Linux keeps the files of this folder in memory. On a disk, each save would wait until the disk has
    /// it.</summary>
    const string InMemory = "/dev/shm";

    protected readonly Stage stage = new();
    protected readonly string folder = Directory.Exists(InMemory)
        ? Directory.CreateDirectory(Path.Combine(InMemory, "dunefall" + Path.GetRandomFileName())).FullName
        : Directory.CreateTempSubdirectory("dunefall").FullName;

    /// <summary>Adds the game's warnings and errors to the output of a failed test.</summary>
    public virtual void Dispose()
    {
        if (TestContext.Current is { TestState.Result: TestResult.Failed, TestOutputHelper: { } output })
            output.WriteLine(string.Join("\n", stage.Problems));
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}

using System.IO;
using Xunit;

namespace Dunefall.Testing;

/// <summary>Base class of tests that need a stage. Each test gets an empty data folder, which is deleted
/// afterwards.</summary>
public abstract class OnStage : IDisposable
{
    protected readonly Stage stage = new();
    protected readonly string folder = Directory.CreateTempSubdirectory("dunefall").FullName;

    /// <summary>Adds the game's warnings and errors to the output of a failed test.</summary>
    public virtual void Dispose()
    {
        if (TestContext.Current is { TestState.Result: TestResult.Failed, TestOutputHelper: { } output })
            output.WriteLine(string.Join("\n", stage.Problems));
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}

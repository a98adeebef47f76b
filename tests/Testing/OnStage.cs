using System;
using System.IO;
using Xunit;

namespace Dunefall.Testing;

/// <summary>Tests that need a stage, and a data folder that is gone after each of them.</summary>
public abstract class OnStage : IDisposable
{
    protected readonly Stage stage = new();
    protected readonly string folder = Directory.CreateTempSubdirectory("dunefall").FullName;

    /// <summary>A red test shows what the game logged.</summary>
    public virtual void Dispose()
    {
        if (TestContext.Current is { TestState.Result: TestResult.Failed, TestOutputHelper: { } output })
            output.WriteLine(string.Join("\n", stage.Problems));
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}

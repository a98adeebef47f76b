using System;
using System.IO;

namespace Dunefall.Testing;

/// <summary>Tests that need a stage, and a data folder that is gone after each of them.</summary>
public abstract class OnStage : IDisposable
{
    protected readonly Stage stage = new();
    protected readonly string folder = Directory.CreateTempSubdirectory("dunefall").FullName;

    public virtual void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}

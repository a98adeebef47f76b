using System;
using System.IO;
using Dunefall.Engine.Running;

namespace Dunefall.Benchmarks;

/// <summary>A process as it is at its start, and a data folder that is gone afterwards.</summary>
sealed class NewGame : IDisposable
{
    public string Folder { get; } = Directory.CreateTempSubdirectory("dunefall").FullName;

    public NewGame() => ProcessState.Reset();

    public void Dispose()
    {
        ProcessState.Reset();
        Directory.Delete(Folder, recursive: true);
    }
}

using System.IO;
using Dunefall.Engine.Running;

namespace Dunefall.Benchmarks;

/// <summary>Resets the process as if the game had just been started, and creates a data folder that is deleted at the
/// end.</summary>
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

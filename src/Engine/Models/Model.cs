using System.Collections.Concurrent;
using System.IO;
using System.Threading.Tasks;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Models;

/// <summary>Contents of a model file: the meshes of a thing, the skeleton that moves
/// them, and its animation clips.</summary>
public sealed class Model(string name, Mesh[] meshes, Skeleton skeleton, Dictionary<string, AnimationClip> clips)
{
    static readonly ConcurrentDictionary<string, Model> found = [];

    static Model() => ProcessState.OnReset(found.Clear);

    public string Name { get; } = name;
    public Mesh[] Meshes { get; } = meshes;
    public Skeleton Skeleton { get; } = skeleton;
    public IReadOnlyDictionary<string, AnimationClip> Clips { get; } = clips;

    /// <summary>The main mesh. Further ones are parts such as a hose.</summary>
    public Mesh Mesh => Meshes[0];
    public Bounds Bounds => Mesh.Bounds;

    /// <summary>Raised when a model file has been read, on the thread that read it. The
    /// drawing prepares its own data there.</summary>
    public static event Action<Model>? WasRead;

    /// <summary>Registers a mesh that the game has made itself, to be found by name like those from files.</summary>
    public static void Add(string name, Mesh mesh) => found[name] = new Model(name, [mesh], Skeleton.None, []);

    /// <summary>Returns the model with this name. If there is none yet, <c>make</c> puts its mesh together.</summary>
    public static Model FindOrMake(string name, Func<Mesh> make) =>
        found.TryGetValue(name, out var model) ? model : found[name] = new Model(name, [make()], Skeleton.None, []);

    /// <summary>Reads all model files ahead. This can run on another thread while the game goes on.</summary>
    public static void ReadAll() =>
        Parallel.ForEach(Directory.EnumerateFiles(AssetFolder.PathOf("models"), "*.glb"), static file =>
    {
        string name = Path.GetFileNameWithoutExtension(file);
        try
        {
            if (!found.ContainsKey(name))
                found.TryAdd(name, Read(file));
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            // A file that can't be read is skipped here. Find() reads it again when
            // its model is needed, and logs the error.
        }
    });

    /// <summary>Returns the model from the file assets/models/NAME.glb, which is read only once. If that fails, the log
    /// says so and a blue block takes the model's place.</summary>
    public static Model Find(string name, EngineObject? wantedBy = null)
    {
        if (found.TryGetValue(name, out var model))
            return model;
        try
        {
            model = Read(AssetFolder.PathOf($"models/{name}.glb"));
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            Log.Error($"The model \"{name}\" can't be read, so a block takes its place: {error.Message}", wantedBy);
            model = new Model(name, [Placeholder.Block()], Skeleton.None, []);
        }
        return found[name] = model;
    }

    static Model Read(string path)
    {
        var model = ModelFile.Read(path);
        WasRead?.Invoke(model);
        return model;
    }
}

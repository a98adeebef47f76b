using System.IO;
using System.Text;
using Dunefall.Engine.Assets;
using Raylib_cs;

namespace Dunefall.Drawing.Gpu;

/// <summary>A shader from assets/shaders. Its file holds the part that runs for each vertex and, after the line "//
/// pixel", the part that runs for each pixel. Both parts can use what light.glsl defines. The shader is compiled when
/// it is first used, or earlier if there is time.</summary>
sealed unsafe class GpuProgram : IDisposable
{
    /// <summary>Shaders that aren't compiled yet.</summary>
    static readonly List<GpuProgram> waiting = [];

    readonly string name;
    readonly string[] switches;
    readonly Dictionary<string, int> locations = [];
    uint id;

    /// <summary>Loads the variant of a shader that the <paramref name="switches"/> choose. They are names such as FULL,
    /// which are defined in both parts.</summary>
    public GpuProgram(string name, params ReadOnlySpan<string> switches)
    {
        this.name = name;
        this.switches = switches.ToArray();
        waiting.Add(this);
    }

    /// <summary>Compiles the next shader. Returns false if all of them are compiled.</summary>
    public static bool PrepareNext()
    {
        if (waiting is not [var next, ..])
            return false;
        next.Compile();
        return true;
    }

    public void Use()
    {
        if (id == 0)
            Compile();
        Rlgl.EnableShader(id);
    }

    /// <summary>Throws an exception if the graphics card doesn't accept the shader, because the game can't be shown
    /// without it.</summary>
    void Compile()
    {
        waiting.Remove(this);
        string head = "#version 330\n";
        foreach (string one in switches)
            head += $"#define {one}\n";
        head += File.ReadAllText(AssetFolder.PathOf("shaders/light.glsl"));
        string[] parts = File.ReadAllText(AssetFolder.PathOf($"shaders/{name}.glsl")).Split("\n// pixel");
        fixed (byte* vertex = Encoding.UTF8.GetBytes(head + parts[0] + "\0"),
            pixel = Encoding.UTF8.GetBytes(head + parts[^1] + "\0"))
            id = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)pixel);
        if (id == 0 || id == Rlgl.GetShaderIdDefault())
            throw new InvalidDataException($"the shader \"{name}\" doesn't work on this graphics card");
    }

    public void Set(string name, float value) => Send(name, &value, ShaderUniformDataType.Float);
    public void Set(string name, Vector2 value) => Send(name, &value, ShaderUniformDataType.Vec2);
    public void Set(string name, Vector3 value) => Send(name, &value, ShaderUniformDataType.Vec3);
    public void Set(string name, Vector4 value) => Send(name, &value, ShaderUniformDataType.Vec4);
    public void Set(string name, int value) => Send(name, &value, ShaderUniformDataType.Int);

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        if (values.Length > 0)
            fixed (Vector4* first = values)
                Send(name, first, ShaderUniformDataType.Vec4, values.Length);
    }

    public void Set(string name, in Matrix4x4 value)
    {
        if (LocationOf(name) is >= 0 and var location)
            Rlgl.SetUniformMatrix(location, Matrix4x4.Transpose(value));
    }

    /// <summary>Gives a texture to the shader. The interface uses the slots 0 to 3 of the graphics card, and the world
    /// those from 4 on.</summary>
    public void SetTexture(string name, uint texture, int slot)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Set(name, slot);
    }

    public void Dispose()
    {
        waiting.Remove(this);
        if (id != 0)
            Rlgl.UnloadShaderProgram(id);
    }

    void Send(string name, void* value, ShaderUniformDataType type, int count = 1)
    {
        if (LocationOf(name) is >= 0 and var location)
            Rlgl.SetUniform(location, value, (int)type, count);
    }

    int LocationOf(string name)
    {
        if (locations.TryGetValue(name, out int location))
            return location;
        fixed (byte* text = Encoding.UTF8.GetBytes(name + "\0"))
            return locations[name] = Rlgl.GetLocationUniform(id, (sbyte*)text);
    }
}

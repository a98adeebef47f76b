using System;
using System.Collections.Generic;
using System.IO;
using System.Numerics;
using System.Text;
using Dunefall.Engine.Assets;
using Raylib_cs;

namespace Dunefall.Drawing.Gpu;

/// <summary>A shader of assets/shaders: one file holds the vertex part and, after the line "// pixel", the pixel part.
/// Both begin with light.glsl. It is compiled when it is first used, or before, while there is time.</summary>
sealed unsafe class GpuProgram : IDisposable
{
    /// <summary>The graphics card doesn't know them yet.</summary>
    static readonly List<GpuProgram> waiting = [];

    readonly string name;
    readonly string[] switches;
    readonly Dictionary<string, int> places = [];
    uint id;

    /// <summary>Switches such as FULL are defined for both parts.</summary>
    public GpuProgram(string name, params ReadOnlySpan<string> switches)
    {
        (this.name, this.switches) = (name, switches.ToArray());
        waiting.Add(this);
    }

    /// <summary>Compiles one that nobody has used yet; false when all are there.</summary>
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

    /// <summary>The game can't be shown without any of its shaders.</summary>
    void Compile()
    {
        waiting.Remove(this);
        string head = "#version 330\n";
        foreach (string one in switches)
            head += $"#define {one}\n";
        head += File.ReadAllText(AssetFolder.PathOf("shaders/light.glsl"));
        string[] parts = File.ReadAllText(AssetFolder.PathOf($"shaders/{name}.glsl")).Split("// pixel");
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
        if (Place(name) is >= 0 and var place)
            Rlgl.SetUniformMatrix(place, Matrix4x4.Transpose(value));
    }

    /// <summary>Slots 0 to 3 are left to the interface.</summary>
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
        if (Place(name) is >= 0 and var place)
            Rlgl.SetUniform(place, value, (int)type, count);
    }

    int Place(string name)
    {
        if (places.TryGetValue(name, out int place))
            return place;
        fixed (byte* text = Encoding.UTF8.GetBytes(name + "\0"))
            return places[name] = Rlgl.GetLocationUniform(id, (sbyte*)text);
    }
}

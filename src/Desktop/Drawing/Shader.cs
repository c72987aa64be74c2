using System.Text;
using Raylib_cs;

namespace Skirmora.Desktop;

/// <summary>A program on the graphics card. Ask once for the places of its values, then set them while it is in use.</summary>
internal sealed unsafe class Shader : IDisposable
{
    private readonly uint program;

    /// <param name="option">A word that the source asks for with #ifdef.</param>
    public Shader(string vertex, string fragment, string? option = null)
    {
        fixed (byte* vertexCode = Load(vertex + ".vert", null), fragmentCode = Load(fragment + ".frag", option))
            program = Rlgl.LoadShaderCode((sbyte*)vertexCode, (sbyte*)fragmentCode);
        if (program == Rlgl.GetShaderIdDefault())
            throw new NotSupportedException($"The graphics driver does not take the shader {fragment}.");
    }

    /// <param name="name">A UTF-8 literal: those end with a zero, as the driver wants it.</param>
    public Uniform this[ReadOnlySpan<byte> name]
    {
        get
        {
            fixed (byte* text = name) return new(Rlgl.GetLocationUniform(program, (sbyte*)text));
        }
    }

    public void Use() => Rlgl.EnableShader(program);

    public void Dispose() => Rlgl.UnloadShaderProgram(program);

    private static byte[] Load(string name, string? option)
    {
        string code = Read(name).Replace("#include solid", Read("solid"));
        if (option is not null) code = code.Insert(code.IndexOf('\n') + 1, $"#define {option}\n");
        return Encoding.UTF8.GetBytes(code + '\0');
    }

    private static string Read(string name)
    {
        using Stream file = typeof(Shader).Assembly.GetManifestResourceStream(name + ".glsl")!;
        return new StreamReader(file).ReadToEnd();
    }
}

/// <summary>The place of one value in a shader. One that the shader doesn't have takes anything and does nothing.</summary>
internal readonly unsafe struct Uniform(int place)
{
    public void Set(float value) => Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Float, 1);

    public void Set(Vector2 value) => Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Vec2, 1);

    public void Set(Vector3 value) => Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Vec3, 1);

    public void Set(Vector4 value) => Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Vec4, 1);

    public void Set(Matrix4x4 value) => Rlgl.SetUniformMatrix(place, value);

    public void Set(ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values) Rlgl.SetUniform(place, first, (int)ShaderUniformDataType.Vec4, values.Length);
    }

    /// <summary>The texture waits in a numbered slot.</summary>
    public void Set(int slot, uint texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Rlgl.SetUniform(place, &slot, (int)ShaderUniformDataType.Int, 1);
    }
}

using System.Text;

namespace Skirmora.Desktop;

/// <summary>A program on the graphics card. Ask once for the places of its values, then set them while it is in use.</summary>
internal sealed unsafe class Shader : IDisposable
{
    private readonly int program = Gl.CreateProgram();

    /// <param name="option">A word that the source asks for with #ifdef.</param>
    public Shader(string vertex, string fragment, string? option = null)
    {
        Add(Gl.VERTEX_SHADER, Load(vertex + ".vert", null));
        Add(Gl.FRAGMENT_SHADER, Load(fragment + ".frag", option));
        Gl.LinkProgram(program);
        int isLinked;
        Gl.GetProgramiv(program, Gl.LINK_STATUS, &isLinked);
        if (isLinked == 0) throw new NotSupportedException($"The graphics driver does not take the shader {fragment}.");
    }

    /// <param name="name">A UTF-8 literal: those end with a zero, as the driver wants it.</param>
    public Uniform this[ReadOnlySpan<byte> name]
    {
        get
        {
            fixed (byte* text = name) return new(Gl.GetUniformLocation(program, text));
        }
    }

    public void Use() => Gl.UseProgram(program);

    public void Dispose() => Gl.DeleteProgram(program);

    private void Add(int kind, byte[] code)
    {
        int part = Gl.CreateShader(kind);
        fixed (byte* text = code) Gl.ShaderSource(part, 1, &text, null);
        Gl.CompileShader(part);
        Gl.AttachShader(program, part);
        Gl.DeleteShader(part); // as soon as the program goes
    }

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
    public void Set(float value) => Gl.Uniform1fv(place, 1, &value);

    public void Set(Vector2 value) => Gl.Uniform2fv(place, 1, &value);

    public void Set(Vector3 value) => Gl.Uniform3fv(place, 1, &value);

    public void Set(Vector4 value) => Gl.Uniform4fv(place, 1, &value);

    public void Set(Matrix4x4 value) => Gl.UniformMatrix4fv(place, 1, 1, &value);

    public void Set(ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values) Gl.Uniform4fv(place, values.Length, first);
    }

    /// <summary>The texture waits in a numbered slot.</summary>
    public void Set(int slot, int texture)
    {
        Gl.ActiveTexture(Gl.TEXTURE0 + slot);
        Gl.BindTexture(Gl.TEXTURE_2D, texture);
        Gl.Uniform1iv(place, 1, &slot);
    }
}

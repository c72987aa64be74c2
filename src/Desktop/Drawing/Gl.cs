using static SDL.SDL3;
using unsafe FFFF = delegate* unmanaged<float, float, float, float, void>;
using unsafe I = delegate* unmanaged<int, void>;
using unsafe II = delegate* unmanaged<int, int, void>;
using unsafe III = delegate* unmanaged<int, int, int, void>;
using unsafe IIII = delegate* unmanaged<int, int, int, int, void>;
using unsafe IIIII = delegate* unmanaged<int, int, int, int, int, void>;
using unsafe IIIIIIIIP = delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>;
using unsafe IIIIIIP = delegate* unmanaged<int, int, int, int, int, int, void*, void>;
using unsafe IIIIIP = delegate* unmanaged<int, int, int, int, int, void*, void>;
using unsafe IIIP = delegate* unmanaged<int, int, int, void*, void>;
using unsafe IIP = delegate* unmanaged<int, int, void*, void>;
using unsafe IIPP = delegate* unmanaged<int, int, void*, void*, void>;
using unsafe ILLP = delegate* unmanaged<int, nint, nint, void*, void>;
using unsafe ILPI = delegate* unmanaged<int, nint, void*, int, void>;
using unsafe IP = delegate* unmanaged<int, void*, void>;
using unsafe ReturnsI = delegate* unmanaged<int>;
using unsafe TakesIPReturnsI = delegate* unmanaged<int, void*, int>;
using unsafe TakesIReturnsI = delegate* unmanaged<int, int>;
using unsafe TakesIReturnsP = delegate* unmanaged<int, void*>;
using unsafe V = delegate* unmanaged<void>;

namespace Skirmora.Desktop;

/// <summary>
/// What we ask of the graphics driver, under OpenGL's own names; looked up once the window has its context. Packages that know all of
/// OpenGL would take ten times as long at every start. A function's type spells what it takes: I is a whole number, L a long one, F a
/// fraction, and P a pointer.
/// </summary>
internal static unsafe class Gl
{
    public const int
        BLEND = 0x0BE2, CULL_FACE = 0x0B44, DEPTH_TEST = 0x0B71, SCISSOR_TEST = 0x0C11,
        NONE = 0, ONE = 1, SRC_ALPHA = 0x0302, ONE_MINUS_SRC_ALPHA = 0x0303, LEQUAL = 0x0203,
        DEPTH_BUFFER_BIT = 0x0100, COLOR_BUFFER_BIT = 0x4000,
        TRIANGLES = 4, UNSIGNED_BYTE = 0x1401, SHORT = 0x1402, UNSIGNED_SHORT = 0x1403, UNSIGNED_INT = 0x1405, FLOAT = 0x1406,
        ARRAY_BUFFER = 0x8892, ELEMENT_ARRAY_BUFFER = 0x8893, STATIC_DRAW = 0x88E4, DYNAMIC_DRAW = 0x88E8,
        TEXTURE_2D = 0x0DE1, TEXTURE0 = 0x84C0, RGBA = 0x1908, RGBA8 = 0x8058, DEPTH_COMPONENT = 0x1902,
        TEXTURE_MAG_FILTER = 0x2800, TEXTURE_MIN_FILTER = 0x2801, TEXTURE_WRAP_S = 0x2802, TEXTURE_WRAP_T = 0x2803,
        NEAREST = 0x2600, LINEAR = 0x2601, CLAMP_TO_EDGE = 0x812F,
        FRAMEBUFFER = 0x8D40, COLOR_ATTACHMENT0 = 0x8CE0, DEPTH_ATTACHMENT = 0x8D00,
        FRAGMENT_SHADER = 0x8B30, VERTEX_SHADER = 0x8B31, LINK_STATUS = 0x8B82, RENDERER = 0x1F01;

    public static readonly V Finish = (V)Find("glFinish"), Flush = (V)Find("glFlush");
    public static readonly I
        ActiveTexture = (I)Find("glActiveTexture"), BindVertexArray = (I)Find("glBindVertexArray"), Clear = (I)Find("glClear"),
        CompileShader = (I)Find("glCompileShader"), DeleteProgram = (I)Find("glDeleteProgram"), DeleteShader = (I)Find("glDeleteShader"),
        DepthFunc = (I)Find("glDepthFunc"), DepthMask = (I)Find("glDepthMask"), Disable = (I)Find("glDisable"),
        DrawBuffer = (I)Find("glDrawBuffer"), Enable = (I)Find("glEnable"),
        EnableVertexAttribArray = (I)Find("glEnableVertexAttribArray"), LinkProgram = (I)Find("glLinkProgram"),
        ReadBuffer = (I)Find("glReadBuffer"), UseProgram = (I)Find("glUseProgram");
    public static readonly II
        AttachShader = (II)Find("glAttachShader"), BindBuffer = (II)Find("glBindBuffer"), BindFramebuffer = (II)Find("glBindFramebuffer"),
        BindTexture = (II)Find("glBindTexture"), BlendFunc = (II)Find("glBlendFunc");
    public static readonly III DrawArrays = (III)Find("glDrawArrays"), TexParameteri = (III)Find("glTexParameteri");
    public static readonly IIII
        ColorMask = (IIII)Find("glColorMask"), Scissor = (IIII)Find("glScissor"), Viewport = (IIII)Find("glViewport");
    public static readonly IIIII FramebufferTexture2D = (IIIII)Find("glFramebufferTexture2D");
    public static readonly IP
        DeleteBuffers = (IP)Find("glDeleteBuffers"), DeleteFramebuffers = (IP)Find("glDeleteFramebuffers"),
        DeleteTextures = (IP)Find("glDeleteTextures"), DeleteVertexArrays = (IP)Find("glDeleteVertexArrays"),
        GenBuffers = (IP)Find("glGenBuffers"), GenFramebuffers = (IP)Find("glGenFramebuffers"), GenTextures = (IP)Find("glGenTextures"),
        GenVertexArrays = (IP)Find("glGenVertexArrays");
    public static readonly IIP
        GetProgramiv = (IIP)Find("glGetProgramiv"), Uniform1fv = (IIP)Find("glUniform1fv"), Uniform1iv = (IIP)Find("glUniform1iv"),
        Uniform2fv = (IIP)Find("glUniform2fv"), Uniform3fv = (IIP)Find("glUniform3fv"), Uniform4fv = (IIP)Find("glUniform4fv");
    public static readonly IIIP DrawElements = (IIIP)Find("glDrawElements"), UniformMatrix4fv = (IIIP)Find("glUniformMatrix4fv");
    public static readonly IIPP ShaderSource = (IIPP)Find("glShaderSource");
    public static readonly IIIIIP VertexAttribPointer = (IIIIIP)Find("glVertexAttribPointer");
    public static readonly IIIIIIP ReadPixels = (IIIIIIP)Find("glReadPixels");
    public static readonly IIIIIIIIP TexImage2D = (IIIIIIIIP)Find("glTexImage2D"), TexSubImage2D = (IIIIIIIIP)Find("glTexSubImage2D");
    public static readonly ILPI BufferData = (ILPI)Find("glBufferData");
    public static readonly ILLP BufferSubData = (ILLP)Find("glBufferSubData");
    public static readonly FFFF ClearColor = (FFFF)Find("glClearColor");
    public static readonly ReturnsI CreateProgram = (ReturnsI)Find("glCreateProgram");
    public static readonly TakesIReturnsI CreateShader = (TakesIReturnsI)Find("glCreateShader");
    public static readonly TakesIPReturnsI GetUniformLocation = (TakesIPReturnsI)Find("glGetUniformLocation");
    public static readonly TakesIReturnsP GetString = (TakesIReturnsP)Find("glGetString");

    static Gl() { } // or the runtime might look for them before there is a context

    /// <param name="make">Such as <see cref="GenBuffers"/>.</param>
    public static int New(IP make)
    {
        int name;
        make(1, &name);
        return name;
    }

    /// <param name="delete">Such as <see cref="DeleteBuffers"/>.</param>
    public static void Free(IP delete, int name) => delete(1, &name);

    /// <summary>A new buffer on the graphics card, in use from now on.</summary>
    public static int Upload(int kind, void* data, int size, bool changes)
    {
        int buffer = New(GenBuffers);
        BindBuffer(kind, buffer);
        BufferData(kind, size, data, changes ? DYNAMIC_DRAW : STATIC_DRAW);
        return buffer;
    }

    private static void* Find(string name) => (void*)SDL_GL_GetProcAddress(name);
}

using System.Text;
using Microsoft.Xna.Framework.Graphics;

namespace Kettlorum.Engine;

/// <summary>
/// The shader for every <see cref="Ink"/>. It reads the colour effects from the vertices, so a grey button between two
/// colourful ones needs no extra draw call. MonoGame's shader compiler only runs on Windows, so our shader code is
/// patched into the built-in sprite effect.
/// </summary>
static class InkShader
{
    const string Vertices = """
        uniform vec4 vs_uniforms_vec4[4];
        uniform vec4 posFixup;
        attribute vec4 vs_v0, vs_v1, vs_v2, vs_v3;
        varying vec4 tint, wash;
        varying vec3 spot;

        void main()
        {
            gl_Position = vec4(dot(vs_v0, vs_uniforms_vec4[0]), dot(vs_v0, vs_uniforms_vec4[1]), 0.0, 1.0);
            gl_Position.y *= posFixup.y;
            gl_Position.xy += posFixup.zw;
            tint = vs_v1;
            spot = vs_v2.xyz;
            wash = vs_v3;
        }

        """;

    const string Pixels = """
        uniform sampler2D ps_s0;
        varying vec4 tint, wash;
        varying vec3 spot;

        void main()
        {
            vec4 pixel = texture2D(ps_s0, spot.xy);
            vec3 grey = vec3(dot(pixel.rgb, vec3(0.3, 0.59, 0.11)));
            pixel.rgb = mix(mix(pixel.rgb, grey, spot.z), wash.rgb * pixel.a, wash.a);
            gl_FragColor = pixel * tint;
        }

        """;

    /// <summary>
    /// Loads the built-in shader, which can only tint. That's enough for most quads, and a full-screen picture takes
    /// only two thirds as long as with our own shader.
    /// </summary>
    internal static Effect LoadPlain(GraphicsDevice device) => new(device, Stock());

    internal static Effect Load(GraphicsDevice device)
    {
        var file = WithProgram(Stock(), Pixels);
        file = WithProgram(file, Vertices);
        file = WithFourthAttribute(file);
        // MonoGame caches effects by this key. With the old key, it would return the built-in effect.
        "Inks"u8.CopyTo(file.AsSpan(6));
        return new(device, file);
    }

    static byte[] Stock()
    {
        const string Name = "Microsoft.Xna.Framework.Platform.Graphics.Effect.Resources.SpriteEffect.ogl.mgfxo";
        using var stream =
            typeof(Effect).Assembly.GetManifestResourceStream(Name)
            ?? throw new InvalidOperationException($"MonoGame does not contain the shader {Name}.");
        var file = new byte[stream.Length];
        stream.ReadExactly(file);
        return file;
    }

    /// <summary>
    /// Replaces the code of the first shader in the file that hasn't been replaced yet, and the length of the code,
    /// which is stored before it.
    /// </summary>
    static byte[] WithProgram(byte[] file, string program)
    {
        var at = file.AsSpan().IndexOf("#ifdef GL_ES"u8);
        var length = BitConverter.ToInt32(file, at - 4);
        var code = Encoding.ASCII.GetBytes(program);
        return [.. file[..(at - 4)], .. BitConverter.GetBytes(code.Length), .. code, .. file[(at + length)..]];
    }

    /// <summary>
    /// Declares another vertex attribute. The built-in shader takes a position, a colour and texture coordinates, and
    /// ours also takes a second colour.
    /// </summary>
    static byte[] WithFourthAttribute(byte[] file)
    {
        var first = file.AsSpan().LastIndexOf("\u0005vs_v0"u8);
        var end = file.AsSpan().LastIndexOf("\u0005vs_v2"u8) + 10;
        const byte Colour = 1,
            Second = 1;
        return
        [
            .. file[..(first - 1)],
            4,
            .. file[first..end],
            .. "\u0005vs_v3"u8,
            Colour,
            Second,
            0,
            0,
            .. file[end..],
        ];
    }
}

using System.Text;

namespace Velmora.Engine.Drawing.Card;

/// <summary>
/// Packs shader texts into the container format that the graphics library reads, so that no shader compiler is needed.
/// The format's version belongs to the library: picture tests fail when an upgrade changes it.
/// </summary>
sealed class EffectFile
{
    const byte Version = 11;
    const int BytesPerVector = 16;

    // The library's own numbers for kinds and types of parameters.
    const byte VectorKind = 1;
    const byte ObjectKind = 3;
    const byte FloatType = 3;
    const byte TextureType = 7;

    readonly string vertexText;
    readonly string[] vectors;
    readonly string[] textures;
    readonly string[] attributes;
    readonly List<(string Name, string Text)> techniques = [];

    /// <param name="vectors">Parameters of the vertex shader, four numbers each.</param>
    /// <param name="textures">Textures of all pixel shaders, by slot.</param>
    /// <param name="attributes">Names of the data of each corner: the place first, then colours.</param>
    public EffectFile(string vertexText, string[] vectors, string[] textures, string[] attributes)
    {
        this.vertexText = vertexText;
        this.vectors = vectors;
        this.textures = textures;
        this.attributes = attributes;
    }

    public EffectFile Add(string technique, string pixelText)
    {
        techniques.Add((technique, pixelText));
        return this;
    }

    public byte[] Write()
    {
        var content = Body();
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write("MGFX"u8);
        writer.Write(Version);
        writer.Write((byte)0); // for OpenGL
        writer.Write(CacheKeyOf(content));
        writer.Write(content);
        writer.Write("MGFX"u8);
        return stream.ToArray();
    }

    byte[] Body()
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        WriteUniforms(writer);
        writer.Write(techniques.Count + 1);
        WriteVertexShader(writer);
        foreach (var (_, text) in techniques)
            WritePixelShader(writer, text);
        WriteParameters(writer);
        WriteTechniques(writer);
        return stream.ToArray();
    }

    void WriteUniforms(BinaryWriter writer)
    {
        writer.Write(1); // one buffer holds all vectors
        writer.Write("vs_uniforms_vec4");
        writer.Write((short)(vectors.Length * BytesPerVector));
        writer.Write(vectors.Length);
        for (var i = 0; i < vectors.Length; i++)
        {
            writer.Write(i);
            writer.Write((ushort)(i * BytesPerVector));
        }
    }

    void WriteVertexShader(BinaryWriter writer)
    {
        WriteText(writer, isVertex: true, vertexText);
        writer.Write((byte)0); // no textures
        writer.Write([1, 0]); // one buffer, the first
        writer.Write((byte)attributes.Length);
        for (var i = 0; i < attributes.Length; i++)
        {
            const byte place = 0;
            const byte color = 1;
            writer.Write(attributes[i]);
            writer.Write(i == 0 ? place : color);
            writer.Write((byte)Math.Max(0, i - 1));
            writer.Write((short)0);
        }
    }

    void WritePixelShader(BinaryWriter writer, string text)
    {
        WriteText(writer, isVertex: false, text);
        var used = textures.Where(text.Contains).ToList();
        writer.Write((byte)used.Count);
        foreach (var name in used)
        {
            var slot = (byte)Array.IndexOf(textures, name);
            writer.Write([0, slot, slot]);
            writer.Write(false);
            writer.Write(name);
            writer.Write((byte)(vectors.Length + slot));
        }
        writer.Write([0, 0]); // no buffers, no attributes
    }

    static void WriteText(BinaryWriter writer, bool isVertex, string text)
    {
        var bytes = Encoding.ASCII.GetBytes(text);
        writer.Write(isVertex);
        writer.Write("");
        writer.Write("");
        writer.Write(bytes.Length);
        writer.Write(bytes);
    }

    void WriteParameters(BinaryWriter writer)
    {
        writer.Write(vectors.Length + textures.Length);
        foreach (var name in vectors)
        {
            WriteParameter(writer, VectorKind, FloatType, name, columns: 4);
            writer.Write(new byte[BytesPerVector]);
        }
        foreach (var name in textures)
            WriteParameter(writer, ObjectKind, TextureType, name, columns: 0);
    }

    static void WriteParameter(BinaryWriter writer, byte kind, byte type, string name, byte columns)
    {
        writer.Write([kind, type]);
        writer.Write(name);
        writer.Write(""); // no semantics
        writer.Write(0); // no annotations
        writer.Write((byte)Math.Min((int)columns, 1)); // rows
        writer.Write(columns);
        writer.Write(0); // no elements
        writer.Write(0); // no members
    }

    void WriteTechniques(BinaryWriter writer)
    {
        writer.Write(techniques.Count);
        for (var i = 0; i < techniques.Count; i++)
        {
            writer.Write(techniques[i].Name);
            writer.Write(0); // no annotations
            writer.Write(1); // one pass
            writer.Write(""); // without a name
            writer.Write(0); // and without annotations
            writer.Write(0); // the vertex shader
            writer.Write(i + 1); // the pixel shader
            writer.Write([0, 0, 0]); // no states for blending, depth and edges
        }
    }

    /// <summary>
    /// The graphics library caches compiled effects by this number, so different content needs a different one.
    /// </summary>
    static int CacheKeyOf(byte[] content)
    {
        var key = 17;
        foreach (var part in content)
            key = unchecked(key * 31 + part);
        return key;
    }
}

using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Velmora.Engine.Art;

/// <summary>
/// One world's pictures and scores in one file, which a small copy of the game fetches when it needs them. It holds no code,
/// and no name in it is ever a path. What comes from outside must be signed by whoever has published this game.
/// </summary>
public sealed class Package
{
    /// <summary>How its file's name ends.</summary>
    public const string Ending = "bundle";

    /// <summary>Beside the program: who signs its packages.</summary>
    public const string KeyName = "packages.key";

    static readonly byte[] format = "VELMORA1"u8.ToArray();
    const int SignatureBytes = 64;

    Package(string name, int version, PictureBook pictures, IReadOnlyDictionary<string, string> scores) =>
        (Name, Version, Pictures, Scores) = (name, version, pictures, scores);

    public string Name { get; }
    public int Version { get; }
    public PictureBook Pictures { get; }

    /// <summary>Clips by name.</summary>
    public IReadOnlyDictionary<string, string> Scores { get; }

    static string Content => Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Those that came with the game. They are trusted as its program is.</summary>
    public static IReadOnlyList<Package> Installed { get; } =
        Directory.Exists(Content)
            ?
            [
                .. Directory
                    .GetFiles(Content, "*" + Ending)
                    .Order(StringComparer.Ordinal)
                    .Select(file => Read(File.ReadAllBytes(file))),
            ]
            : [];

    // ---- Reading

    /// <summary>Null unless all of it is as it was signed.</summary>
    public static Package? Check(byte[] file, string publicKey)
    {
        using var key = ECDsa.Create();
        key.ImportFromPem(publicKey);
        var start = format.Length + SignatureBytes;
        var isSigned =
            file.Length > start
            && file.AsSpan().StartsWith(format)
            && key.VerifyData(file.AsSpan(start), file.AsSpan(format.Length, SignatureBytes), HashAlgorithmName.SHA256);
        return isSigned ? Read(file) : null;
    }

    /// <summary>The same by this game's own key, on a thread of its own and ready to be drawn.</summary>
    public static async Task<Package?> CheckAside(byte[] file)
    {
        await Task.CompletedTask.ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
        try
        {
            var package = Check(file, File.ReadAllText(Path.Combine(Content, KeyName)));
            package?.Pictures.LoadRest();
            return package;
        }
        catch (Exception e) when (e is IOException or CryptographicException)
        {
            return null;
        }
    }

    static Package Read(byte[] file)
    {
        using var body = new MemoryStream(
            file,
            format.Length + SignatureBytes,
            file.Length - format.Length - SignatureBytes
        );
        using var reader = new BinaryReader(body);
        var (name, version) = (reader.ReadString(), reader.ReadInt32());
        var pages = new ArraySegment<byte>[reader.ReadInt32()];
        for (var i = 0; i < pages.Length; i++)
        {
            var length = reader.ReadInt32();
            pages[i] = new(file, format.Length + SignatureBytes + (int)body.Position, length);
            body.Position += length;
        }
        using var texts = new BinaryReader(new ZLibStream(body, CompressionMode.Decompress));
        var pictures = new PictureBook(texts.ReadString(), page => PackedPage.Read(Stream(pages[page])));
        var scores = new Dictionary<string, string>();
        for (var count = texts.ReadInt32(); count > 0; count--)
            scores[texts.ReadString()] = texts.ReadString();
        return new Package(name, version, pictures, scores);

        static MemoryStream Stream(ArraySegment<byte> page) => new(page.Array!, page.Offset, page.Count);
    }

    // ---- Writing

    /// <param name="pages">As <see cref="PackedPage"/> has them.</param>
    public static byte[] Write(
        string name,
        int version,
        string pictures,
        IReadOnlyList<byte[]> pages,
        IReadOnlyDictionary<string, string> scores,
        ECDsa key
    )
    {
        using var body = new MemoryStream();
        using (var writer = new BinaryWriter(body, Encoding.UTF8, leaveOpen: true))
        {
            writer.Write(name);
            writer.Write(version);
            writer.Write(pages.Count);
            foreach (var page in pages)
            {
                writer.Write(page.Length);
                writer.Write(page);
            }
        }
        using (var texts = new BinaryWriter(new ZLibStream(body, CompressionLevel.SmallestSize, leaveOpen: true)))
        {
            texts.Write(pictures);
            texts.Write(scores.Count);
            foreach (var (clip, text) in scores)
            {
                texts.Write(clip);
                texts.Write(text);
            }
        }
        return [.. format, .. key.SignData(body.ToArray(), HashAlgorithmName.SHA256), .. body.ToArray()];
    }
}

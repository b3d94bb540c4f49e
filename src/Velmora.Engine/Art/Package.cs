using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Velmora.Engine.Art;

/// <summary>
/// The pictures and scores of one world in a single file, which a small copy of the game downloads when it needs them.
/// A package holds no code, and no name in it is ever used as a path. A downloaded package must be signed by the game's
/// publisher.
/// </summary>
public sealed class Package
{
    /// <summary>How the name of a package's file ends, right after the package's own name.</summary>
    public const string Ending = "bundle";

    /// <summary>The file beside the program that holds the publisher's public key.</summary>
    public const string KeyName = "packages.key";

    static readonly byte[] format = "VELMORA1"u8.ToArray();
    const int SignatureBytes = 64;

    Package(string name, int version, PictureBook pictures, IReadOnlyDictionary<string, string> scores)
    {
        Name = name;
        Version = version;
        Pictures = pictures;
        Scores = scores;
    }

    public string Name { get; }
    public int Version { get; }
    public PictureBook Pictures { get; }

    /// <summary>The texts of the scores, by the name of their music clip.</summary>
    public IReadOnlyDictionary<string, string> Scores { get; }

    static string Content => Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>
    /// The packages that were installed with the game. They are trusted like the program itself, so their signatures
    /// aren't checked.
    /// </summary>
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

    /// <summary>Reads a downloaded package; null if its signature doesn't match its content.</summary>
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

    /// <summary>
    /// Checks a package with the game's own key on another thread, and loads its pictures so that they are ready to be
    /// drawn.
    /// </summary>
    public static async Task<Package?> CheckAsync(byte[] file)
    {
        await GameThread.Leave();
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
        var name = reader.ReadString();
        var version = reader.ReadInt32();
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

    /// <param name="pages">The packed pages, as <see cref="PackedPage"/> writes them.</param>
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

/*
 * Writes a small signed package, checks it against a public key and uses its pictures and scores.
 * One test joins the package's book with another book. The other damages the bytes in many ways
 * and expects null each time rather than an exception. Keys are made afresh in each test, so
 * nothing depends on a stored one.
 */
using System.Security.Cryptography;
using Velmora.Engine.Art;

namespace Velmora.Engine.Tests.Art;

public class PackageTests
{
    static byte[] Page(params uint[] pixels)
    {
        using var page = new MemoryStream();
        PackedPage.Write(page, pixels);
        return page.ToArray();
    }

    /// <summary>
    /// The drum is the second of the page's two pixels, so its colour starts at byte 4. In
    /// little-endian order 0x04030201 is the bytes 1, 2, 3, 4.
    /// </summary>
    static byte[] Toys(ECDsa key) =>
        Package.Write(
            "toy",
            version: 3,
            "page 2 1\nsubject drum\npicture drum 1 0 1 1 0 0\n",
            [Page(1, 0x04030201)],
            new Dictionary<string, string> { ["world_toy_loop"] = "tempo 100" },
            key
        );

    [Fact]
    public void A_package_is_one_more_book_beside_the_others()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var toys = Package.Check(Toys(key), key.ExportSubjectPublicKeyInfoPem())!;
        Assert.Equal(("toy", 3, "tempo 100"), (toys.Name, toys.Version, toys.Scores["world_toy_loop"]));

        var before = new PictureBook("page 1 1\nsubject mole\npicture mole 0 0 1 1 0 0\n", _ => []);
        var book = before.With(toys.Pictures);
        var drum = book["drum"];
        // With hands on the same picture object, and the assertions below show that it returns a
        // new book and leaves the old one as it was.
        Assert.Same(toys.Pictures["drum"], drum);
        Assert.Equal([1, 2, 3, 4], drum.Sheet.Pixels[4..]);
        Assert.True(book.Has("mole") && !before.Has("drum"));
        Assert.Equal(["drum", "mole"], book.Subjects.Order());
    }

    [Fact]
    public void Only_what_is_whole_and_signed_by_the_right_hand_is_read()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        using var another = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var (good, publicKey) = (Toys(key), key.ExportSubjectPublicKeyInfoPem());
        // Each round flips one bit of one byte, then cuts the package off before that byte. The
        // first cut leaves an empty array, which must give null too.
        for (var at = 0; at < good.Length; at++)
        {
            var changed = good.ToArray();
            changed[at] ^= 1;
            Assert.Null(Package.Check(changed, publicKey));
            Assert.Null(Package.Check(good[..at], publicKey));
        }
        // An extra byte at the end and a whole package signed with a different key are refused as
        // well.
        Assert.Null(Package.Check([.. good, 0], publicKey));
        Assert.Null(Package.Check(Toys(another), publicKey));
    }
}

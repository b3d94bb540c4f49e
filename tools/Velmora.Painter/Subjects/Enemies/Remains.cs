using Velmora.Painter.Subjects.Enemies.Music;
using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Enemies;

/// <summary>Particles that fly about when an enemy is beaten, in the colours of its kind.</summary>
sealed class Remains : ISubjects
{
    static readonly string[] drop = [".000..", "043300", "0W3220", "033210", ".0210.", "..00.."];
    static readonly string[] smallDrop = [".00.", "0430", "0320", ".00."];
    static readonly string[] feather = ["...00.", "..0440", ".04330", "04330.", "0330..", "100..."];
    static readonly string[] smallFeather = ["..00", ".040", "030.", "10.."];
    static readonly string[] chip = [".000.", "04330", "03220", ".0210", "..00."];
    static readonly string[] smallChip = ["000", "030", "00."];

    public void AddTo(Album album)
    {
        void Add(string name, Ramp ramp, string[] large, string[] small)
        {
            album.Add($"remains/{name}", () => Air.Bits(large, ramp));
            album.Add($"remains/{name}-small", () => Air.Bits(small, ramp));
        }

        Add("sky", Sky, drop, smallDrop);
        Add("berry", Berry, drop, smallDrop);
        Add("petal", Petal, drop, smallDrop);
        Add("earth", Soil, [".33.", "3222", "2221", ".11."], ["32", "21"]);
        Add("nightcap", Violet, [".000.", "03320", "0p220", ".000."], [".00.", "0320", ".00."]);
        Add("sunflower", Gold, [".00...", "0440..", "043320", ".03210", "..000."], [".00.", "0430", ".010"]);
        Add("seed", Ink, [".11..", "1CC11", "11CC1", "..11."], ["11.", "1C1"]);
        Add("down", Cream, feather, smallFeather);
        Add("plume", Water, feather, smallFeather);
        Add("fluff", Plum, [".0.0.", "03320", "03220", ".0200"], ["0.0", "030", ".0."]);
        Add("bone", Cream, ["00....", "0400..", ".0330.", "..0330", "...030", "....00"], ["000.", "0330", ".000"]);
        Add("curl", Cream, [".0000.", "044330", "030030", "030.00", "03000.", ".0330."], [".00.", "0430", "0300"]);
        Add("shard", Ink, ["000...", "03300.", "023330", ".00230", "...000"], ["000", "020", ".00"]);
        Add("soot", Ink, [".333.", "34433", "33322", ".322."], [".3.", "332", ".2."]);
        Add("mist", FeltMint, [".333..", "344433", "334433", ".3333."], [".33.", "3443", ".33."]);
        Add("dust", Ember, [".00.", "0430", "0320", ".00."], [".0.", "030", ".0."]);
        Add("red-chip", Berry, chip, smallChip);
        Add("gold-chip", Gold, chip, smallChip);
        album.Add(
            "remains/cog",
            () =>
                Air.Bits(
                    [".0.00.0.", "0400.040", "04333330", ".030030.", ".030030.", "03333320", "0200.020", ".0.00.0."],
                    Gold
                )
        );
        album.Add(
            "remains/spring",
            () => Air.Bits([".0000..", "0443320", ".00000.", "0443320", ".00000.", "0443320", "..0000."], Steel)
        );
        album.Add("remains/screw", () => Air.Bits(["0000", "0430", ".020", ".030", ".020", "..0."], Steel));
        album.Add("remains/note", () => Quaver.Tiny(Violet));
        album.Add(
            "remains/lily",
            () => Air.Bits([".00.00.", "0330330", "0234320", ".03Y30.", "0230320", ".00.00."], Petal)
        );
    }
}

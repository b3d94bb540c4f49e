using Velmora.Workshop;
using Velmora.World.Maps;

namespace Velmora.Data.Tests.Workshop;

public sealed class StageTextTests
{
    /// <summary>The text of a stage of 5 × 5 cells that begins with these cells.</summary>
    static string Text(string cells) => $"2|5,5|{cells}{new string('/', 24 - cells.Count(sign => sign == '/'))}";

    /// <summary>The cells inside the ring of wall, one below the other, without those that are empty.</summary>
    static string[] Shown(MapFile map) =>
        [
            .. from row in Enumerable.Range(1, map.Height - 2)
            from x in Enumerable.Range(1, map.Width - 2)
            let things = map.ThingsAt(x, row)
                .Select(thing =>
                    string.Join(
                        ' ',
                        [
                            thing.Template,
                            .. thing.Parameters.Names.Select(name => $"{name}={thing.Parameters.Text(name)}"),
                        ]
                    )
                )
            let all = string.Join(" + ", [.. Ground(map, x, row), .. things])
            where all != ""
            select $"{x},{row} {all}",
        ];

    static IEnumerable<string> Ground(MapFile map, int x, int row)
    {
        if (map.MarkAt(x, row) == MapMark.Barrier)
            yield return "barrier";
        if (map.GroundAt(x, row) != "")
            yield return map.GroundAt(x, row);
    }

    [Fact]
    public void Text_and_map_are_the_same_stage()
    {
        // Barriers, details, a slime whose path crosses a plate, a shooter that faces left, and thorns with their own
        // rhythm.
        var text = Text(
            "_4,1,3,0,/1/2/3//2_1,52,3,0,#0,12,3,0.3,1100/_0,14,0,1,/_5,109,3,0,/_5,108,3,0,"
                // A cart with a path of three steps on five rails that turn a corner.
                + "//_5,106,3,0,/_5,101,1,0,113#5,107,3,0,/_5,107,3,0,/_5,103,3,0,/////_5,106,3,0,"
        );
        var map = StageText.Read(text)!;

        Assert.Equal(
            [
                "1,1 P-Start",
                "2,1 barrier",
                "3,1 path",
                "4,1 barrier + path",
                "1,2 path + PZF-PressureFloor + E-RedSlime delay=0.3 path=R2L2",
                "2,2 E-SeedShooter face=Left delay=1",
                "3,2 FT-FloorSpike delay=1.93",
                "4,2 FT-FloorSpike",
                "1,3 RPL-RailEnd",
                "2,3 MI-Minecart face=Right + RA-Rail",
                "3,3 RA-Rail",
                "4,3 RT-RailTurn arms=LD",
                "4,4 RPL-RailEnd",
            ],
            Shown(map)
        );
        Assert.Equal(text.Replace("_5,101,1,0,113#5,107,3,0,", "_5,107,3,0,#5,101,1,0,113"), StageText.Write(map));
        Assert.Equal(StageText.Write(map), StageText.Write(StageText.Read(StageText.Write(map))!));
    }

    [Theory]
    [InlineData("")]
    [InlineData("2|5,5")]
    [InlineData("2|4,5|_4,1,3,0,")]
    [InlineData("2|5,13|_4,1,3,0,")]
    [InlineData("2|5,x|_4,1,3,0,")]
    [InlineData("2|5,5|_0,11,3,0,")]
    [InlineData("2|5,5|1_4,1,3,0,")]
    [InlineData("2|5,5|_4,1,3,0,/_4,1,3,0,")]
    public void Without_its_size_and_its_one_start_it_is_no_stage(string text) => Assert.Null(StageText.Read(text));

    [Theory]
    [InlineData("_0,999,3,0,")]
    [InlineData("_9,11,3,0,")]
    [InlineData("_0,11,7,0,")]
    [InlineData("_0,11,3,NaN,")]
    [InlineData("_0,11,3,0,4")]
    [InlineData("_0,11,3,0")]
    [InlineData("_0,eleven,3,0,")]
    [InlineData("1_0,11,3,0,")]
    // A cart whose path has only one step, and a rail without a cart.
    [InlineData("_5,101,1,0,1")]
    [InlineData("_5,107,3,0,")]
    public void Broken_pieces_cost_only_themselves(string cell) =>
        Assert.Equal(
            ["1,1 P-Start", "4,1 DP-Pot"],
            Shown(StageText.Read(Text($"_4,1,3,0,//{cell}/_2,72,3,0,"))!).Where(line => !line.EndsWith("barrier"))
        );

    /// <summary>The hero may start on a plate, but a slime, a pot or a trap can't share his first cell.</summary>
    [Theory]
    [InlineData("_4,1,3,0,#0,11,3,0,")]
    [InlineData("_2,72,3,0,#4,1,3,0,")]
    [InlineData("_1,52,3,0,#4,1,3,0,#0,14,0,1,", "PZF-PressureFloor")]
    public void Nobody_stands_on_the_heros_start(string cell, params string[] below) =>
        Assert.Equal(
            [.. below, "P-Start"],
            StageText.Read(Text(cell))!.ThingsAt(1, 1).Select(static thing => thing.Template)
        );

    [Theory]
    [InlineData("E-BlueSlime", "barrier", false)]
    [InlineData("E-BlueSlime", "DP-Pot", false)]
    [InlineData("E-BlueSlime", "P-Start", false)]
    [InlineData("E-BlueSlime", "PZF-PressureFloor", true)]
    [InlineData("E-BlueSlime", "RA-Rail", true)]
    [InlineData("DP-Pot", "PZF-PressureFloor", false)]
    [InlineData("T-TrapArrowShooter", "PZF-PressureFloor", true)]
    [InlineData("T-TrapArrowShooter", "RA-Rail", false)]
    [InlineData("P-Start", "E-BlueSlime", false)]
    [InlineData("PZF-PressureFloor", "DP-Pot", false)]
    [InlineData("PZF-PressureFloor", "SP1-Stone", true)]
    [InlineData("PZF-PressureFloor", "P-Start", true)]
    [InlineData("PZF-PressureFloor", "FT-FloorSpike", false)]
    public void A_cell_takes_what_doesnt_hide_or_stop_what_is_there(string piece, string there, bool fits)
    {
        var map = MapFile.Parse("stage", $"[legend]\na  {there}\n\n[plan]\n###\n#a#\n###");
        var found = WorkshopCatalogue.Written.Objects.First(one => one.Thing.Template == piece);

        Assert.Equal(fits, Placement.CanDropObject(map, found, new(1, 1)));
    }

    [Theory]
    [InlineData("R3D", "R3D")]
    // Rails never lead back to their own beginning.
    [InlineData("RDL2U", "RDL2")]
    // A pot breaks, a rock doesn't, and a buffer lies behind the cart.
    [InlineData("RDR", "RD")]
    [InlineData("D", "")]
    public void Rails_end_before_whatever_stops_a_cart(string wanted, string laid)
    {
        var map = MapFile.Parse(
            "stage",
            """
            #######
            #.R...#
            #.....#
            #..uR.#
            #.....#
            #######
            """
        );

        Assert.Equal(laid, MapPath.Write([.. Track.Fit(map, new(2, 2), MapPath.Read(wanted))]));
    }
}

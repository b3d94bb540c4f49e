using Velmora.Words;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Data.Tests.World.Maps;

public class MapFileTests
{
    [Fact]
    public void Reads_what_was_drawn()
    {
        var map = MapFile.Parse(
            "forest-99",
            """
            name        Hidden Floor
            place       stage
            world       Forest
            set         hard
            number      99
            transition  PreviousLocationIsCheckpoint
            in          Left
            out         Right
            extras      target-marks
            camera-fix  1 0 -1.5 0

            [legend]
            r  E-RedSlime hp=2 path=R4 delay=0.5  // marches
            h  DP-Bush + PZF-PressureFloor
            K  IP-OwlStatue size=2x2

            [scene]
            IntroCutscene
            first   L3 D2 U2
            second  D2 D2 R2

            [plan]
            #########
            ##K&h~,##
            :I&&r..O:
            ###...###
            #########

            [ground]
            #########
            #gggmpp##
            pppppsspp
            ###ggg###
            #########
            """
        );

        Assert.Equal(("Hidden Floor", "forest-99", 99, true), (map.Title, map.Name, map.Number, map.IsHard));
        Assert.Equal((9, 5), (map.Width, map.Height));
        Assert.Equal((1, 0, -1.5f, 0), map.CameraFix);
        Assert.Equal(["target-marks"], map.Extras);
        Assert.Equal(["L3", "D2", "U2"], map.Scene["first"]);
        Assert.Equal(("moss", ""), (map.GroundAt(4, 1), map.GroundAt(0, 0)));
        Assert.Equal(
            [MapMark.Wall, MapMark.None, MapMark.Barrier, MapMark.NoDrop],
            [map.MarkAt(0, 0), map.MarkAt(4, 1), map.MarkAt(5, 1), map.MarkAt(6, 1)]
        );
        Assert.Equal(["DP-Bush", "PZF-PressureFloor"], map.ThingsAt(4, 1).Select(thing => thing.Template));

        var slime = Assert.Single(map.Things, thing => thing.Code == "E");
        Assert.Equal(
            (4, 2, 2, 0.5f),
            (slime.X, slime.Row, slime.Parameters.Number("hp"), slime.Parameters.Float("delay"))
        );

        Assert.Equal("IP-OwlStatue", Assert.Single(map.ThingsAt(2, 2)).Template);

        Assert.Equal(
            ["DO-DoorCheckpointEntrance Previous Left", "DO-DoorForest Next Right"],
            map.Things.Where(thing => thing.Code == "DO")
                .Select(door => $"{door.Template} {door.Parameters.Text("order")} {door.Parameters.Text("side")}")
        );
        Assert.Equal(new(2, 2), map.Start);
    }

    [Fact]
    public void A_test_draws_only_the_plan()
    {
        var map = MapFile.Parse(
            "test",
            """
            ####O#
            #@o.x#
            ######
            """
        );

        Assert.Equal(new(1, 1), map.Start);
        Assert.Equal(["Up"], map.ThingsAt(4, 0).Select(door => door.Parameters.Text("side")));
        Assert.Equal(["P-Start", "SP1-Stone", "PZF-PressureFloor"], map.Things.Skip(1).Select(thing => thing.Template));
    }

    [Theory]
    [InlineData("b  E-BlueSlme", "row 4: nothing is called \"E-BlueSlme\". Did you mean \"E-BlueSlime\"?")]
    [InlineData("b  E-BlueSlime ph=2", "row 4: E-BlueSlime has no parameter \"ph\". Did you mean \"hp\"?")]
    [InlineData(
        "b  E-BlueSlime path=R3X",
        "row 4: path=R3X isn't letters of L, R, U, D and N with counts, as in R3D2."
    )]
    [InlineData("b  E-BlueSlime hp", "row 4: \"hp\" isn't a parameter and its value, as in hp=2.")]
    [InlineData("c  E-BlueSlime", "row 8: cell 1,1 holds \"b\", which no legend explains.")]
    [InlineData("b  floor\n[plan]\n####", "row 8: [plan] stands here for the second time.")]
    [InlineData("b  IP-OwlStatue size=axb", "row 4: size=axb isn't columns x rows, as in 2x2.")]
    [InlineData("b  IP-OwlStatue size=99999x99999", "row 4: size=99999x99999 isn't columns x rows, as in 2x2.")]
    [InlineData(
        "b  IP-OwlStatue size=9x9",
        "row 8: cell 1,1: IP-OwlStatue, 9 x 9 cells, reaches beyond the drawing: move it, or make it smaller."
    )]
    [InlineData("b  BEN-House", "row 8: cell 1,1: BEN-House works only in a town: take it out.")]
    [InlineData(
        "b  DP-Bush + E-Mole",
        "row 8: cell 1,1: E-Mole and DP-Bush want the same place at 1,1: move one of them."
    )]
    [InlineData("b  barrier + no-drop", "row 4: a cell can't be barrier and no-drop: choose one.")]
    [InlineData("b  wall + E-Mole", "row 8: cell 1,1: E-Mole stands in a wall: move it.")]
    public void A_mistake_names_its_row_and_the_likely_name(string entry, string message)
    {
        var text = $"""
            place  stage
            world  Forest
            [legend]
            {entry}

            [plan]
            ###
            #b#
            ###
            """;

        var exception = Assert.Throws<MapException>(() => MapFile.Parse("test", text));

        Assert.Equal($"maps/test, {message}", exception.Mistakes.First());
    }

    [Theory]
    [InlineData("wrold  Forest", "row 1: a head has no line \"wrold\". Did you mean \"world\"?")]
    [InlineData("world  Forrest", "row 1: world can't be \"Forrest\". Did you mean \"Forest\"?")]
    [InlineData("camera 6", "row 1: \"camera\" needs 2 numbers.")]
    [InlineData("in  Up Down", "row 1: \"in\" needs one word.")]
    [InlineData("world  Forest Toy", "row 1: \"world\" needs one word.")]
    public void A_mistake_in_the_head_is_named(string line, string message)
    {
        var exception = Assert.Throws<MapException>(() => MapFile.Parse("test", $"{line}\n[plan]\n###"));

        Assert.Equal([$"maps/test, {message}"], exception.Mistakes);
    }

    [Theory]
    [InlineData("[plan]\n###\n##\n", "row 3: this line has 2 cells, the plan's first has 3.")]
    [InlineData("[plan]\n###\n\n[ground]\n###\n###", "row 5: the ground has 2 rows, the plan 1.")]
    [InlineData("[plan]\n#&#", "row 2: cell 1,0: \"&\" belongs to a big thing, but none reaches this cell.")]
    [InlineData(
        "place practice\n[plan]\n####\n#@.O\n####",
        "row 4: cell 3,1: nobody gets through a door at the drawing's edge: add a line to the plan, with the threshold \":\" behind the door."
    )]
    [InlineData("[plan]\n###\n\n[ground]\ng?g", "row 5: \"?\" in column 1 paints no ground.")]
    public void A_mistake_in_the_drawing_is_named(string text, string message)
    {
        var exception = Assert.Throws<MapException>(() => MapFile.Parse("test", text));

        Assert.Equal([$"maps/test, {message}"], exception.Mistakes);
    }

    /// <summary>
    /// Anybody may send a stage, so the limits for players' stages are tighter than those for the game's own maps.
    /// </summary>
    [Theory]
    [InlineData("E-BlueSlime path=R50L51", 3, "row 3: path has 101 steps; 100 are enough.")]
    [InlineData(
        "TC-TreasureChestBasic",
        3,
        "row 5: cell 1,0: TC-TreasureChestBasic isn't for players' stages: take it out."
    )]
    [InlineData("floor", 15, "row 5: 15 x 1 cells are too many; 14 x 14 are enough.")]
    public void Players_stages_have_tighter_limits(string entry, int width, string message)
    {
        var text = $"""
            place  stage
            [legend]
            b  {entry}
            [plan]
            #b{new string('#', width - 2)}
            """;
        _ = MapFile.Parse("test", text);

        var exception = Assert.Throws<MapException>(() => MapFile.Parse("test", text, MapVocabulary.ForPlayers));

        Assert.Equal([$"maps/test, {message}"], exception.Mistakes);
    }

    [Theory]
    [InlineData("#@b#")]
    [InlineData("#.b#", "maps/test: a stage has one start, not 0.")]
    [InlineData(
        "#@@#",
        "maps/test: a stage has one start, not 2.",
        "maps/test: nothing ends this stage: it has no enemies and no plates."
    )]
    [InlineData("#@b.", "maps/test, row 6, cell 3,1: wall closes every edge, but not here.")]
    [InlineData("#@bm#", "maps/test, row 6, cell 3,1: this cart stands on no rail: add \"+ RA-Rail\".")]
    public void Players_stages_can_be_played(string row, params string[] faults)
    {
        var edge = new string('#', row.Length);

        var map = MapFile.Parse(
            "test",
            $"[legend]\nb  E-BlueSlime\nm  MI-Minecart\n[plan]\n{edge}\n{row}\n{edge}",
            MapVocabulary.ForPlayers
        );

        Assert.Equal(faults, PlayersRules.Check(map).Select(fault => $"{fault}"));
    }

    [Fact]
    public void A_map_can_be_changed()
    {
        var map = MapFile.Parse(
            "test",
            """
            place  stage

            [legend]
            s  E-BlueSlime path=R2    // marches
            K  IP-OwlStatue size=2x2

            [plan]
            #######
            #s..K&#
            #.u.&&#
            #...o.#
            #######
            """
        );

        var slime = new MapThing("E-BlueSlime", Parameters.Parse("path=D2 delay=0.5"), 1, 2);
        Assert.Equal(
            "DP-Pot and E-BlueSlime want the same place at 1,1: move one of them.",
            map.Objection(new("DP-Pot", Parameters.None, 1, 1))
        );
        var changed = map.Put(slime)
            .Take(map.ThingsAt(5, 2))
            .Mark(MapMark.Barrier, new(4, 1), new(3, 1))
            .Paint("path", new Vector2Int(1, 3))
            .Resize(6, 6)
            .Put(slime with { X = 2, Row = 4 });

        Assert.Equal(
            """
            place  stage

            [legend]
            s  E-BlueSlime path=R2    // marches
            A  E-BlueSlime path=D2 delay=0.5

            [plan]
            ######
            #s.~~#
            #Au..#
            #...o#
            #.A..#
            ######

            [ground]
            ######
            ######
            ######
            #p####
            ######
            ######
            """,
            changed.ToString()
        );
        Assert.Throws<MapException>(() => changed.Put(slime));
    }
}

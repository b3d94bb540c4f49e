/*
 * Tries MapRules.Check by itself on a stage that keeps its rules, then on the same stage with one
 * text exchanged. FaultsAfter makes the exchange, parses the result and returns the faults as
 * texts, of which a case gives the end.
 */
using Velmora.Tools.Maps;
using Velmora.World.Maps;

namespace Velmora.Tools.Tests.Maps;

public class MapRulesTests
{
    /// <summary>
    /// Cells count from 0 within the plan, so b stands at 5,6. The plan draws 17 rows, of which 16
    /// are seen; one more makes the 17 that a case complains of. The door at 1,13 needs 2,13 and
    /// 3,13 empty.
    /// </summary>
    const string GoodStage = """
        name        Test
        place       stage
        world       Forest
        set         normal
        number      99
        transition  Normal
        in          Left
        out         Up

        [legend]
        b  E-BlueSlime hp=1 path=R2

        [plan]
        ######:#####
        ######O#####
        ##........##
        ##.........#
        ##.........#
        ##.........#
        ##...b.....#
        ##.........#
        ##.........#
        ##.........#
        ##.........#
        ##.........#
        ##.........#
        :I.........#
        ##.........#
        ###.....####
        ############
        """;

    /// <summary>
    /// If this fails, the cases below prove little, as their faults may not come from what they
    /// spoil.
    /// </summary>
    [Fact]
    public void A_good_stage_has_no_fault() => Assert.Empty(FaultsAfter("", ""));

    /// <summary>Each case spoils the good stage in one place.</summary>
    [Theory]
    [InlineData("number      99", "number      98", "maps/forest-99: by its head this is forest-98.")]
    [InlineData(
        "hp=1 path=R2",
        "hp=1 path=R2\nq  DP-Bush",
        "maps/forest-99: row 12 explains \"q\", which isn't drawn."
    )]
    [InlineData("...b.....#", "...b...&.#", "cell 9,6: \"&\" belongs to a big thing, but none reaches this cell.")]
    [InlineData("...b.....#", "...b......", "cell 11,6: the ring of wall is open here.")]
    [InlineData(
        "\n############",
        "\n############\n############",
        "maps/forest-99: 17 rows are seen; make it 16 or at least 20."
    )]
    [InlineData("######:#####", "############", "cell 6,0: behind a door lies its threshold \":\".")]
    [InlineData(":I.........#", ":I.\"\".......", "cell 3,13: the two cells in front of a door stay empty.")]
    [InlineData(
        ":I.........#",
        "##.........#",
        "maps/forest-99: the head's \"in\" asks for 1 way back, the plan has 0."
    )]
    [InlineData("out         Up", "out         Left", "maps/forest-99: both doors lie on the same side.")]
    [InlineData(
        "##........##",
        "##..@.....##",
        "cell 4,2: a start marker beside a way back leaves a second hero on the grid."
    )]
    public void A_fault_names_the_cell_and_the_rule(string good, string bad, string message) =>
        Assert.Contains(FaultsAfter(good, bad), fault => fault.EndsWith(message));

    static IReadOnlyList<string> FaultsAfter(string good, string bad)
    {
        // Replace throws on an empty search text, so "" stands for the stage as it is. Otherwise
        // it changes each place where the text occurs, and a case has to quote enough to hit just
        // one.
        var text = good == "" ? GoodStage : GoodStage.Replace(good, bad);
        // A case whose text no longer occurs in the stage fails here with a plain reason, not as a
        // missing fault.
        Assert.True(good == "" || text != GoodStage, "The case spoils nothing.");
        return [.. MapRules.Check(MapFile.Parse("forest-99", text)).Select(fault => fault.ToString())];
    }
}

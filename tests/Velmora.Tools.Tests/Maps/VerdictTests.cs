/*
 * Tries Verdict.Of, the judgement on a whole map, on a stage, a room and some of the game's own
 * maps. A case spoils its map and looks for the end of the fault that this has to bring; others
 * may come with it. Faults spoils the texts kept here, and FaultsOf spoils a map read from the
 * content folder. The faults range from the head and the frame to what shows only when stones are
 * solved or the map is played.
 */
using Velmora.Tools.Maps;
using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Tools.Tests.Maps;

public class VerdictTests
{
    /// <summary>
    /// The cases count on these places. b at 5,6 walks to 7,6, so an S there blocks its way. With
    /// L1D7 it would end at 4,13, three steps from the entrance at 1,13. The corner 2,2 has just
    /// three free neighbours, 3,2, 2,3 and 3,3, too few for 4 coins, and a stone there can't be
    /// moved at all, as there is wall to its left and above it.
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
    /// A room follows other rules than a stage: its number settles which sides it leads between,
    /// here 4 from Left to Right. Cases spoil the cell 5,3 beside the portal H, and 6,6 in the
    /// middle, where a heart may lie.
    /// </summary>
    const string GoodRoom = """
        name        Test
        place       room
        number      4
        in          Left
        out         Right
        camera      6.5 -5.5

        [plan]
        #############
        #############
        ####!...!####
        ###...H...###
        ##.........##
        ##.........##
        #I.........O#
        ##.........##
        ##.........##
        ###.......###
        ####!...!####
        #############
        #############
        """;

    /// <summary>
    /// The empty texts leave both maps unspoilt. Without this test a case below could pass on a
    /// fault that its map had from the start.
    /// </summary>
    [Fact]
    public void Good_maps_have_no_fault()
    {
        Assert.Empty(Faults("forest-99", GoodStage, "", ""));
        Assert.Empty(Faults("room-04", GoodRoom, "", ""));
    }

    /// <summary>Each case spoils the good stage in one place.</summary>
    [Theory]
    // The file
    [InlineData("number      99", "number      98", "maps/forest-99: by its head this is forest-98.")]
    [InlineData("path=R2", "path=R2\nq  DP-Bush", "maps/forest-99: row 12 explains \"q\", which isn't drawn.")]
    // The frame
    [InlineData(".b.....#", ".b......", "cell 11,6: the ring of wall is open here.")]
    [InlineData(
        "###.....####",
        "###.....####\n############",
        "maps/forest-99: 17 rows are seen; make it 16 or at least 20."
    )]
    [InlineData("######:#####", "############", "cell 6,0: behind a door lies its threshold \":\".")]
    [InlineData(":I.........#", ":I.\".......#", "cell 3,13: the two cells in front of a door stay empty.")]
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
    // What stands there
    [InlineData("##........##", "##g.......##", "cell 2,2: its 4 coins need as many free cells around it, not 3.")]
    [InlineData(
        "##........##\n##.........#",
        "##.#......##\n###........#",
        "cell 2,2: nobody gets here, but coins do: draw wall or \",\"."
    )]
    [InlineData(".b.....#", ".b.o...#", "maps/forest-99: 1 stones need as many pressure floors, not 0.")]
    [InlineData("##........##", "##o..x....##", "cell 2,2: no push brings this stone from here onto a pressure floor.")]
    // Enemies
    [InlineData("hp=1", "hp=3", "cell 5,6: E-BlueSlime has 1 hp on every stage.")]
    [InlineData(".b.....#", ".b.S...#", "cell 5,6: after 2 s its way is blocked at 7,6.")]
    [InlineData("path=R2", "path=L1D7", "cell 5,6: it comes within 3 steps of the entrance.")]
    public void A_fault_names_the_cell_and_the_rule(string good, string bad, string message) =>
        Assert.Contains(Faults("forest-99", GoodStage, good, bad), fault => fault.EndsWith(message));

    [Theory]
    [InlineData("out         Right", "out         Up", "maps/room-04: room 4 leads from Left to Right.")]
    [InlineData(
        "...H...",
        "..\"H...",
        "cell 5,3: rooms hold only blocks, living props, the portal and doors, no DP-Bush."
    )]
    [InlineData("...H...", ".......", "maps/room-04: a room has one town portal.")]
    [InlineData("I.........O", "I....*....O", "cell 6,6: a heart may lie here: keep the cell free.")]
    public void Rooms_have_rules_of_their_own(string good, string bad, string message) =>
        Assert.Contains(Faults("room-04", GoodRoom, good, bad), fault => fault.EndsWith(message));

    /// <summary>A boss needs a round for each blow, and room for what he leaves.</summary>
    [Theory]
    [InlineData("BO-BossForest ", "BO-BossForest hp=7 ", "cell 4,4: BO-BossForest can take 3 to 6 hits, not 7.")]
    [InlineData("BO-BossForest ", "BO-BossForest hp=2 ", "cell 4,4: BO-BossForest can take 3 to 6 hits, not 2.")]
    [InlineData(
        "#.........#\n#.........#\n#.........#\n",
        "#..&&&....#\n#..&&&....#\n#..K&&....#\n",
        "maps/forest-17: an arena has one boss, not 2."
    )]
    [InlineData(
        "#.........#\n#.........#\n",
        "#.........#\n#....R....#\n",
        "cell 5,6: the victor needs this cell when the boss has fallen."
    )]
    [InlineData("&&&...#\n#...K", "&&&.R.#\n#...K", "cell 8,3: the letter needs this cell when the boss has fallen.")]
    public void Arenas_have_rules_of_their_own(string good, string bad, string message) =>
        Assert.Contains(FaultsOf("forest-17", good, bad), fault => fault.EndsWith(message));

    /// <summary>Each message names what the simulated players couldn't beat, pass or reach.</summary>
    [Theory]
    [InlineData(
        "toy-02",
        "k  E-ToyCar path=L2",
        "k  E-ToyCar path=L3D4",
        "cell 10,5: it goes for him at the entrance: keep it out of that row and column."
    )]
    [InlineData(
        "toy-07",
        "#\"........##\n#\"\"..d..h.##\n#.........##",
        "#\"..TTT...##\n#\"\".TdT.h.##\n#...TTT...##",
        "cell 5,12: she lets nobody out here: leave a free cell beside her."
    )]
    [InlineData(
        "toy-04",
        "#..h......#\n#b..",
        "#T.h......#\n#bT.",
        "cell 1,17: nobody can step on this bell: leave a way to it."
    )]
    [InlineData(
        "music-03",
        "#.....##W###",
        "#.U&..##W###",
        "cell 2,5: what stands below hides it: nobody would look for it there."
    )]
    [InlineData(
        "music-09",
        "w  E-WigSlime path=R2",
        "w  E-WigSlime path=R3",
        "cell 8,8: it can't walk its way to the end: something stands there."
    )]
    [InlineData(
        "forest-hard-06",
        "##t........#",
        "##t.......u#",
        "cell 10,5: somebody breaks this before he gets there: put it out of their way."
    )]
    [InlineData(
        "toy-10",
        ":I..L.....",
        ":I........",
        "cell 2,10: Toy Shooter hurts him 2.1 s after he came in, though he only stood there; 6 s are his."
    )]
    public void Other_worlds_have_rules_of_their_own(string map, string good, string bad, string message) =>
        Assert.Contains(FaultsOf(map, good, bad), fault => fault.EndsWith(message));

    /// <summary>One of the game's own maps, spoilt in one place.</summary>
    static IEnumerable<string> FaultsOf(string map, string good, string bad)
    {
        // The maps are read from the folder that the tests run in, so the build has to bring
        // content/maps along.
        var text = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "content", "maps", $"{map}.txt"));
        // Only the first place is changed, as a real map may repeat its rows, so a case has to
        // quote enough to make that the right one. For the letter's cell the quoted text runs on
        // into the next row: K at 4,4 fixes the row above as 3, and R lands at 8,3.
        var place = text.IndexOf(good, StringComparison.Ordinal);
        // A text that isn't in the map gives -1, and the slice throws: the case then fails at once
        // instead of judging the map unspoilt.
        var spoilt = text[..place] + bad + text[(place + good.Length)..];
        // Some of these faults depend on time in play: the toy-10 case takes away the L in the
        // entrance's row, and he is hurt 2.1 s after he came in, within the 6 s that are his.
        return Verdict.Of(GameMaps.Parse(map, spoilt)).Faults.Select(fault => fault.ToString());
    }

    /// <summary>
    /// Unlike FaultsOf it changes each place where the good text occurs. An empty one means the map
    /// as it is, and must not get to Replace, which throws on it.
    /// </summary>
    static IReadOnlyList<string> Faults(string name, string text, string good, string bad)
    {
        var spoilt = good == "" ? text : text.Replace(good, bad);
        // Stops a case that no longer changes anything, for instance after an edit of GoodStage.
        Assert.True(good == "" || text != spoilt, "The case spoils nothing.");
        return [.. Verdict.Of(MapFile.Parse(name, spoilt)).Faults.Select(fault => fault.ToString())];
    }
}

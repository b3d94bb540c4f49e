/*
 * Changes a faultless dungeon room in one respect per case and looks for the matching fault in
 * what Verdict.Of finds, which judges a single room. DungeonRules.CheckPools judges rooms together
 * and is tried with the same text.
 */
using Velmora.Tools.Maps;
using Velmora.World;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Tests.Maps;

/// <summary>A room of the dungeon that breaks a rule is told with the cell and the rule.</summary>
public sealed class DungeonRulesTests
{
    /// <summary>
    /// The stone at 2,6 lies in a groove: with wall above and below he can only push it left, onto
    /// the floor at 1,6. Open row 5 and he gets round to 1,6 and can push it right, out of the
    /// groove.
    /// </summary>
    const string Room = """
        name   Groove
        place  dungeon
        pool   0
        in     Down
        out    Right

        [legend]
        b  E-Bat path=R2

        [plan]
        ############
        #L.......L##
        #.........##
        #..b......##
        #.........##
        ####......##
        #xo.......O:
        ####......##
        #.........##
        #.........##
        #.........##
        #.........##
        #.........##
        #.........##
        #.........##
        ######I#####
        ######:#####
        """;

    [Theory]
    [InlineData("", "", "")]
    [InlineData(
        "out    Right|#xo.......O:",
        "out    Left|:O.xo.....##",
        "cell 1,6: who comes in from the side \"Down\" leaves by \"Right\", not \"Left\"."
    )]
    [InlineData(
        "####......##\n#xo",
        "#.........##\n#xo",
        "cell 2,6: this stone can get stuck, and nobody can begin the room anew: let it run in a groove."
    )]
    [InlineData("E-Bat", "E-Ghost", "cell 3,3: E-Ghost lives in pool 1 and deeper, not in 0.")]
    public void A_room_that_breaks_a_rule_names_the_cell(string good, string bad, string message)
    {
        var text = Room;
        // "|" parts changes that belong together, such as the head's "out" and the row with the
        // door. The empty pair is left out because Replace throws on an empty search text.
        foreach (var (from, to) in good.Split('|').Zip(bad.Split('|')).Where(change => change.First != ""))
            text = text.Replace(from, to);
        var faults = Verdict.Of(GameMaps.Parse("dungeon-0-down-9", text)).Faults.Select(fault => $"{fault}").ToList();
        if (message == "")
            Assert.Empty(faults);
        else
            Assert.Contains(faults, fault => fault.EndsWith(message));
    }

    /// <summary>
    /// The one room is entered from Down, so just Left is missing.
    /// </summary>
    [Fact]
    public void A_pool_needs_rooms_for_both_entrances() =>
        Assert.Equal(
            "maps/dungeon-0-down-1: pool 0 has no room that is entered from \"Left\".",
            $"{Assert.Single(DungeonRules.CheckPools([GameMaps.Parse("dungeon-0-down-1", Room)]))}"
        );
}

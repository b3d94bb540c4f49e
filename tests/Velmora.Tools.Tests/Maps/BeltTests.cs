/*
 * Checks belts from two sides: BeltRules.Check must name the cell where a ride can't end well, and
 * StoneSolver must reckon with rides when it looks for a solution. Both tests put their plan
 * behind the same Legend through Read.
 */
using Velmora.Tools.Maps;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Tests.Maps;

public class BeltTests
{
    /// <summary>
    /// The empty last line leaves a line break after [plan], so a plan begins in row 8 of the text,
    /// the row that the expected faults name.
    /// </summary>
    const string Legend = """
        out  Right
        [legend]
        >  FTR-DirectionalFloor face=Right
        <  FTR-DirectionalFloor face=Left
        v  FTR-DirectionalFloor face=Down
        ?  FTR-DirectionalFloor
        [plan]

        """;

    [Theory]
    [InlineData("#@.>>..O#")]
    [InlineData("#@.?...O#", "cell 3,0: this belt needs its way: add \"face=Left\", Right, Up or Down.")]
    [InlineData("#@.><..O#", "cell 3,0: these belts go round for ever: leave a cell of the ring plain.")]
    [InlineData(
        "#.<<@..O#",
        "cell 1,0: who comes to rest here can't get to the way on: leave a belt plain."
    )]
    [InlineData(
        "#..@>>x.O#",
        "cell 6,0: whoever rides after his stone pushes it off this plate: put a wall behind it."
    )]
    public void Every_ride_ends_where_a_way_leads_on(string plan, params string[] messages)
    {
        var map = Read(plan);
        Assert.Equal(
            messages.Select(message => $"maps/test, row 8, {message}"),
            BeltRules.Check(map, new(map)).Select(fault => $"{fault}")
        );
    }

    /// <summary>Stones ride as far as they find room; he takes a belt to get behind the second one.</summary>
    [Fact]
    public void Stones_and_hero_ride_to_the_solution()
    {
        var map = Read(
            """
            #########
            #@o>>v..#
            ##v##v..#
            ##v##x..#
            ##.ox####
            #########
            """
        );
        // A push names the cell he stands on and a direction, 1 for right and 3 for down. The
        // first stone rides from 3,1 to the floor at 5,3; from 2,1 he then steps down onto the
        // belt, which sets him off at 2,4, behind the second stone.
        Assert.Equal(
            [new(1, 1, 1), new(2, 1, 3) { Exit = new(2, 4) }, new(2, 4, 1)],
            new StoneSolver(map, new(map)).Solve()!.Pushes
        );
    }

    static MapFile Read(string plan) => GameMaps.Parse("test", Legend + plan);
}

/*
 * Gives StoneSolver small plans and compares its verdict: the pushes, the steps and the pushes
 * that lose a stone. Solve parses the plan and returns null when there is no solution.
 */
using Velmora.Tools.Maps;
using Velmora.World.Maps;

namespace Velmora.Tools.Tests.Maps;

public class StoneSolverTests
{
    [Fact]
    public void Finds_the_fewest_pushes_and_what_can_go_wrong()
    {
        // The stone goes right and then up. Against the left or the lower wall it would be lost.
        var verdict = Solve(
            """
            ######
            #..x.#
            #....#
            #@o..#
            #....#
            ######
            """
        )!;

        // Each push is the cell he stands on and a direction: 0 left, 1 right, 2 up, 3 down. The
        // stone goes from 2,3 to 3,3 and then up to 3,1. Between the first two pushes he takes two
        // steps round it, which with the three pushes makes the 5 below.
        Assert.Equal([new(1, 3, 1), new(3, 4, 2), new(3, 3, 2)], verdict.Pushes);
        Assert.Equal(5, verdict.Steps);
        Assert.True(verdict.Lost > 0);
        // Both are first pushes: one moves the stone from 2,3 to 1,3, the other to 2,4, and from
        // either wall it can't get back to the floor at 3,1.
        Assert.Equal([new(3, 3, 0), new(2, 2, 3)], verdict.FatalPushes);
    }

    [Fact]
    public void Says_when_stones_block_each_other() =>
        Assert.Null(
            Solve(
                """
                #######
                #@oo.x#
                #####x#
                #######
                """
            )
        );

    /// <summary>
    /// A sliding stone stops only at walls and other stones. It doesn't press the floors that it crosses.
    /// </summary>
    [Theory]
    [InlineData("#@z..x#", 1)]
    [InlineData("#@zx..#", null)]
    [InlineData("#@z.xox#", null)]
    public void Smooth_stones_slide_on(string row, int? pushes)
    {
        var wall = new string('#', row.Length);
        var verdict = Solve($"[legend]\nz  SP2-SlidingStonePuzzle\n[plan]\n{wall}\n{row}\n{wall}");
        // In the third case z stops at 4, on a floor, but now lies against o, which nobody can
        // then push on to 6.
        Assert.Equal(pushes, verdict?.Pushes.Count);
    }

    [Fact]
    public void Many_stones_and_large_rooms_are_solved()
    {
        var verdict = Solve(
            """
            ##################
            #@...............#
            #o#o#o#o#o#o#o#o##
            #x#x#x#x#x#x#x#x##
            ##################
            """
        );
        // Each stone has its floor right below it, so one push per stone is the least.
        Assert.Equal(8, verdict!.Pushes.Count);

        var wall = new string('#', 40);
        var empty = $"#{new string('.', 38)}#\n";
        var hall = string.Concat(Enumerable.Repeat(empty, 20));
        // One push is enough, but he can walk in 20 further rows of 38 cells, so the room is large
        // while the answer is short.
        verdict = Solve($"{wall}\n{hall}#@ox{new string('.', 35)}#\n{wall}");
        Assert.Single(verdict!.Pushes);
    }

    static StoneVerdict? Solve(string plan)
    {
        var map = MapFile.Parse("test", plan);
        return new StoneSolver(map, new(map)).Solve();
    }
}

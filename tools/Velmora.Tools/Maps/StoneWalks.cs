using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>Finds out where the hero can walk among the stones and carts of a puzzle.</summary>
sealed class StoneWalks(StoneCells cells)
{
    const int None = StoneCells.None;

    /// <summary>
    /// The round in which <see cref="Reach"/> has last seen each cell, so that nothing needs to be cleared.
    /// </summary>
    readonly int[] seenInRound = new int[cells.Count];
    int round;

    /// <summary>The cells that <see cref="Reach"/> has found, and the hero's steps to each cell.</summary>
    readonly int[] reached = new int[cells.Count];
    readonly int[] steps = new int[cells.Count];

    /// <summary>The steps from the hero to each cell; None where he can't walk.</summary>
    public int[] StepsFrom(int hero, int[] things)
    {
        var walk = new int[cells.Count];
        Array.Fill(walk, None);
        foreach (var cell in Reach(hero, things))
            walk[cell] = steps[cell];
        return walk;
    }

    /// <summary>
    /// The first cell of the region in which the hero can walk. On a belt it is the belt's own cell, because he can't
    /// come back to it.
    /// </summary>
    public int Region(int hero, int[] things)
    {
        if (cells.BeltAt(hero) != None)
            return hero;
        var first = hero;
        foreach (var cell in Reach(hero, things))
            first = Math.Min(first, cell);
        return first;
    }

    /// <summary>Finds every cell to which the hero can walk, the nearest first. He doesn't step onto belts.</summary>
    ReadOnlySpan<int> Reach(int hero, int[] things)
    {
        round++;
        foreach (var thing in things)
            seenInRound[thing] = round;
        seenInRound[hero] = round;
        steps[hero] = 0;
        reached[0] = hero;
        var count = 1;
        for (var i = 0; i < count; i++)
        for (var side = 0; side < Terrain.Sides.Length; side++)
            if (
                cells.Beside(reached[i], side) is var to and not None
                && cells.BeltAt(to) == None
                && seenInRound[to] != round
            )
            {
                seenInRound[to] = round;
                steps[to] = steps[reached[i]] + 1;
                reached[count++] = to;
            }
        return reached.AsSpan(0, count);
    }
}

namespace Velmora.Tools.Maps.Fights;

/// <summary>What a simulated player is after.</summary>
interface IAim
{
    /// <summary>How much is left to do; every step toward it makes it smaller.</summary>
    int Left(Fight fight);

    bool IsReached(Fight fight);

    /// <summary>May he act like this? Nobody pushes a stone that his plan leaves alone.</summary>
    bool Allows(Fight fight, int direction);
}

/// <summary>Beat every enemy, the nearest first.</summary>
sealed class BeatEverybody : IAim
{
    /// <summary>A mole that nobody has woken is further away than its cell, or he would wait beside it for ever.</summary>
    const int TimeToWake = 3;

    public int Left(Fight fight)
    {
        var (nearest, hearts) = (Board.Unreachable, 0);
        foreach (ref readonly var foe in fight.Foes.AsSpan())
            if (foe.IsAlive)
            {
                hearts += foe.Hearts;
                var steps = fight.Board.DistancesTo(foe.Cell)[fight.Hero];
                nearest = Math.Min(nearest, foe.IsDormant ? steps + TimeToWake : steps);
            }
        return hearts == 0 ? 0 : hearts * 100 + nearest;
    }

    public bool IsReached(Fight fight) => fight.FoesHearts == 0;

    public bool Allows(Fight fight, int direction) => true;
}

/// <summary>Push the stones as the solver found it, while others shoot.</summary>
sealed class PushStones : IAim
{
    readonly (int From, int Direction, int[] Distances)[] pushes;

    public PushStones(Board board, IReadOnlyList<Push> solution)
    {
        var stones = Enumerable.Range(0, board.Grid.Length).Where(cell => board.Grid[cell] == Stands.Stone).ToList();
        pushes = new (int, int, int[])[solution.Count];
        for (var i = 0; i < pushes.Length; i++)
        {
            var from = board.CellOf(solution[i].X, solution[i].Row);
            pushes[i] = (from, solution[i].Side, board.DistancesTo(from, stones));
            var stone = from + board.Steps[solution[i].Side];
            stones.Remove(stone);
            stones.Add(stone + board.Steps[solution[i].Side]);
        }
    }

    public int Left(Fight fight) =>
        IsReached(fight) ? 0 : (pushes.Length - fight.Pushes) * 100 + pushes[fight.Pushes].Distances[fight.Hero];

    public bool IsReached(Fight fight) => fight.Pushes == pushes.Length;

    public bool Allows(Fight fight, int direction) =>
        direction == Board.None
        || fight.Grid[fight.Hero + fight.Board.Steps[direction]] != Stands.Stone
        || pushes[fight.Pushes] is var push && (push.From, push.Direction) == (fight.Hero, direction);
}

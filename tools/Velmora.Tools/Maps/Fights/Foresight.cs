namespace Velmora.Tools.Maps.Fights;

/// <summary>Looks a good second ahead and finds the move that keeps the hero whole and brings him on.</summary>
sealed class Foresight
{
    const int Horizon = 1400;

    /// <summary>How many futures are followed at once.</summary>
    const int Breadth = 24;

    readonly IAim aim;
    readonly Stack<Fight> spare = new();
    readonly List<Future> futures = [];
    readonly List<Future> next = [];
    readonly HashSet<(int, int, int, int)> known = [];

    int started;

    /// <param name="Toil">What was left to do, summed over the time until then.</param>
    readonly record struct Future(Fight Fight, int FirstMove, int Toil, int Cost);

    public Foresight(Board board, IAim aim)
    {
        this.aim = aim;
        for (var i = 0; i < Breadth * 6; i++)
            spare.Push(new(board, hearts: 1));
    }

    /// <summary>The wise move.</summary>
    public int Choose(Fight fight)
    {
        started = fight.Now;
        Try(new(fight, FirstMove: -1, Toil: 0, Cost: 0));
        while (next.Exists(IsOpen))
            FollowBest();
        return Pick(future => future.Cost);
    }

    /// <summary>The rash move: straight on, whatever waits there.</summary>
    public int Rush(Fight fight)
    {
        started = fight.Now;
        Try(new(fight, FirstMove: -1, Toil: 0, Cost: 0));
        return Pick(future => aim.Left(future.Fight));
    }

    void FollowBest()
    {
        KeepBest();
        foreach (var future in futures)
            if (IsOpen(future))
            {
                Try(future);
                spare.Push(future.Fight);
            }
            else
                next.Add(future);
        futures.Clear();
    }

    bool IsOpen(Future future) =>
        future.Fight.Now < started + Horizon && future.Fight.Hearts > 0 && !aim.IsReached(future.Fight);

    int Pick(Func<Future, int> cost)
    {
        var best = next.MinBy(cost).FirstMove;
        foreach (var future in next)
            spare.Push(future.Fight);
        next.Clear();
        return best;
    }

    void Try(Future past)
    {
        for (var direction = 0; direction <= Board.None; direction++)
        {
            if (!aim.Allows(past.Fight, direction))
                continue;
            var fight = spare.Pop();
            fight.CopyFrom(past.Fight);
            fight.Act(direction);
            var left = aim.Left(fight);
            var toil = past.Toil + left * (fight.Now - past.Fight.Now);

            // A heart weighs more than anything it could buy. Half of the rest is how things stand, half how soon they
            // came to that: without it he would put off every risk to the end of his foresight, again and again.
            var cost = -fight.Hearts * 1_000_000 + left * 100 + toil * 100 / (fight.Now - started);
            next.Add(new(fight, past.FirstMove < 0 ? direction : past.FirstMove, toil, cost));
        }
    }

    void KeepBest()
    {
        next.Sort((a, b) => a.Cost.CompareTo(b.Cost));
        known.Clear();
        foreach (var future in next)
            if (futures.Count < Breadth && known.Add(Signature(future.Fight)))
                futures.Add(future);
            else
                spare.Push(future.Fight);
        next.Clear();
    }

    static (int, int, int, int) Signature(Fight fight) => (fight.Hero, fight.Now, fight.FoesHearts, fight.Pushes);
}

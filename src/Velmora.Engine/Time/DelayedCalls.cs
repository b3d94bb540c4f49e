namespace Velmora.Engine.Time;

/// <summary>
/// Calls methods later. A pending call is dropped when its owner is destroyed, but not when it is switched off.
/// </summary>
public sealed class DelayedCalls(GameTime time)
{
    readonly Queue game = new(time.Game);
    readonly Queue real = new(time.Real);

    public void Add(Component owner, Action method, float seconds, Clock clock, bool repeats = false) =>
        (clock == time.Real ? real : game).Add(new Planned(clock.Now + seconds, owner, method, repeats ? seconds : 0));

    /// <summary>Cancels all pending calls of this method on its object.</summary>
    public void Cancel(Action method)
    {
        game.Remove(method);
        real.Remove(method);
    }

    public void CancelAll(Component owner)
    {
        game.Remove(owner);
        real.Remove(owner);
    }

    internal void Run()
    {
        real.Run();
        game.Run();
    }

    /// <param name="Every">Seconds between two calls; 0 for a single call.</param>
    readonly record struct Planned(double Moment, Component Owner, Action Method, float Every);

    /// <summary>
    /// The pending calls of one clock, sorted by time. Calls for the same moment run in the order in which they were
    /// planned.
    /// </summary>
    sealed class Queue(Clock clock)
    {
        readonly List<Planned> planned = [];

        public void Add(Planned call)
        {
            var place = planned.Count;
            while (place > 0 && planned[place - 1].Moment > call.Moment)
                place--;
            planned.Insert(place, call);
        }

        public void Run()
        {
            while (planned.Count > 0 && clock.HasReached(planned[0].Moment))
            {
                var next = planned[0];
                planned.RemoveAt(0);
                if (next.Owner.IsDestroyed)
                    continue;
                if (next.Every > 0)
                    Add(next with { Moment = next.Moment + next.Every });
                next.Method();
            }
        }

        public void Remove(Action method)
        {
            for (var i = planned.Count - 1; i >= 0; i--)
                if (planned[i].Method == method)
                    planned.RemoveAt(i);
        }

        public void Remove(Component owner)
        {
            for (var i = planned.Count - 1; i >= 0; i--)
                if (planned[i].Owner == owner)
                    planned.RemoveAt(i);
        }
    }
}

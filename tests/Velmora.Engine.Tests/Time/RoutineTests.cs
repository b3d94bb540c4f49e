/*
 * Checks routines, delayed calls and pauses by stepping a game by hand. A test starts iterators or
 * calls on an actor, lets time pass with Pass or single steps, and then reads from news what has
 * run and in which order. The game is moved on only by these steps, so the results don't depend on
 * the speed of the machine. Game time stands still during a pause and follows Scale, while real
 * time counts each step in full.
 */
using Velmora.Engine.Time;

namespace Velmora.Engine.Tests.Time;

public sealed class RoutineTests : IDisposable
{
    readonly Game game = new(new Outside());
    readonly List<string> news = [];
    readonly Actor actor;

    public RoutineTests() => actor = game.Root.AddChild("Actor").Add<Actor>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_sequence_runs_from_top_to_bottom_by_the_clocks_it_names()
    {
        // The routine runs to its first yield within this call, so "starts" is there before any
        // step.
        actor.StartRoutine(Play());
        Assert.Equal(["starts"], news);

        game.Step();
        Assert.Equal("next step", news[^1]);
        // A whole second passes under the pause and counts nothing towards the half second of game
        // time that the routine waits for.
        using (game.Time.Pauses.Take())
        {
            Pass(1);
            Assert.Equal("next step", news[^1]);
        }
        Pass(0.5);
        Assert.Equal("half a second", news[^1]);
        // Half a second of steps now moves game time by only 0.05 seconds, so the next wait can
        // end in time only by the real clock.
        game.Time.Scale = 0.1f;
        Pass(0.5);
        Assert.Equal("half a real second", news[^1]);
        Pass(0.25);
        // The outer sequence goes on as soon as the inner one ends, so both entries come within
        // the same quarter of a second.
        Assert.Equal(["inner piece", "ends"], news[^2..]);

        IEnumerator<Wait> Play()
        {
            news.Add("starts");
            yield return Wait.NextStep;
            news.Add("next step");
            yield return Wait.Seconds(0.5f);
            news.Add("half a second");
            yield return Wait.RealSeconds(0.5f);
            news.Add("half a real second");
            yield return Wait.Until(Inner());
            news.Add("ends");
        }

        IEnumerator<Wait> Inner()
        {
            yield return Wait.RealSeconds(0.25f);
            news.Add("inner piece");
        }
    }

    [Fact]
    public void Those_who_wait_for_the_frames_end_go_on_in_the_order_in_which_they_began()
    {
        actor.StartRoutine(WaitForEnd("first"));
        actor.StartRoutine(WaitForEnd("second"));
        game.Step();

        Assert.Equal(["first", "second"], news);

        IEnumerator<Wait> WaitForEnd(string name)
        {
            yield return Wait.EndOfFrame;
            news.Add(name);
        }
    }

    /// <summary>
    /// A pause that a routine holds ends with the routine, however that ends, and also if it was taken in an inner
    /// sequence.
    /// </summary>
    [Theory]
    [InlineData("its handle")]
    [InlineData("its object is switched off")]
    [InlineData("its object is destroyed")]
    [InlineData("it stops itself")]
    public void A_killed_sequence_leaves_no_pause_behind(string ending)
    {
        // Declared before it is assigned because Inner captures it. Inner reads it only after half
        // a second, when StartRoutine has long returned.
        Routine? routine = null;
        routine = actor.StartRoutine(Outer());
        game.Step();
        Assert.True(game.Time.IsPaused);

        // "it stops itself" has no case here, because Inner does that during the Pass below.
        switch (ending)
        {
            case "its handle":
                routine.Stop();
                break;
            case "its object is switched off":
                actor.Object.IsActiveItself = false;
                break;
            case "its object is destroyed":
                actor.Object.Destroy();
                break;
        }
        // Longer than the 0.6 seconds that Inner waits in all, so a routine that had survived
        // would have written to news.
        Pass(1);

        Assert.False(game.Time.IsPaused);
        Assert.Empty(news);

        IEnumerator<Wait> Outer()
        {
            // The pause is given back when the iterator is disposed, also if that happens while it
            // is suspended at a yield.
            using var pause = game.Time.Pauses.Take();
            yield return Wait.Until(Inner());
            news.Add("went on");
        }

        IEnumerator<Wait> Inner()
        {
            using var pause = game.Time.Pauses.Take();
            // Has to be real time, since game time stands still under the pauses that the routine
            // itself holds.
            yield return Wait.RealSeconds(0.5f);
            // Stop is called from within the running iterator, which still gets as far as the next
            // yield. What follows that yield must not run.
            if (ending == "it stops itself")
                routine!.Stop();
            yield return Wait.RealSeconds(0.1f);
            news.Add("went on inside");
        }
    }

    [Fact]
    public void When_the_game_ends_each_sequence_gives_back_what_it_holds_while_all_others_are_there()
    {
        using (var ending = new Game(new Outside()))
        {
            var (one, other) = (ending.Root.AddChild("One").Add<Actor>(), ending.Root.AddChild("Other").Add<Actor>());
            // Both routines are suspended at their yield when the using block ends the game, and
            // that makes their finally blocks run.
            one.StartRoutine(Lean(other));
            other.StartRoutine(Lean(one));
        }
        Assert.Equal(["held", "held"], news);

        IEnumerator<Wait> Lean(Actor neighbour)
        {
            try
            {
                yield return Wait.Seconds(1);
            }
            finally
            {
                // "fallen" would show that an actor was destroyed before the other one's routine
                // had cleaned up.
                news.Add(neighbour.IsDestroyed ? "fallen" : "held");
            }
        }
    }

    [Fact]
    public void A_call_comes_later_even_to_who_is_switched_off_unless_it_is_cancelled()
    {
        // The same method is asked for twice and has to run twice; calls aren't merged.
        actor.Call(Open, 0.5f);
        actor.Call(Open, 0.5f);
        actor.Call(Shut, 0.5f);
        actor.CancelCall(Shut);
        actor.CallInRealTime(Ring, 0.5f);
        actor.Object.IsActiveItself = false;
        // Half a second of steps is now a quarter of a second of game time. So only the real-time
        // call is due after the first Pass, and the others after the second.
        game.Time.Scale = 0.5f;

        Pass(0.5);
        Assert.Equal(["ring"], news);
        Pass(0.5);
        Assert.Equal(["ring", "open", "open"], news);

        actor.Call(Open, 0.5f);
        // Destroying the object, unlike switching it off, drops its open calls.
        actor.Object.Destroy();
        Pass(2);
        Assert.Equal(3, news.Count);

        void Open() => news.Add("open");
        void Shut() => news.Add("shut");
        void Ring() => news.Add("ring");
    }

    [Fact]
    public void Who_ends_his_pause_doesnt_end_anothers()
    {
        var (menu, blow) = (game.Time.Pauses.Take(), game.Time.Pauses.Take());
        blow.Dispose();
        // Disposing a second time must not count again, or it would end the menu's pause as well.
        blow.Dispose();
        Pass(1);
        Assert.Equal(0, game.Time.Game.Now);

        menu.Dispose();
        Pass(1);
        Assert.Equal(1, game.Time.Game.Now, 5);
        Assert.Equal(2, game.Time.Real.Now, 5);
    }

    /// <summary>
    /// Takes real seconds and rounds to whole steps, because the product with the step rate may
    /// fall just below a whole number.
    /// </summary>
    void Pass(double seconds)
    {
        for (var steps = (int)Math.Round(seconds * GameTime.StepsPerSecond); steps > 0; steps--)
            game.Step();
    }

    sealed class Actor : Component;
}

/*
 * Tests that pooled objects are used again without traces of their former life, and that destroyed
 * ones stay out of use. The constructor registers a template called "Seed", which the pool calls
 * when it needs a new object. The Seed component plans work in several ways and counts what really
 * happens.
 */
using Velmora.Engine.Time;
using Velmora.Engine.Tweens;

namespace Velmora.Engine.Tests.Core;

public sealed class PoolTests : IDisposable
{
    readonly Game game = new(new Outside());

    public PoolTests() =>
        game.Templates.Add(
            "Seed",
            (parent, _) =>
            {
                var seed = new SceneObject("Seed", parent);
                seed.Add<Seed>();
                return seed;
            }
        );

    public void Dispose() => game.Dispose();

    [Fact]
    public void Nothing_that_an_earlier_life_had_planned_happens_in_the_next()
    {
        var seed = game.Pools.Take("Seed", game.Root);
        seed.Get<Seed>()!.Fly();
        // The seed goes back before any step, with all its plans still open. The second Return
        // must not enter it twice, or both calls of Take below would hand out the same object.
        game.Pools.Return(seed);
        game.Pools.Return(seed);

        Assert.Same(seed, game.Pools.Take("Seed", game.Root));
        Assert.NotSame(seed, game.Pools.Take("Seed", game.Root));
        // Everything was planned for 0.1 seconds, and this many steps last far longer, so a plan
        // that survived would show.
        for (var i = 0; i < 120; i++)
            game.Step();

        Assert.Equal((0, 0, 0f), (seed.Get<Seed>()!.Calls, seed.Get<Seed>()!.Pieces, seed.LocalPosition.X));
    }

    [Fact]
    public void What_was_destroyed_is_never_handed_out_again()
    {
        var stage = game.Root.AddChild("Stage");
        // One object is destroyed while in use and returned afterwards, the other is destroyed
        // while it rests in the pool.
        var (flying, rested) = (game.Pools.Take("Seed", stage), game.Pools.Take("Seed", stage));
        game.Pools.Return(rested);
        stage.Destroy();
        rested.Destroy();
        game.Pools.Return(flying);

        // Takes two, as each of the two destroyed objects could have come back.
        Assert.False(game.Pools.Take("Seed", game.Root).IsDestroyed);
        Assert.False(game.Pools.Take("Seed", game.Root).IsDestroyed);
    }

    [Fact]
    public void Who_misspells_a_template_learns_the_likely_name()
    {
        var mistake = Assert.Throws<ArgumentException>(() => game.Pools.Take("Sede", game.Root));

        Assert.Contains("Did you mean \"Seed\"?", mistake.Message);
    }

    sealed class Seed : Component
    {
        public int Calls { get; private set; }
        public int Pieces { get; private set; }

        /// <summary>
        /// Plans a call in game time, one in real time, a tween and a routine, so that each kind of
        /// plan has to be cancelled by the return.
        /// </summary>
        public void Fly()
        {
            Call(() => Calls++, 0.1f);
            CallInRealTime(() => Calls++, 0.1f);
            Object.MoveLocalXTo(5, 0.1f);
            StartRoutine(Grow());
        }

        IEnumerator<Wait> Grow()
        {
            yield return Wait.Seconds(0.1f);
            Pieces++;
        }
    }
}

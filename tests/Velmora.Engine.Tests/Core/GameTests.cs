/*
 * Tests the game loop as a whole: equal results at any frame rate, the order of work within a
 * step, several games side by side and the handover to a successor. Play runs a lively scene and
 * returns where its objects are after a given number of steps. The small components at the end
 * supply that scene and record what happens when. A game is driven either by Step, for exactly one
 * step, or by Advance, which turns seconds into as many steps as are due.
 */
using System.Numerics;
using Velmora.Engine.Time;
using Velmora.Engine.Tweens;

namespace Velmora.Engine.Tests.Core;

public class GameTests
{
    [Theory]
    [InlineData(1 / 30.0)]
    [InlineData(1 / 75.0)]
    [InlineData(1 / 144.0)]
    [InlineData(0.2)]
    public void At_any_frame_rate_it_is_the_same_game_bit_for_bit(double frameSeconds)
    {
        const int steps = 1200;
        Assert.Equal(Play(steps, GameTime.StepSeconds), Play(steps, frameSeconds));
        // Another seed has to give other positions, or the equality above would prove nothing.
        Assert.NotEqual(Play(steps, frameSeconds), Play(steps, frameSeconds, seed: 2));
    }

    [Fact]
    public void A_step_goes_through_the_game_in_one_fixed_order()
    {
        using var game = new Game(new Outside());
        var news = new List<string>();
        // The reporter starts in the first step and plans everything for the second. Clearing the
        // list drops what the first step has already reported, such as its update.
        game.Root.Add(new Reporter(news));
        game.Step();
        news.Clear();

        game.Input.PostKey(Key.Up, isDown: true);
        game.Step();

        Assert.Equal(["input", "call", "update", "routine", "tween", "end"], news);
    }

    [Fact]
    public void Two_games_on_one_thread_never_see_each_other()
    {
        using var first = new Game(new Outside());
        var mine = first.Root.Add<Bank>();
        using var second = new Game(new Outside());
        // Making the second game has made it the current one, so the first game's bank is out of
        // sight.
        Assert.Null(Bank.InstanceOrNull);
        var others = second.Root.Add<Bank>();

        // The assertion sits in a call of the first game, so it looks at Bank.Instance while that
        // game steps, although the second was current before.
        mine.Call(() => Assert.Same(mine, Bank.Instance), 0);
        first.Step();
        second.Step();

        Assert.Same(others, Bank.Instance);
        Assert.Same(mine, first.Enter().The<Bank>());
    }

    [Fact]
    public void A_game_that_another_one_replaces_makes_no_more_steps()
    {
        using var game = new Game(new Outside());
        // The successor is set during the third step. A tenth of a second has time for more, but
        // Advance stops there and returns 3, then 0 from then on.
        game.Root.Add(new Photographer(3, () => game.Successor = static () => new Game(new Outside())));
        Assert.Equal(3, game.Advance(0.1));
        Assert.Equal(0, game.Advance(0.1));
    }

    /// <summary>
    /// Runs a game with random numbers, waits and tweens, and returns the positions of its objects after some steps.
    /// </summary>
    static List<Vector2> Play(int steps, double frameSeconds, ulong seed = 1)
    {
        using var game = new Game(new Outside { Seed = seed });
        // ToList makes the flies once. Without it the query would run again in the photographer's
        // action and add new flies.
        var flies = Enumerable.Range(0, 20).Select(_ => game.Root.AddChild("Fly").Add<Fly>()).ToList();
        var places = new List<Vector2>();
        // Positions are copied at an exact step, so further steps in the same Advance can't change
        // the result, however long a frame is.
        game.Root.Add(new Photographer(steps, () => places.AddRange(flies.Select(fly => fly.Object.Position))));
        for (var frames = 0; places.Count == 0; frames++)
        {
            Assert.True(frames < 100_000, "It stands still.");
            game.Advance(frameSeconds);
        }
        return places;
    }

    sealed class Bank : Manager<Bank>;

    sealed class Fly : Component, IUpdated
    {
        protected override void Start() => StartRoutine(Roam());

        public void Update() => Object.LocalRotation += Game.Time.Game.Delta * 90;

        /// <summary>
        /// All flies draw from the one Game.Random and set the one time scale. If a single routine
        /// woke in another order, the numbers would go to other flies and the positions would
        /// differ. A move takes 0.7 and the wait at most 0.4, so the next move starts before the
        /// last has run out.
        /// </summary>
        IEnumerator<Wait> Roam()
        {
            while (true)
            {
                Object.MoveBy(new Vector2(Game.Random.Between(-1f, 1), Game.Random.Part()), 0.7f).Ease(Ease.OutElastic);
                yield return Wait.Seconds(Game.Random.Between(0.05f, 0.4f));
                Game.Time.Scale = Game.Random.Between(0.5f, 1.5f);
            }
        }
    }

    sealed class Photographer(int steps, Action shoot) : Component, IUpdated
    {
        public void Update()
        {
            // Steps already counts the step under way, and comparing for equality lets the action
            // run at that step only.
            if (Game.Time.Steps == steps)
                shoot();
        }
    }

    /// <summary>Plans one event of each kind for the same step, and reports the order in which they happen.</summary>
    sealed class Reporter(List<string> news) : Component, IUpdated
    {
        protected override void Start()
        {
            StartRoutine(Routine());
            StartRoutine(End());
            Game.Tweens.Value(Object, 0, 1, 1, _ => news.Add("tween"));
            // This call tells whether the key was taken in before the calls ran. It also has to be
            // planned before the next one, as both are due in the same step and the test expects
            // them in this order.
            Call(() => news.Add(Game.Input.WasPressed(Key.Up) ? "input" : "no input"), 1 / 120f);
            Call(() => news.Add("call"), 1 / 120f);
        }

        public void Update() => news.Add("update");

        IEnumerator<Wait> Routine()
        {
            yield return Wait.NextStep;
            news.Add("routine");
        }

        IEnumerator<Wait> End()
        {
            // Moves the routine into the second step first. The end of the first frame would be
            // too early, as its news is cleared.
            yield return Wait.NextStep;
            yield return Wait.EndOfFrame;
            news.Add("end");
        }
    }
}

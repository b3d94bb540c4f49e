/*
 * Checks the movement of scene objects over time by stepping a game and reading where they are at
 * chosen moments. A test sets up tweens through chained calls on ball or through game.Tweens, lets
 * time pass with Pass, and compares places, callbacks or the number of living tweens. The sums of
 * many small steps aren't exact, so places reached on the way are compared after rounding or to a
 * few decimals.
 */
using System.Numerics;
using Velmora.Engine.Time;
using Velmora.Engine.Tweens;

namespace Velmora.Engine.Tests.Tweens;

public sealed class TweenTests : IDisposable
{
    readonly Game game = new(new Outside());
    readonly SceneObject ball;

    public TweenTests() => ball = game.Root.AddChild("Ball");

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_delayed_one_begins_where_the_object_is_by_then()
    {
        var news = "";
        // The starting place is read when the delay is over, not here. The ball is put at x = 2
        // during the delay, so halfway to 4 it is at 3, and y keeps its 7.
        ball.MoveLocalXTo(4, 1).Delay(1).Ease(Ease.Linear).OnStart(() => news += "start ").OnDone(() => news += "done");
        Pass(0.5);
        ball.LocalPosition = new Vector2(2, 7);

        Pass(1);
        Assert.Equal(new Vector2(3, 7), Rounded(ball.LocalPosition));
        Assert.Equal("start ", news);
        Pass(0.5);
        // Compared without rounding: at its end a tween sets the target exactly.
        Assert.Equal((new Vector2(4, 7), "start done"), (ball.LocalPosition, news));
    }

    [Fact]
    public void One_after_another_begins_when_all_rounds_are_over()
    {
        // One second of delay and two rounds take 3 seconds and lead back to 0. The second tween
        // adds its own delay, begins at 4 seconds and is at 2 half a second later. It runs during
        // the pause without InRealTime of its own, so it takes the clock over from hops.
        var hops = ball.MoveLocalXTo(1, 1).Repeat(Loop.Yoyo, 2).Delay(1).InRealTime();
        ball.MoveLocalXTo(4, 1).Ease(Ease.Linear).After(hops).Delay(1);
        game.Time.Pauses.Take();

        Pass(4);
        Assert.Equal(0, MathF.Round(ball.LocalPosition.X, 3));
        Pass(0.5);
        Assert.Equal(2, MathF.Round(ball.LocalPosition.X, 3));
    }

    [Fact]
    public void Several_on_one_object_add_up()
    {
        // After half a second the first tween has added 1 to x and the shorter one its whole 1,
        // which makes 2. At the end y is 5 and not 6, because the tween to a fixed place prevails
        // over what was added.
        ball.MoveBy(new Vector2(2, 0), 1).Ease(Ease.Linear);
        ball.MoveBy(new Vector2(1, 1), 0.5f).Ease(Ease.OutBounce);
        ball.MoveLocalYTo(5, 1).Ease(Ease.Linear);
        // The angle isn't brought back into a single turn: it passes 360 and ends at 720.
        ball.TurnTo(720, 1).Ease(Ease.Linear);

        Pass(0.5);
        Assert.Equal((2, 360), (MathF.Round(ball.LocalPosition.X, 3), MathF.Round(ball.LocalRotation, 2)));
        Pass(0.5);
        Assert.Equal((new Vector2(3, 5), 720), (Rounded(ball.LocalPosition), ball.LocalRotation));
    }

    [Theory]
    [InlineData(Loop.Restart, 2, "0.5 0 0.5 1 1")]
    [InlineData(Loop.Yoyo, 2, "0.5 1 0.5 0 0")]
    [InlineData(Loop.Add, 3, "0.5 1 1.5 2 2.5")]
    [InlineData(Loop.Yoyo, int.MaxValue, "0.5 1 0.5 0 0.5")]
    public void Rounds_follow_each_other_without_a_gap(Loop loop, int rounds, string places)
    {
        // A reading on the border of two rounds belongs to the new one, so Restart shows 0 after
        // one second and shows 1 only when its last round is over. Add begins each round where the
        // previous one ended.
        ball.MoveLocalXTo(1, 1).Ease(Ease.Linear).Repeat(loop, rounds);

        var seen = new List<float>();
        for (var i = 0; i < 5; i++)
        {
            Pass(0.5);
            seen.Add(MathF.Round(ball.LocalPosition.X, 3));
        }

        Assert.Equal(places, string.Join(' ', seen));
    }

    [Fact]
    public void Killing_is_not_completing()
    {
        var (done, other) = (0, game.Root.AddChild("Other"));
        var handle = ball.MoveLocalXTo(1, 1).OnDone(() => done++);
        ball.ScaleTo(2, 1).Id("grow").OnDone(() => done++);
        other.MoveLocalXTo(1, 1).OnDone(() => done++);
        Pass(0.25);

        handle.Kill();
        game.Tweens.Kill("grow");
        // World reflects both the place and the size, so one comparison shows that neither tween
        // went on.
        var before = ball.World;
        Pass(1);

        // Only the tween of the other object may report its end; a killed one doesn't call OnDone.
        Assert.Equal((1, before), (done, ball.World));
        // The finished tween's slot may already be used by another tween, which the old handle must not end.
        other.MoveLocalXTo(3, 1);
        handle.Kill();
        Pass(1);
        Assert.Equal(3, other.LocalPosition.X);
    }

    [Fact]
    public void One_that_ends_itself_between_two_rounds_stays_ended()
    {
        // Assigned first because the callback captures it. The kill then comes from within the
        // tween's own update, at the end of its first round.
        var hops = default(Tween);
        hops = game
            .Tweens.Value(
                ball,
                0,
                1,
                0.5f,
                share =>
                {
                    if (share == 1)
                        hops.Kill();
                }
            )
            .Repeat(Loop.Restart);
        Pass(1);
        Assert.Equal((false, 0), (hops.IsRunning, game.Tweens.Count));
    }

    [Fact]
    public void A_drawn_curve_may_overshoot_and_end_elsewhere()
    {
        // The points are time and share of the way: 1.5 at half time means 15 of 10, and the last
        // point leaves the ball at 2 instead of 10.
        ball.MoveLocalXTo(10, 1).Ease(new Curve((0, 0), (0.5f, 1.5f), (1, 0.2f)));

        Pass(0.5);
        Assert.Equal(15, ball.LocalPosition.X, 2);
        Pass(0.5);
        Assert.Equal(2, ball.LocalPosition.X, 2);
    }

    [Fact]
    public void Each_follows_its_clock_and_its_owner()
    {
        using var pause = game.Time.Pauses.Take();
        var scale = 0f;
        ball.MoveLocalXTo(1, 1);
        ball.MoveLocalYTo(1, 1).InRealTime();
        game.Tweens.Value(ball, 0, 1, 2, value => scale = value).InRealTime().Ease(Ease.Linear);
        Pass(1);
        // Under the pause only the tween in real time has moved.
        Assert.Equal(new Vector2(0, 1), ball.LocalPosition);

        // The value tween has reached half of its 2 seconds. Destroying its owner ends it there,
        // together with the tween that the pause had kept waiting.
        ball.Destroy();
        Pass(1);
        Assert.Equal(0.5f, scale, 2);
        Assert.Equal(0, game.Tweens.Count);
    }

    [Fact]
    public void Every_ease_leads_from_nothing_to_all()
    {
        // The ease stands on both sides so that a failure names the one that is wrong.
        foreach (var ease in Enum.GetValues<Ease>())
            Assert.Equal((ease, 0f, 1f), (ease, MathF.Round(ease.At(0), 3), MathF.Round(ease.At(1), 3)));
    }

    static Vector2 Rounded(Vector2 place) => new(MathF.Round(place.X, 3), MathF.Round(place.Y, 3));

    void Pass(double seconds)
    {
        for (var steps = (int)Math.Round(seconds * GameTime.StepsPerSecond); steps > 0; steps--)
            game.Step();
    }
}

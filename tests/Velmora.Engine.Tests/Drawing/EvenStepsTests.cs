using Velmora.Engine.Drawing;
using Velmora.Engine.Time;

namespace Velmora.Engine.Tests.Drawing;

public class EvenStepsTests
{
    /// <summary>
    /// Real displays differ slightly from their nominal rate, and frames arrive up to 3 ms early or late.
    /// </summary>
    [Theory]
    [InlineData(60, 59.94, 2)]
    [InlineData(60, 60.12, 2)]
    [InlineData(120, 119.9, 1)]
    public void Pictures_that_tremble_in_time_move_the_game_evenly(int rate, double real, int usual)
    {
        var steps = new EvenSteps();
        var random = new Random(1);
        var (now, last, given, odd) = (0.0, 0.0, 0.0, 0);

        for (var picture = 1; picture <= rate * 60; picture++)
        {
            now = picture / real + (random.NextDouble() - 0.5) * 0.006 * 60 / rate;
            var seconds = steps.Take(now - last, rate);
            last = now;
            given += seconds;
            odd += Math.Abs(seconds - usual * GameTime.StepSeconds) > 1e-9 ? 1 : 0;
            Assert.InRange(given - now, -2 * GameTime.StepSeconds, 2 * GameTime.StepSeconds);
        }

        Assert.InRange(odd, 0, 30);
    }

    /// <summary>After a long break the game continues where the player last saw it.</summary>
    [Fact]
    public void A_stall_is_caught_up_unless_it_was_a_break()
    {
        var steps = new EvenSteps();

        Assert.Equal(0.1, steps.Take(0.1, 60), 6);
        Assert.Equal(1 / 60.0, steps.Take(9, 60), 6);
        Assert.Equal(1 / 60.0, steps.Take(1 / 60.0, 60), 6);
    }
}

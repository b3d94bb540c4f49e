using Velmora.Play;
using Velmora.Races;

namespace Velmora.Data.Tests.Races;

public sealed class RhythmTests
{
    [Fact]
    public void A_run_is_known_again_though_a_tenth_of_it_was_changed_and_no_other_is_taken_for_it()
    {
        var runs = RivalRuns.Of(1).Select(one => one.Run).ToList();
        foreach (var run in runs)
        {
            var changed = new Recording { Seed = run.Seed };
            var orders = run.Play().ToList();
            foreach (var order in orders.Skip(orders.Count / 10))
                changed.Add(order);
            Assert.Equal([run], runs.Where(other => Rhythm.IsSame(Rhythm.Of(changed), Rhythm.Of(other))));
        }
    }
}

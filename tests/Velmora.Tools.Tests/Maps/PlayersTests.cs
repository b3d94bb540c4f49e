using Velmora.Enemies;
using Velmora.Engine;
using Velmora.Engine.Time;
using Velmora.Tools.Maps.Players;
using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Tools.Tests.Maps;

public class PlayersTests
{
    /// <summary>Strikes all around it, so long after its "!".</summary>
    [Template("E-Sentry", "art=red_slime voice=redSlime coins=1:100 hp=2")]
    sealed class Sentry : Enemy
    {
        float warning;

        protected override void Build(Parameters parameters)
        {
            base.Build(parameters);
            warning = parameters.Seconds("warning");
        }

        public override void WakeUp() => StartRoutine(Live());

        IEnumerator<Wait> Live()
        {
            while (true)
            {
                yield return Wait.Until(() => LocationManager.Instance.IsPlayerInNeighborhood(currentPosIndex, 1));
                Alert();
                yield return Wait.Seconds(warning);
                EndAlert();
                if (LocationManager.Instance.IsPlayerInNeighborhood(currentPosIndex, 1))
                    Core.GameManager.Instance.player.ReceiveAttack(default, "Sentry");
                yield return Wait.Seconds(1);
            }
        }
    }

    [Theory]
    [InlineData("0.7", "")]
    [InlineData("0.1", "Sentry")]
    public void Only_a_warning_in_time_keeps_a_careful_player_unhurt(string warning, string cause)
    {
        var outcome = Play($"E-Sentry warning={warning}", seed: 1).Carefully();

        Assert.Equal((cause == "", cause), (outcome.Won, outcome.CauseOfDeath));
    }

    [Fact]
    public void The_same_seed_is_the_same_try_however_many_are_played_side_by_side()
    {
        var rounds = new Outcome[2, 32];

        Parallel.For(0, rounds.Length, i => rounds[i % 2, i / 2] = Play("E-Mole", seed: i / 2).AsLearner());

        var pairs = Enumerable.Range(0, 32).Select(seed => (rounds[0, seed], rounds[1, seed])).ToList();
        Assert.All(pairs, pair => Assert.Equal(pair.Item1, pair.Item2));
        Assert.True(pairs.DistinctBy(pair => pair.Item1).Count() > 1);
    }

    static Try Play(string enemy, int seed) =>
        new(
            MapFile.Parse(
                "test",
                $"""
                place  stage
                in     Left
                out    Right

                [legend]
                e  {enemy}

                [plan]
                ##########
                ##......##
                :I...e..O:
                ##......##
                ##########
                """
            ),
            [],
            seed
        )
        {
            Prepare = game => game.Templates.AddMarked(typeof(PlayersTests).Assembly),
        };
}

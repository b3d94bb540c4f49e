/*
 * Lets simulated players play small maps and the game's stages, and looks at how they fare.
 * Attempt takes a map and a seed; Carefully and AsLearner play it and return an outcome that can
 * be compared. Sentry is an enemy made for these tests, so Play has to make it known twice, to the
 * map's parser and to the game.
 */
using Velmora.Enemies;
using Velmora.Engine;
using Velmora.Engine.Time;
using Velmora.Props;
using Velmora.Tools.Maps;
using Velmora.Tools.Maps.Players;
using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Tools.Tests.Maps;

public class PlayersTests
{
    /// <summary>An enemy that strikes all cells around it, some time after its warning.</summary>
    [Template("E-TestOfWarnings", "art=red_slime voice=redSlime coins=1:100 hp=2")]
    [MapWord("warning", typeof(float))]
    sealed class Sentry : Enemy
    {
        float warning;

        protected override void Build(Parameters parameters)
        {
            base.Build(parameters);
            warning = parameters.Float("warning");
        }

        public override void WakeUp() => StartRoutine(Live());

        IEnumerator<Wait> Live()
        {
            while (true)
            {
                yield return Wait.Until(() => LocationManager.Instance.Grid.IsPlayerInNeighborhood(currentPosIndex, 1));
                Alert();
                // The player has this long to leave. The neighbourhood is looked at again
                // afterwards, so whoever went away in time isn't hit.
                yield return Wait.Seconds(warning);
                EndAlert();
                if (LocationManager.Instance.Grid.IsPlayerInNeighborhood(currentPosIndex, 1))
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
        var outcome = Play($"E-TestOfWarnings warning={warning}", seed: 1).Carefully();

        // A win goes with an empty cause; "Sentry" is the name that Live hands to ReceiveAttack.
        Assert.Equal((cause == "", cause), (outcome.Won, outcome.CauseOfDeath));
    }

    /// <summary>A guard hides a mole that is right behind him, but not one beside him.</summary>
    [Theory]
    [InlineData("#...V..#", "cell 5,2: E-Mole is hidden here by what stands below: move one of them.")]
    [InlineData("#..V...#")]
    public void Whoever_is_about_to_strike_must_be_seen(string row, params string[] faults)
    {
        var map = MapFile.Parse(
            "test",
            $"""
            place  stage
            in     Left
            out    Right

            [legend]
            b  E-Mole
            V  E-ToyMatryoshka

            [plan]
            ##########
            ##......##
            :I...b..O:
            #{row}#
            ##......##
            ##########
            """
        );
        var witness = new Witness();
        // The play has to come before the check, since the Witness carries what was seen into
        // WarningRules. How the play ends doesn't matter here.
        new Attempt(map, [], seed: 1) { Witness = witness }.Carefully();

        var found = WarningRules.Check(map, new(map), witness).Select(fault => $"{fault}");

        // Row 12 is the mole's row, counted from the top of the text, and 5,2 is its cell in the
        // plan. In the first case V stands at 5,3, right below it; in the second at 4,3.
        Assert.Equal(faults.Select(fault => $"maps/test, row 12, {fault}"), found);
    }

    /// <summary>Whatever one game leaves behind in another, on this thread or the next, would show here.</summary>
    [Fact]
    public void The_same_seed_is_the_same_try_on_every_map_however_many_are_played_side_by_side()
    {
        var stages = MapFolder.Read([]).Where(map => map.IsStage);
        var tries = stages.SelectMany(map => new[] { (Map: map, Seed: 1), (Map: map, Seed: 2) }).ToList();

        // AsOrdered keeps the results in the order of the tries although they may run on several
        // threads, so the second play of a try lies tries.Count places after its first.
        var twice = tries
            .Concat(tries)
            .AsParallel()
            .AsOrdered()
            .Select(one => new Attempt(one.Map, [], one.Seed).AsLearner());

        var outcomes = twice.ToList();
        Assert.All(tries.Index(), one => Assert.Equal(outcomes[one.Index], outcomes[one.Index + tries.Count]));
    }

    /// <summary>
    /// "with" leaves the shared vocabulary as it is and gives this map a widened copy. ToDictionary
    /// throws if a kind of this assembly has a name that the game has already.
    /// </summary>
    static Attempt Play(string enemy, int seed) =>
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
                """,
                GameMaps.Vocabulary with
                {
                    Kinds = GameMaps
                        .Vocabulary.Kinds.Concat(GameMaps.KindsOf(typeof(PlayersTests).Assembly))
                        .ToDictionary(),
                }
            ),
            [],
            seed
        )
        {
            // The vocabulary only lets the parser accept the word; the game also needs the
            // template to build a Sentry.
            Prepare = game => game.Templates.AddMarked(typeof(PlayersTests).Assembly),
        };
}

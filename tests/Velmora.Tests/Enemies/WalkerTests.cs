using System.Numerics;
using Velmora.Engine;
using Velmora.World;
using Velmora.World.Landscapes;

namespace Velmora.Tests.Enemies;

public class WalkerTests
{
    /// <summary>
    /// The slime takes 1.2 s for each cell. It walks round a closed path, and to and fro on any other. N is a hop on
    /// the spot.
    /// </summary>
    [Theory]
    [InlineData("R2U1", "3,2 4,2 4,1 4,2 3,2 2,2 3,2")]
    [InlineData("R1U1L1D1", "3,2 3,1 2,1 2,2 3,2")]
    [InlineData("R1N1R1", "3,2 3,2 4,2 3,2 3,2 2,2")]
    public void It_walks_its_path_for_ever(string path, string cells)
    {
        using var game = new TestGame(
            Field(
                """
                ########
                #......#
                #.s....#
                #.....@#
                ########
                """,
                path
            )
        );
        var slime = Wake(game);
        foreach (var cell in cells.Split(' '))
        {
            game.Wait(0.25);
            Assert.Equal(cell, $"{slime.currentPosIndex.x},{slime.currentPosIndex.y}");
            Assert.Equal(slime.currentPosIndex.Centre, slime.Object.LocalPosition);
            game.Wait(0.95);
        }
    }

    /// <summary>A wall stops the slime's first hop while the slime is still growing to its full size.</summary>
    [Fact]
    public void Whoever_hops_as_it_appears_gets_no_larger()
    {
        using var game = new TestGame("[legend]\ns  E-BlueSlime path=L1\n[plan]\n#####\n#s.@#\n#####");
        var slime = game.Stage.enemies[0];
        slime.PrepareToSpawn(delayToAnimate: 0.5f);
        game.Wait(0.6);
        slime.WakeUp();
        game.Wait(1);
        Assert.Equal(Vector2.One, slime.Object.LocalScale);
    }

    /// <summary>The slime's lunge begins after 0.7 s, and reaches the hero a moment later.</summary>
    [Theory]
    [InlineData(0.5, 2)]
    [InlineData(0.75, 2)]
    [InlineData(0.85, 1)]
    public void It_warns_then_strikes_whoever_is_still_there(double stepsAside, int heartsLeft)
    {
        using var game = new TestGame(
            Field(
                """
                #######
                #..s@.#
                #.....#
                #######
                """,
                "R1"
            )
        );
        var heard = new List<string>();
        Game.Current.Mixer.Asked += heard.Add;
        Wake(game);
        game.Step();
        Assert.Contains("enemy_alert_start", heard);

        game.Wait(stepsAside);
        game.Hold(Key.Down, 0.05);
        game.Wait(0.3);
        Assert.Equal(heartsLeft, game.Hero.HP);
    }

    /// <summary>The slime strikes after 0.8 s. The player's tap beside the hero takes a tenth of a second.</summary>
    [Theory]
    [InlineData(0.75, 2)]
    [InlineData(0.85, 1)]
    public void A_finger_that_was_down_before_the_blow_is_heard_before_it(double pressed, int heartsLeft)
    {
        using var game = new TestGame(Field("#######\n#..s@.#\n#.....#\n#######", "R1"));
        var (input, canvas) = (Game.Current.Input, Game.Current.Canvas);
        game.Wait(1);
        Wake(game);
        game.Wait(pressed);
        var below = canvas.ToPixels(canvas.FromWorld(game.Hero.Object.Position + Landscape.Lift - Vector2.UnitY));
        input.PostTouch(1, below, TouchPhase.Began);
        game.Wait(0.1);
        input.PostTouch(1, below, TouchPhase.Ended);
        game.Wait(0.5);
        Assert.Equal(heartsLeft, game.Hero.HP);
    }

    /// <summary>
    /// The slime answers a blow with a warning after 0.4 s and a lunge 0.7 s later, which reaches the hero.
    /// </summary>
    [Fact]
    public void A_blow_in_mid_hop_throws_it_back_and_makes_it_angry()
    {
        using var game = new TestGame(
            Field(
                """
                #######
                #.@s..#
                #######
                """,
                "R2"
            )
        );
        var slime = Wake(game);
        game.Wait(0.05);
        Assert.True(slime.ReceiveAttack(new(1, 0), damage: 1, isCritical: false));
        game.Wait(0.2);
        Assert.Equal(new Vector2Int(3, 1), slime.currentPosIndex);
        Assert.Equal(slime.currentPosIndex.Centre, slime.Object.LocalPosition);
        game.Wait(0.95);
        Assert.Equal(2, game.Hero.HP);
        game.Wait(0.1);
        Assert.Equal(1, game.Hero.HP);

        // A dead slime does nothing that it had planned, though the hero still stands there.
        slime.Kill();
        game.Wait(3);
        Assert.Equal(1, game.Hero.HP);
        Assert.True(LocationManager.Instance.Grid.AboveFloorIsEmpty(slime.currentPosIndex));
    }

    static string Field(string plan, string path) => $"[legend]\ns  E-RedSlime hp=2 path={path}\n[plan]\n{plan}";

    static Enemy Wake(TestGame game)
    {
        game.Stage.SpawnEnemies(dontWake: true, instantSpawn: true);
        game.Wait(1);
        game.Stage.WakeEnemies();
        return game.Stage.enemies[0];
    }
}

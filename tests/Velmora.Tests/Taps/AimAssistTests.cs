using System.Numerics;
using Velmora.Core;
using Velmora.Tests.TownLife;
using Velmora.Tests.World;
using Velmora.World;
using Velmora.World.Landscapes;

namespace Velmora.Tests.Taps;

/// <summary>
/// Tests which target a press means while enemies hop about and die, and while the view glides on below the finger.
/// </summary>
public sealed class AimAssistTests : InTown
{
    /// <summary>
    /// A player who sees the last enemy die sends the hero for its coins, or onwards, while the enemy is still visible.
    /// </summary>
    [Fact]
    public void Taps_where_the_last_one_has_fallen_mean_the_ground()
    {
        for (var pause = 0.05; pause < 0.6; pause += 0.05)
        {
            using var game = new TestGame(
                "[legend]\nm  E-Mole hp=1 delay=0.5\n[plan]\n#######\n#.m...#\n#...@.#\n#######"
            );
            var mole = game.Wake();
            for (var steps = 0; steps < 600 && !mole.dead; steps++)
            {
                if (!mole.isHidden && steps % 60 == 0)
                    game.Tap(mole.currentPosIndex);
                game.Step();
            }
            game.Wait(pause);
            game.Tap(mole.currentPosIndex);
            game.Wait(0.7);
            Assert.Equal((pause, mole.currentPosIndex), (pause, game.Hero.currentPosIndex));
        }
    }

    /// <summary>
    /// Something else has killed the slime, and another one is still alive. Such a tap once seemed to be lost.
    /// </summary>
    [Fact]
    public void A_tap_where_somebody_falls_by_herself_leads_there()
    {
        using var game = new TestGame(
            "[legend]\nb  E-BlueSlime\n[plan]\n#####\n#@..#\n#..b#\n#...#\n#...#\n#b..#\n#####"
        );
        game.Wake();
        var slime = game.Stage.enemies.Find(one => one.currentPosIndex == new Extensions.Vector2Int(3, 2))!;
        slime.Die();
        game.Wait(0.1);
        game.Tap(new(3, 2));
        game.Wait(1.5);
        Assert.Equal(new(3, 2), game.Hero.currentPosIndex);
    }

    /// <summary>The tap must find the enemy wherever it hops meanwhile.</summary>
    /// <param name="height">How far above its feet the enemy is tapped, in cells.</param>
    [Theory]
    [InlineData("D2", 0.2)]
    [InlineData("L2D1R2U1", 0.2)]
    [InlineData("D2", 0.6)]
    [InlineData("L2D1R2U1", 0.6)]
    [InlineData("D2", 0.6, 1f)]
    public void A_tap_on_an_enemy_ends_in_a_blow(string path, double lag, float height = 0.375f)
    {
        for (var seconds = 0f; seconds < 1.2f; seconds += 0.1f)
        {
            using var game = new TestGame(
                $"""
                [legend]
                r  E-RedSlime hp=9 path={path}
                [plan]
                ##########
                #.......@#
                #........#
                #...r....#
                #........#
                #........#
                ##########
                """
            );
            var slime = game.Wake();
            game.Wait(0.8 + seconds);
            var seen = slime.Object.Position;
            game.Wait(lag);
            game.TapAt(seen + new Vector2(0, height));
            game.Wait(3);
            Assert.True(slime.hp < 9, $"Nothing came of the tap after {seconds:0.0} s.");
        }
    }

    /// <summary>The hero runs towards the slime, so the view glides on by a cell between two clicks.</summary>
    [Theory]
    [InlineData("N", 0.2)]
    [InlineData("N", 0.5)]
    [InlineData("U1", 0.3)]
    public void Clicks_on_one_spot_of_the_window_are_blows_at_whoever_was_seen_there(string path, double pause)
    {
        using var game = new TestGame(
            $"[legend]\nr  E-RedSlime hp=9 path={path}\n[plan]\n#########\n#.......#\n#.@...r.#\n#.......#\n#.......#\n#########"
        );
        game.Stage.Game.Outside.Screen.Resize(1280, 720);
        var slime = game.Wake();
        game.Wait(1);
        var (canvas, camera) = (game.Stage.Game.Canvas, CameraController.Instance.Object);
        var seen = canvas.FromWorld(slime.Object.Position + Landscape.Lift);
        for (var click = 0; click < 3; click++)
        {
            game.TapAt(canvas.ToWorld(seen));
            for (var steps = 0; steps < (int)(pause * 120); steps++)
            {
                camera.LocalPosition += new Vector2(0, 1f / (int)(pause * 120));
                game.Step();
            }
        }
        game.Wait(5);
        Assert.Equal(6, slime.hp);
    }

    /// <summary>
    /// While the hero walks, the finger comes down up to 0.2 s after the player has chosen a cell, and the ground has
    /// glided on.
    /// </summary>
    [Fact]
    public void A_tap_on_the_ground_means_the_cell_that_the_eye_saw()
    {
        using var game = new TestCampaign(stage: "forest-16");
        foreach (var enemy in game.Stage.enemies)
            enemy.Kill();
        game.Game.Outside.Screen.Resize(1280, 720);
        game.Wait(3);
        game.Stage.CloseDoors();
        var (chance, canvas, missed) = (new Random(7), game.Game.Canvas, 0);
        for (var taps = 0; taps < 1000; taps++)
        {
            var way = (Direction)chance.Next(4);
            game.Press(way);
            game.Wait(0.1 + chance.NextDouble());
            game.Release(way);
            var cells = PlainCellsAround(game.Hero.currentPosIndex);
            var cell = cells[chance.Next(cells.Count)];
            var jitter = new Vector2(chance.NextSingle() - 0.5f, chance.NextSingle() - 0.5f) / 2;
            var seen = canvas.FromWorld(game.Stage.Object.Position + cell.Centre + Landscape.Lift + jitter);
            game.Wait(0.13 + chance.NextDouble() * 0.09);
            game.Game.Tap(canvas.ToWorld(seen));
            if (GameManager.Instance.playerTargetPos.Object.LocalPosition != cell.Centre)
                missed++;
        }
        Assert.InRange(missed, 0, 20);

        List<Extensions.Vector2Int> PlainCellsAround(Extensions.Vector2Int middle) =>
            [.. TileGrid.Square(middle, distance: 3).Where(game.Stage.Grid.TileIsTotallyEmpty)];
    }

    /// <summary>At the end of a scene the view flies back, and the player doesn't aim at what it passes.</summary>
    [Fact]
    public void A_tap_while_the_picture_flies_back_means_what_is_there()
    {
        using var game = new TestCampaign(stage: "forest-16");
        foreach (var enemy in game.Stage.enemies)
            enemy.Kill();
        game.Wait(3);
        var (camera, cell) = (CameraController.Instance.Object, game.Hero.currentPosIndex + Direction.Up);
        camera.LocalPosition += new Vector2(0, 8);
        game.Wait(0.1);
        game.Game.Tap(game.Stage.Object.Position + cell.Centre + Landscape.Lift);
        Assert.Equal(cell.Centre, GameManager.Instance.playerTargetPos.Object.LocalPosition);
    }

    /// <summary>
    /// The finger comes down above the slime's leaf. Near the hero, the cell there counts as ground to stand on.
    /// </summary>
    [Theory]
    [InlineData(8, true)]
    [InlineData(3, false)]
    public void A_tap_close_to_somebody_far_away_means_him(int column, bool isMeant)
    {
        using var game = new TestGame(
            $"[legend]\nb  E-BlueSlime\n[plan]\n############\n#..........#\n#@{new string('.', column - 2)}b{new string('.', 10 - column)}#\n############"
        );
        game.Stage.Game.Outside.Screen.Resize(1280, 720);
        var slime = game.Wake();
        game.Wait(1);
        game.TapAt(slime.Object.Position + Landscape.Lift + new Vector2(0.35f, 0.55f));
        game.Wait(5);
        Assert.Equal(isMeant, slime.dead);
    }

    /// <summary>
    /// The enemy's picture covers a part of the free cell beside the hero. A tap there must not make him step out.
    /// </summary>
    [Fact]
    public void In_a_golden_frame_a_tap_beside_the_enemy_strikes_it()
    {
        using var game = new TestGame(
            "[legend]\nr  E-RedSlime hp=2 path=R1 delay=9\n[plan]\n######\n#....#\n#.@r.#\n#....#\n######"
        );
        var slime = game.Wake();
        game.Wait(1);
        game.TapOn(slime);
        game.WaitUntil(() => slime.IsWarning);
        game.TapAt(slime.Object.Position + Landscape.Lift + new Vector2(-0.55f, 0.6f));
        game.Wait(1);
        Assert.True(slime.dead);
    }

    /// <summary>The enemy hops on, and the player taps where it was.</summary>
    [Fact]
    public void Impatient_taps_at_one_place_mean_the_same_enemy()
    {
        using var game = new TestGame(
            "[legend]\nb  E-BlueSlime hp=1 path=R6\n[plan]\n###############\n#@.....b......#\n###############"
        );
        game.Stage.Game.Outside.Screen.Resize(1280, 720);
        var slime = game.Wake();
        game.Wait(0.4);
        var place = slime.Object.Position + Landscape.Lift;
        for (var taps = 0; taps < 3; taps++)
        {
            game.TapAt(place);
            game.Wait(0.75);
        }
        game.Wait(2);
        Assert.True(slime.dead);
    }
}

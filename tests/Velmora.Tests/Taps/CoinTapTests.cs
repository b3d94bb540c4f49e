using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Props;
using Velmora.Tests.TownLife;
using Velmora.Tests.World;
using Velmora.World;
using Velmora.World.Landscapes;

namespace Velmora.Tests.Taps;

/// <summary>Tests how coins are tapped, swept together, or fetched after a fight.</summary>
public sealed class CoinTapTests : InTown
{
    /// <summary>
    /// The view glides while the hero walks, and the finger comes down where the player saw the coin.
    /// </summary>
    [Theory]
    [InlineData(0.5, 0.7)]
    [InlineData(0.8, -1.4)]
    [InlineData(0.9, 2)]
    public void A_tap_on_a_coin_means_it_though_the_picture_glides(double lag, float cells)
    {
        using var game = new TestGame(
            "[legend]\nr  E-BlueSlime path=N\n[plan]\n#####\n#...#\n#...#\n#..@#\n#...#\n#...#\n#..r#\n#####"
        );
        game.Wake();
        var cell = new Extensions.Vector2Int(1, 3);
        Drop(cell);
        game.Wait(1);
        var (canvas, camera) = (game.Stage.Game.Canvas, CameraController.Instance.Object);
        var seen = canvas.FromWorld(game.Stage.Object.Position + cell.Centre + Landscape.Lift);
        var steps = (int)(lag * 120);
        for (var i = 0; i < steps; i++)
        {
            camera.LocalPosition += new Vector2(0, cells / steps);
            game.Step();
        }
        game.TapAt(canvas.ToWorld(seen));
        game.Wait(3);
        Assert.False(game.Stage.Grid.HaveCollectible(cell));
    }

    /// <summary>The coins lie on cells where other pots stood.</summary>
    [Fact]
    public void Whoever_is_sent_for_a_coin_out_of_pots_fetches_them_all()
    {
        using var game = new TestGame(
            "[legend]\nr  E-RedSlime\n[plan]\n##############\n#@.uuu.......#\n#..uuu......r#\n##############"
        );
        var pots = game.Stage.Object.FindAllBelow<DestructibleProp>();
        foreach (var pot in pots)
            pot.Hit(isPlayer: true, delay: 0);
        game.Wait(2);
        game.Tap(pots.Select(pot => pot.currentPosIndex).First(game.Stage.Grid.HaveCollectible));
        game.Wait(10);
        Assert.DoesNotContain(game.Stage.Object.FindAllBelow<ItemDrop>(), static drop => !drop.collected);
    }

    /// <summary>In a fight a coin is the player's decision, and older coins were never asked for.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_breaks_a_pot_by_a_tap_fetches_what_was_in_it_and_no_more(bool isFight)
    {
        using var game = new TestGame(
            $"[legend]\nu  DP-Pot\nm  E-Mole\n[plan]\n###########\n#.....#####\n#..u..#####\n#.....#####\n#..@.....{(isFight ? 'm' : '.')}#\n###########"
        );
        var old = new Extensions.Vector2Int(6, 4);
        Drop(old);
        game.Stage.WakeEnemies();
        game.Wait(1);
        game.Tap(new(3, 2));
        game.Wait(6);
        Assert.True(game.Stage.Grid.AboveFloorIsEmpty(new(3, 2)));
        var left = game.Stage.Object.FindAllBelow<ItemDrop>().FindAll(static drop => !drop.collected);
        Assert.Equal(!isFight, left.TrueForAll(drop => drop.currentPosIndex == old));
    }

    [Fact]
    public void Whoever_taps_a_hoard_gets_all_of_it()
    {
        using var game = new TestCampaign(stage: "treasure-room");
        game.Wait(2);
        var room = (TreasureRoom)game.Places.currentLocation!;
        foreach (var thing in (GridThing[])[room.vases[0], room.treasureChest])
        {
            Tap(game, thing.Object.Position + Landscape.Lift);
            game.Wait(15);
        }
        Assert.DoesNotContain(room.Object.FindAllBelow<ItemDrop>(), static drop => !drop.collected);
    }

    /// <summary>The hero may reach the first coin in the very step in which the button goes up.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(28)]
    public void A_click_fetches_the_whole_heap_however_long_it_lasts(int steps)
    {
        using var game = new TestGame(
            "[legend]\nr  E-RedSlime\n[plan]\n############\n#@........r#\n#..........#\n############"
        );
        Drop(new(2, 1), new(3, 1), new(3, 2));
        game.Wait(1);
        game.Point(new(2, 1), TouchPhase.Began, InputState.MouseFinger);
        for (var i = 0; i < steps; i++)
            game.Step();
        game.Point(new(2, 1), TouchPhase.Ended, InputState.MouseFinger);
        game.Wait(4);
        Assert.DoesNotContain(game.Stage.Object.FindAllBelow<ItemDrop>(), static drop => !drop.collected);
    }

    /// <summary>The hero also collects coins far from all enemies, and while the mouse button stays down.</summary>
    [Theory]
    [InlineData(InputState.MouseFinger, true)]
    [InlineData(InputState.MouseFinger, false)]
    [InlineData(1, true)]
    [InlineData(1, false)]
    [InlineData(InputState.MouseFinger, true, true)]
    public void A_pull_from_coin_to_coin_sweeps_them_together(int finger, bool letsGo, bool fromBeside = false)
    {
        using var game = new TestGame(
            "[legend]\nr  E-RedSlime\n[plan]\n############\n#@........r#\n#..........#\n############"
        );
        var cells = (Extensions.Vector2Int[])[new(3, 1), new(3, 2), new(2, 2), new(8, 2)];
        Drop(cells);
        game.Wait(1);
        if (fromBeside)
            game.Point(new(5, 2), TouchPhase.Began, finger);
        foreach (var (i, phase) in Enum.GetValues<TouchPhase>().Index())
        {
            if (phase != TouchPhase.Ended || letsGo)
                game.Point(cells[i], fromBeside && i == 0 ? TouchPhase.Held : phase, finger);
            game.Wait(0.1);
        }
        game.Wait(4);
        Assert.Equal([cells[3]], cells.Where(game.Stage.Grid.HaveCollectible));
    }

    /// <summary>
    /// The finger moves from the ground onto a coin, off a coin, or from coin to coin while an enemy stands beside the
    /// hero.
    /// </summary>
    [Theory]
    [InlineData(4, 3, '.')]
    [InlineData(2, 1, '.')]
    [InlineData(3, 2, 'b')]
    public void Every_other_pull_of_a_finger_steers_him(int from, int to, char neighbour)
    {
        using var game = new TestGame(
            $"[legend]\nb  E-BlueSlime path=N\n[plan]\n############\n#..........#\n#..........#\n#..........#\n#......@{neighbour}..#\n#........b.#\n############"
        );
        game.Stage.Game.Outside.Screen.Resize(1280, 720);
        game.Wake();
        var cells = (Extensions.Vector2Int[])[new(2, 2), new(3, 2)];
        Drop(cells);
        game.Wait(1);
        game.Point(new(from, 2), TouchPhase.Began, finger: 1);
        game.Wait(0.1);
        game.Point(new(to, 2), TouchPhase.Held, finger: 1);
        game.Wait(1);
        game.Point(new(to, 2), TouchPhase.Ended, finger: 1);
        game.Wait(3);
        Assert.Equal(cells, cells.Where(game.Stage.Grid.HaveCollectible));
        Assert.Equal(4, game.Hero.currentPosIndex.y);
        Assert.InRange(game.Hero.currentPosIndex.x, 1, 5);
    }

    /// <summary>The coin rises before the stone that the player wants to push.</summary>
    [Fact]
    public void Nobody_means_a_coin_that_he_has_just_taken()
    {
        for (var pause = 0.3; pause < 1; pause += 0.1)
        {
            using var game = new TestGame(
                "[legend]\no  SP1-Stone\n[plan]\n#######\n#.....#\n#.....#\n#..o..#\n#.@...#\n#######"
            );
            var coin = new Extensions.Vector2Int(3, 4);
            Drop(coin);
            game.Wait(1);
            game.Tap(coin);
            game.Wait(pause);
            game.Tap(new(3, 3));
            game.Wait(1);
            Assert.Equal((pause, new(3, 3)), (pause, game.Hero.currentPosIndex));
        }
    }

    /// <summary>The hero fetches the coin, and doesn't stay on the spikes.</summary>
    [Fact]
    public void A_tap_fetches_a_coin_from_between_spikes()
    {
        List<bool> unhurt = [];
        for (var moment = 0.5f; moment < 3; moment += 0.25f)
        {
            using var game = new TestGame("[legend]\na  FT-FloorSpike\n[plan]\n#######\n#.@aa.#\n#######");
            game.Stage.WakeEnemies();
            var cell = new Extensions.Vector2Int(4, 1);
            Drop(cell);
            game.Wait(moment);
            game.Tap(cell);
            game.Wait(5);
            Assert.False(LocationManager.Instance.Grid.HaveCollectible(cell));
            Assert.Contains(game.Hero.currentPosIndex.x, (int[])[2, 5]);
            unhurt.Add(game.Hero.IsHpFull);
        }
        Assert.Contains(true, unhurt);
    }

    static void Drop(params Extensions.Vector2Int[] cells)
    {
        foreach (var cell in cells)
            ItemManager.Instance.DropItem("IT-CoinBronze", cell.Centre, cell.Centre, cell);
    }
}

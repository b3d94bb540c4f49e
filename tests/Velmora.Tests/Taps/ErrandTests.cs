using System.Numerics;
using Velmora.Core;
using Velmora.Enemies;
using Velmora.Engine;
using Velmora.Engine.Sprites;
using Velmora.Presents;
using Velmora.Props;
using Velmora.Shops;
using Velmora.Tests.TownLife;
using Velmora.Tests.World;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;
using Velmora.World.Landscapes;

namespace Velmora.Tests.Taps;

/// <summary>Where a tap leads, in peace and in fights.</summary>
public sealed class ErrandTests : InTown
{
    [Fact]
    public void Whoever_taps_a_house_or_its_keeper_is_led_there_until_he_steers_himself()
    {
        using var game = ComeHome(world: 1);
        var town = game.Places.town;
        game.Wait(1);
        game.StandOn(new(9, 14));
        game.Wait(2);
        Tap(game, town[BuildingEntrance.Type.Clothes].Middle);
        game.WaitUntil(() => game.Places.currentLocation is Store);
        Arrive(game);
        game.Wait(1);
        Tap(game, ((Store)game.Places.currentLocation!).npc!.Object.Position + Vector2.UnitY / 2);
        game.WaitUntil(() => Screen is ScreenClothesShop);
        game.WaitUntil(() => !ScreenManager.Instance.Animating);
        ScreenClothesShop.Instance.ButtonClose();
        game.Wait(1);
        Tap(game, game.Places.currentLocation!.buildingExit.Object.Position);
        game.WaitUntil(() => game.Places.currentLocation == town);
        Arrive(game);
        game.Wait(1);

        // Before the workshop stands its keeper.
        Tap(
            game,
            town.Object.FindAllBelow<StreetThing>().Find(it => it.Object.Name.StartsWith("B-Workshop"))!.Object.Position
                + 2 * Vector2.UnitY
        );
        game.WaitUntil(() => game.Hero.currentPosIndex.y < 10);
        game.Press(Direction.Down);
        game.Wait(0.5);
        game.Release(Direction.Down);
        game.Wait(1);
        var stopped = game.Hero.currentPosIndex;
        game.Wait(1);
        Assert.Equal(stopped, game.Hero.currentPosIndex);
    }

    /// <summary>From wherever, while the picture still glides, and though he is on his way there already.</summary>
    [Fact]
    public void Whoever_taps_a_door_comes_in()
    {
        using var game = ComeHome(world: 1);
        game.Game.Outside.Screen.Resize(432, 900);
        var (chance, town, canvas) = (new Random(7), game.Places.town, game.Game.Canvas);
        for (var (taps, tries) = (0, 0); taps < 100; tries++)
        {
            Assert.True(tries < 1000, "He seldom comes to tap a door.");
            game.Wait(0.5);
            ScreenIngame.Instance.Floating.HideAll();
            var house = town[(BuildingEntrance.Type)chance.Next(1, 6)];
            var cells = TileGrid
                .Square(house.Outside, distance: 6)
                .Where(cell => town.Grid.TileIsTotallyEmpty(cell) && IsNear(cell, house.Outside))
                .ToList();
            game.StandOn(cells[chance.Next(cells.Count)]);
            game.Wait(2);
            var way = (Direction)chance.Next(4);
            if (taps % 2 == 0)
                Tap(game, house.Doorway);
            else
                game.Press(way);
            game.Wait(0.1 + chance.NextDouble());
            game.Release(way);
            var seen = canvas.FromWorld(
                house.Doorway + new Vector2((chance.NextSingle() - 0.5f) * 0.8f, (chance.NextSingle() - 0.5f) * 1.2f)
            );
            game.Wait(chance.NextDouble() * 0.22);
            if (
                game.Places is { IsOnTheWay: false, currentLocation: Town }
                && Screen is ScreenIngame
                && Math.Abs(seen.X) < canvas.Size.X / 2 - 60
                && Math.Abs(seen.Y) < canvas.Size.Y / 2 - 70
            )
            {
                Tap(game, canvas.ToWorld(seen));
                game.WaitUntil(() => game.Places.IsOnTheWay, atMost: 16);
                taps++;
            }
            Arrive(game);
            game.Wait(0.5);
            foreach (var screen in ScreenManager.Instance.OpenScreens.Reverse().SkipLast(1).ToList())
                ScreenManager.Instance.Hide(screen);
            game.Wait(0.5);
            if (game.Places.currentLocation != town)
                GoHome(game);
            Assert.Same(town, game.Places.currentLocation);
        }

        bool IsNear(Extensions.Vector2Int cell, Extensions.Vector2Int from)
        {
            List<Extensions.Vector2Int> path = [];
            new PathFinder(town.Grid.tilesInfoPathFinding).Find(from, cell, path);
            return path.Count is > 0 and < 12;
        }
    }

    /// <summary>Behind it he would be hidden. Below it there is no room.</summary>
    [Fact]
    public void A_tap_on_a_mirror_leads_beside_it_and_he_looks_at_himself()
    {
        using var game = ComeHome(world: 1);
        Enter(game, BuildingEntrance.Type.Accessories);
        game.Wait(1);
        var mirror = game
            .Places.currentLocation!.Object.FindAllBelow<Furniture>()
            .Find(it => it.Object.Name.StartsWith("B-GoldMirror"))!;
        game.StandOn(mirror.currentPosIndex + Direction.Up + Direction.Up);
        Tap(game, mirror.Object.Position + Vector2.UnitY);
        game.WaitUntil(() => game.Hero.hittingObject);
        Assert.Equal(mirror.currentPosIndex + Direction.Left, game.Hero.currentPosIndex);
        game.WaitUntil(() => game.Hero.animators[0].State.EndsWith("Back"));
        game.WaitUntil(() => game.Hero.animators[0].State.EndsWith("Front"));
    }

    /// <summary>Presents, trees and fences, too: they answer whoever runs into them.</summary>
    [Fact]
    public void Taps_lead_up_against_whatever_stands_there()
    {
        using var game = ComeHome(world: 1);
        game.Wait(1);
        ScreenIngame.Instance.Floating.HideAll();
        foreach (var cell in new Extensions.Vector2Int[] { new(13, 14), new(16, 24), new(14, 14) })
        {
            Tap(game, game.Places.town.Object.Position + cell.Centre + Landscape.Lift);
            game.WaitUntil(() => game.Hero.hittingObject);
            Assert.Equal(cell, game.Hero.currentPosIndex + game.Hero.direction);
            game.Wait(1);
            Assert.False(game.Hero.hittingObject);
        }
    }

    /// <summary>They say first whose it is: the window doesn't come by chance.</summary>
    [Fact]
    public void A_tap_on_the_christmas_tree_unwraps_what_waits_below_it()
    {
        using var game = ComeHome(world: 1);
        game.Game.ServerClock.Set(new DateTime(2026, 12, 25));
        SpecialEventsManager.Instance.FetchCurrentEvent();
        GoHome(game);
        game.Wait(1);
        var tree = game
            .Places.town.Object.FindAllBelow<StreetThing>()
            .Find(it => it.Object.Name.StartsWith("B-Fountain"))!;
        Tap(game, tree.Object.Position + 2 * Vector2.UnitY);
        game.WaitUntil(() => IngameUI.Instance.IsSpeaking);
        Assert.IsNotType<ScreenTimedChest>(Screen);
        game.WaitUntil(() => Screen is ScreenTimedChest, atMost: 2);
    }

    /// <summary>Through the globe's rings the floor behind it is seen.</summary>
    [Fact]
    public void Taps_into_a_gap_of_a_picture_are_for_the_thing()
    {
        using var game = new TestGame(
            "[legend]\nG  B-StarGlobe\n[plan]\n#######\n#.....#\n#.....#\n#..G&.#\n#....@#\n#######"
        );
        game.Stage.Game.Outside.Screen.Resize(1280, 720);
        game.Wait(1);
        var globe = game.Stage.Object.FindBelow<Landmark>()!;
        for (var x = 0.1f; x < 1; x += 0.2f)
        {
            game.TapAt(globe.Object.Position + new Vector2(x, 1.3f));
            for (var steps = 0; steps < 300 && !game.Hero.hittingObject; steps++)
                game.Step();
            Assert.True(game.Hero.hittingObject);
            game.Wait(1);
        }
    }

    /// <summary>However far it is seen: whoever taps the floor within the light of a lamp doesn't mean the lamp.</summary>
    [Fact]
    public void Taps_on_lit_ground_lead_there()
    {
        using var game = new TestGame(
            "[legend]\nL  AB-LightPole\n[plan]\n#######\n#.....#\n#..L..#\n#.....#\n#.....#\n#@....#\n#######"
        );
        game.Stage.Object.FindBelow<LightPole>()!.Object.Add(new Sprite("cavern/far") { Glows = true });
        game.Wait(1);
        foreach (var cell in new Extensions.Vector2Int[] { new(2, 3), new(4, 4), new(5, 2), new(3, 3) })
        {
            game.Tap(cell);
            game.Wait(2);
            Assert.Equal(cell, game.Hero.currentPosIndex);
        }
    }

    /// <summary>A chest opens from below, and a dead tree falls when it is struck from its right.</summary>
    [Fact]
    public void Taps_lead_to_the_side_that_answers()
    {
        using var game = new TestGame(
            """
            [legend]
            D  AB-DeadTree
            C  TC-TreasureChestBasic
            [plan]
            ########
            #.@.C..#
            #......#
            #...D..#
            #......#
            ########
            """
        );
        game.Wait(1);
        var (chest, tree) = (Find<TreasureChestBasic>(), Find<DeadTree>());
        game.TapOn(chest);
        game.Wait(3);
        Assert.True(chest.opened);
        game.TapOn(tree);
        game.Wait(3);
        Assert.False(tree.canHit);

        T Find<T>()
            where T : GridThing => game.Stage.Object.FindBelow<T>()!;
    }

    /// <summary>
    /// A second tap may come before the first has led him there. From round a corner he only shows where one more would push it.
    /// </summary>
    [Fact]
    public void A_stone_is_pushed_only_from_the_side_that_the_player_chose()
    {
        using var game = new TestGame(
            """
            [legend]
            o  SP1-Stone
            [plan]
            ########
            #......#
            #......#
            #......#
            #@..o..#
            #......#
            ########
            """
        );
        var stone = game.Stage.Object.FindBelow<Stone>()!;
        game.Wait(1);
        game.Tap(new(4, 5));
        game.Wait(0.3);
        game.Tap(new(4, 4));
        game.Wait(3);
        Assert.Equal(new(4, 3), stone.currentPosIndex);

        game.Tap(new(1, 5));
        game.Wait(3);
        game.Tap(new(4, 3));
        game.Wait(2);
        Assert.Equal((new(4, 3), true), (stone.currentPosIndex, GameManager.Instance.arrowAngle.Object.IsActive));
        game.Tap(new(4, 3));
        game.Wait(1);
        Assert.NotEqual(new(4, 3), stone.currentPosIndex);
    }

    /// <summary>Nobody waits until he has arrived, and many tap again.</summary>
    [Theory]
    [InlineData(Direction.Up)]
    [InlineData(Direction.Down)]
    [InlineData(Direction.Left)]
    [InlineData(Direction.Right)]
    public void However_often_a_stone_is_tapped_on_the_way_it_is_pushed_from_there(Direction way)
    {
        for (var pause = 0.1; pause < 0.8; pause += 0.1)
        {
            using var game = new TestGame(
                "[legend]\no  SP1-Stone\n[plan]\n#######\n#.....#\n#.....#\n#..o..#\n#.....#\n#.....#\n#@....#\n#######"
            );
            var stone = game.Stage.Object.FindBelow<Stone>()!;
            var cell = stone.currentPosIndex;
            game.Wait(0.5);
            game.Tap(cell - way);
            for (var taps = 0; taps < 3 && stone.currentPosIndex == cell; taps++)
            {
                game.Wait(pause);
                game.TapOn(stone);
            }
            game.Wait(3);
            Assert.Contains(stone.currentPosIndex, (Extensions.Vector2Int[])[cell + way, cell + way + way]);
        }
    }

    /// <summary>The fallen one is still seen. A second tap on him means nobody else, and one elsewhere leads there.</summary>
    [Fact]
    public void Taps_during_a_deadly_blow_are_heard()
    {
        for (var pause = 0.05; pause < 0.6; pause += 0.05)
        {
            using var game = new TestGame(
                "[legend]\nb  E-BlueSlime hp=1 path=N\nr  E-RedSlime hp=2 path=N\n[plan]\n########\n#..@b..#\n#....r.#\n#......#\n########"
            );
            game.Wake();
            var (first, other) = (
                game.Stage.enemies.Find(it => it is EnemyBlueSlime)!,
                game.Stage.enemies.Find(it => it is EnemyRedSlime)!
            );
            game.Wait(1);
            var place = first.Object.Position + Landscape.Lift + new Vector2(0.45f, 0);
            game.TapAt(place);
            game.Wait(pause);
            game.TapAt(place);
            game.Wait(0.1);
            game.Tap(new(1, 3));
            game.Wait(2);
            Assert.Equal((true, 2, new(1, 3)), (first.dead, other.hp, game.Hero.currentPosIndex));
        }
    }

    /// <summary>Whoever sees the last one fall goes for his coins, or on, while he can still be seen.</summary>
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
                if (steps % 60 == 0)
                    game.Tap(mole.currentPosIndex);
                game.Step();
            }
            game.Wait(pause);
            game.Tap(mole.currentPosIndex);
            game.Wait(0.7);
            Assert.Equal((pause, mole.currentPosIndex), (pause, game.Hero.currentPosIndex));
        }
    }

    /// <summary>Something else has felled her, and another one is still there: the tap seemed to be lost.</summary>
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

    /// <summary>Wherever he hops meanwhile.</summary>
    [Theory]
    [InlineData("D2", 0.2)]
    [InlineData("L2D1R2U1", 0.2)]
    [InlineData("D2", 0.6)]
    [InlineData("L2D1R2U1", 0.6)]
    public void A_tap_on_an_enemy_ends_in_a_blow(string path, double lag)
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
            game.TapAt(seen + Landscape.Lift);
            game.Wait(3);
            Assert.True(slime.hp < 9, $"Nothing came of the tap after {seconds:0.0} s.");
        }
    }

    /// <summary>He runs up to her, and the picture glides on by a cell between two clicks.</summary>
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

    /// <summary>The picture glides while he walks, and the finger comes down where the eye has seen the coin.</summary>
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
        ItemManager.Instance.DropItem("IT-CoinBronze", cell.Centre, cell.Centre, cell);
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

    /// <summary>While he walks, a hand comes down up to 0.2 s after the eye has chosen, and the ground has glided on.</summary>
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

    /// <summary>At the end of a scene nobody aims at what has just passed by.</summary>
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

    /// <summary>It fell in the middle of its jump: where it would have landed nobody is hurt any more.</summary>
    [Fact]
    public void Taps_lead_out_of_the_place_of_a_beaten_mushroom()
    {
        const int Takeoff = 50;
        using var game = new TestGame(
            """
            [legend]
            e  E-SleepyMushroom hp=1 path=R1
            b  E-BlueSlime hp=1
            [plan]
            ########
            #.....b#
            #.@e...#
            #......#
            #......#
            ########
            """
        );
        game.Wake();
        var mushroom = game.Stage.Object.FindBelow<EnemySleepyMushroom>()!;
        game.WaitUntil(() => mushroom.IsWarning);
        for (var steps = 0; steps < Takeoff; steps++)
            game.Step();
        mushroom.Die();
        foreach (var cell in (Extensions.Vector2Int[])[mushroom.currentPosIndex, new(1, 4)])
        {
            game.Wait(0.5);
            game.Tap(cell);
            game.Wait(2);
            Assert.Equal(cell, game.Hero.currentPosIndex);
        }
    }

    /// <summary>In one go: newcomers tapped each single one.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(true, false, true)]
    public void Whoever_is_sent_for_a_coin_or_to_an_enemy_fetches_all_that_lie_there(
        bool toEnemy,
        bool isSentElsewhere,
        bool isOtherFarOff = false
    )
    {
        using var game = new TestGame(
            $"[legend]\nb  E-BlueSlime\n[plan]\n#####\n#@..#\n#.b.#\n#...#\n#...#\n#...#\n#...#\n#...#\n#...#\n#...#\n#.{(isOtherFarOff ? 'b' : '.')}.#\n#####"
        );
        var cells = (Extensions.Vector2Int[])
            [new(3, 1), new(3, 3), new(1, 4), new(2, isSentElsewhere || isOtherFarOff ? 5 : 8)];
        foreach (var cell in cells)
            ItemManager.Instance.DropItem("IT-CoinBronze", cell.Centre, cell.Centre, cell);
        var slime = game.Wake();
        if (!toEnemy)
            slime.Kill();
        game.Wait(1);
        game.Tap(toEnemy ? new(2, 2) : cells[0]);
        if (isSentElsewhere)
        {
            game.Wait(1.2);
            game.Tap(new(1, 1));
            game.Wait(2);
            Assert.Equal(new(1, 1), game.Hero.currentPosIndex);
        }
        game.Wait(8);
        Assert.DoesNotContain(true, cells.Select(game.Stage.Grid.HaveCollectible));
    }

    /// <summary>The finger comes down above its leaf. Close by, the cell there is one to stand on.</summary>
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

    /// <summary>They lie where others stood.</summary>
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

    /// <summary>A stone on its floor wins the stage, far from all coins.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_solves_a_puzzle_by_taps_fetches_what_lies_about(bool byTap)
    {
        using var game = new TestGame(
            "[legend]\no  SP1-Stone\n_  PZF-PressureFloor\n[plan]\n########\n#@o_...#\n#......#\n#......#\n#......#\n########"
        );
        var cells = (Extensions.Vector2Int[])[new(6, 1), new(1, 4), new(6, 4)];
        foreach (var cell in cells)
            ItemManager.Instance.DropItem("IT-CoinBronze", cell.Centre, cell.Centre, cell);
        game.Wait(1);
        if (byTap)
            game.Tap(new(2, 1));
        else
            game.Hold(Key.Right, seconds: 0.1);
        game.Wait(10);
        Assert.True(game.Stage.completed);
        Assert.Equal(byTap ? [] : cells, cells.Where(game.Stage.Grid.HaveCollectible));
    }

    [Fact]
    public void Whoever_breaks_a_pot_by_a_tap_fetches_what_was_in_it()
    {
        for (var seconds = 0; seconds < 8; seconds++)
        {
            using var game = new TestGame(
                "[legend]\nu  DP-Pot\n[plan]\n#######\n#.....#\n#..u..#\n#.....#\n#..@..#\n#######"
            );
            game.Wait(1 + seconds);
            game.Tap(new(3, 2));
            game.Wait(6);
            Assert.True(game.Stage.Grid.AboveFloorIsEmpty(new(3, 2)));
            Assert.DoesNotContain(game.Stage.Object.FindAllBelow<ItemDrop>(), static drop => !drop.collected);
        }
    }

    /// <summary>A stone on the rails would only send him back.</summary>
    [Theory]
    [InlineData('-', 8)]
    [InlineData('s', 2)]
    public void A_tap_across_the_water_takes_the_cart(char rail, int row)
    {
        using var game = new TestGame(
            $"""
            [legend]
            -  barrier + RA-Rail
            s  RA-Rail + SP1-Stone
            e  RPL-RailEnd
            C  MI-Minecart face=Down + RA-Rail
            [plan]
            ###
            #@#
            #e#
            #C#
            #{rail}#
            #-#
            #e#
            #.#
            #.#
            ###
            """
        );
        game.Tap(new(1, 8));
        game.Wait(6);
        Assert.Equal(new(1, row), game.Hero.currentPosIndex);
    }

    /// <summary>He was on his way out, and turned back for a coin at the other end.</summary>
    [Fact]
    public void Nobody_who_was_sent_elsewhere_goes_far_back_for_a_coin()
    {
        using var game = new TestGame(
            "[legend]\nb  E-BlueSlime\n[plan]\n#####\n#@..#\n#.b.#\n#...#\n#...#\n#...#\n#...#\n#...#\n#...#\n#####"
        );
        var coin = new Extensions.Vector2Int(2, 8);
        ItemManager.Instance.DropItem("IT-CoinBronze", coin.Centre, coin.Centre, coin);
        game.Wake().dontDropCoins = true;
        game.Wait(1);
        game.Tap(new(2, 2));
        game.Wait(1.2);
        game.Tap(new(1, 1));
        game.Wait(10);
        Assert.Equal(new(1, 1), game.Hero.currentPosIndex);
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

    /// <summary>Far from all enemies he does so, too, and also while its key stays down.</summary>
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
        foreach (var cell in cells)
            ItemManager.Instance.DropItem("IT-CoinBronze", cell.Centre, cell.Centre, cell);
        game.Wait(1);
        if (fromBeside)
            Point(game, new(5, 2), TouchPhase.Began, finger);
        foreach (var (i, phase) in Enum.GetValues<TouchPhase>().Index())
        {
            if (phase != TouchPhase.Ended || letsGo)
                Point(game, cells[i], fromBeside && i == 0 ? TouchPhase.Held : phase, finger);
            game.Wait(0.1);
        }
        game.Wait(4);
        Assert.Equal([cells[3]], cells.Where(game.Stage.Grid.HaveCollectible));
    }

    /// <summary>From the ground onto a coin, off a coin, and from coin to coin when somebody stands beside him.</summary>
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
        foreach (var cell in cells)
            ItemManager.Instance.DropItem("IT-CoinBronze", cell.Centre, cell.Centre, cell);
        game.Wait(1);
        Point(game, new(from, 2), TouchPhase.Began, finger: 1);
        game.Wait(0.1);
        Point(game, new(to, 2), TouchPhase.Held, finger: 1);
        game.Wait(1);
        Point(game, new(to, 2), TouchPhase.Ended, finger: 1);
        game.Wait(3);
        Assert.Equal(cells, cells.Where(game.Stage.Grid.HaveCollectible));
        Assert.Equal(4, game.Hero.currentPosIndex.y);
        Assert.InRange(game.Hero.currentPosIndex.x, 1, 5);
    }

    /// <summary>The thorns would let him pass, and then an arrow wouldn't: he waits on none of them for it.</summary>
    [Theory]
    [InlineData(6.2)]
    [InlineData(6.4)]
    [InlineData(6.6)]
    public void Whoever_is_sent_over_thorns_and_a_lane_of_arrows_comes_there_unhurt(double moment)
    {
        using var game = new TestCampaign(stage: "forest-16");
        foreach (var enemy in game.Stage.enemies)
            if (enemy is not EnemySlimeTower)
                enemy.Kill();
        game.Wait(2);
        game.StandOn(new(5, 13));
        game.Wait(moment);
        var goal = new Extensions.Vector2Int(5, 6);
        for (var taps = 0; taps < 20 && game.Hero.currentPosIndex != goal; taps++)
        {
            Tap(game, game.Stage.Object.Position + goal.Centre + Landscape.Lift);
            game.Wait(0.6);
        }
        Assert.Equal((goal, game.Hero.MaxHP), (game.Hero.currentPosIndex, game.Hero.HP));
    }

    /// <summary>
    /// It may dive before him. Then he lures it, also one that would ring much later, steps back from its blow, and strikes
    /// when it is dizzy.
    /// </summary>
    [Theory]
    [InlineData(1, 3)]
    [InlineData(1, 9)]
    [InlineData(2, 4)]
    [InlineData(1, 5, "every=60")]
    public void Whoever_is_sent_to_a_mole_beats_it_unhurt(int hp, int rows, string bell = "")
    {
        var plan = string.Join(
            '\n',
            (string[])["#######", "#..m..#", .. Enumerable.Repeat("#.....#", rows), "#..@..#", "#######"]
        );
        for (var wait = 0.1; wait < 4; wait += 0.3)
        {
            using var game = new TestGame($"[legend]\nm  E-Mole hp={hp} {bell} delay=0.5\n[plan]\n{plan}");
            var mole = game.Wake();
            game.Wait(wait);
            for (var taps = 0; taps < 8 && !mole.dead; taps++)
            {
                game.Tap(mole.currentPosIndex);
                game.Wait(1);
                for (var steps = 0; steps < 600 && mole is { isHidden: true, dead: false }; steps++)
                    game.Step();
                game.Wait(0.3);
            }
            Assert.Equal((wait, true, true), (wait, mole.dead, game.Hero.IsHpFull));
        }
    }

    /// <summary>He lures it and stays unhurt, again and again, and strikes when he is told to.</summary>
    [Fact]
    public void When_to_strike_a_mole_is_the_players_choice()
    {
        using var game = new TestGame(
            "[legend]\nm  E-Mole hp=1\n[plan]\n#######\n#..m..#\n#.....#\n#.....#\n#..@..#\n#######"
        );
        var mole = game.Wake();
        game.Wait(1);
        game.Tap(mole.currentPosIndex);
        for (var i = 0; i < 3; i++)
        {
            Assert.Equal((1, true), (mole.hp, game.Hero.IsHpFull));
            game.WaitUntil(() => mole.isHidden);
            game.WaitUntil(() => !mole.isHidden);
        }
        game.Wait(0.5);
        game.Tap(mole.currentPosIndex);
        game.Wait(0.5);
        Assert.Equal((true, true), (mole.dead, game.Hero.IsHpFull));
    }

    /// <summary>
    /// From afar he only comes to its edge. Told there, he runs to its end, if nothing is about to hit him; he never waits in it,
    /// not even for a gate.
    /// </summary>
    [Fact]
    public void A_tap_leads_along_a_line_of_fire_when_the_player_says_so()
    {
        using var game = new TestCampaign(stage: "forest-10");
        game.Game.Outside.Screen.Resize(1280, 720);
        var (edge, niche, gate) = (Cell(4, 12), Cell(13, 12), Cell(19, 3));
        game.StandOn(Cell(3, 15));
        for (var moment = 0; moment < 3; moment++)
        {
            Send(niche, wait: 3);
            Assert.Equal((edge, true), (game.Hero.currentPosIndex, game.Hero.IsHpFull));
            game.StandOn(Cell(3, 15));
            game.Wait(0.7);
        }
        Send(niche, wait: 3);
        game.WaitUntil(() =>
            game.Stage.Object.FindAllBelow<Projectile>().Exists(shot => shot.currentPosIndex == Cell(9, 11))
        );
        // Of the niche he sees little, and taps above its edge.
        Send(niche, wait: 6, higher: 0.6f);
        Assert.Equal((niche, true), (game.Hero.currentPosIndex, game.Hero.IsHpFull));

        game.StandOn(Cell(16, 4));
        Send(gate, wait: 12);
        Assert.Equal((Cell(17, 2), true), (game.Hero.currentPosIndex, game.Hero.IsHpFull));

        static Extensions.Vector2Int Cell(int x, int y) => new(x, y);

        void Send(Extensions.Vector2Int cell, double wait, float higher = 0)
        {
            Tap(game, game.Stage.Object.Position + cell.Centre + Landscape.Lift + new Vector2(0, higher));
            game.Wait(wait);
        }
    }

    /// <summary>
    /// He runs when he sees that he comes across. Else he stops at the edge until he is told again, and no haste hurts him.
    /// </summary>
    [Theory]
    [InlineData(1, 8)]
    [InlineData(2, 8)]
    [InlineData(8, 1)]
    [InlineData(6, 1)]
    public void Taps_lead_over_spikes(int from, int to)
    {
        for (var seconds = 0f; seconds < 4; seconds += 0.2f)
        {
            var rows = new[] { "..", "..", "cc", "bb", "aa", "..", "..", ".." };
            var plan = string.Join('\n', rows.Select((row, i) => i == from - 1 ? "#@.#" : $"#{row}#"));
            using var game = new TestGame(
                $"[legend]\na  FT-FloorSpike delay=0\nb  FT-FloorSpike delay=0.3\nc  FT-FloorSpike delay=0.6\n[plan]\n####\n{plan}\n####"
            );
            game.Stage.SpawnEnemies(dontWake: true, instantSpawn: true);
            game.Stage.WakeEnemies();
            game.Wait(1 + seconds);
            for (var taps = 0; taps < 12 && game.Hero.currentPosIndex.y != to; taps++)
            {
                game.Tap(new(1, to));
                game.Wait(taps % 2 == 0 ? 0.6 : 2.1);
                Assert.True(game.Hero.currentPosIndex.y != from || from is 2 or 6);
                Assert.True(taps % 2 == 0 || game.Hero.currentPosIndex.y is not (3 or 4 or 5));
            }
            Assert.Equal((to, true), (game.Hero.currentPosIndex.y, game.Hero.IsHpFull));
        }
    }

    /// <summary>He stands before them already, and nobody means to stay on one.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void Whoever_taps_the_spikes_before_him_is_led_over_them(int rows)
    {
        var spikes = string.Join('\n', Enumerable.Repeat("#aaaaa#", rows));
        using var game = new TestGame(
            $"[legend]\na  FT-FloorSpike\n[plan]\n#######\n#.....#\n#.....#\n{spikes}\n#..@..#\n#.....#\n#######"
        );
        game.Stage.WakeEnemies();
        game.Wait(1);
        for (var taps = 0; taps < 8 && game.Hero.currentPosIndex.y > 2 + rows; taps++)
        {
            game.Tap(new(3, 2 + rows));
            game.Wait(0.6);
        }
        game.Wait(1);
        Assert.Equal((new(3, 2), true), (game.Hero.currentPosIndex, game.Hero.IsHpFull));
    }

    /// <summary>There he would have to choose between an arrow and the spikes.</summary>
    [Fact]
    public void Nobody_is_sent_to_stay_between_spikes_where_somebody_shoots()
    {
        for (var moment = 0f; moment < 4; moment += 0.4f)
        {
            using var game = new TestGame(
                """
                [legend]
                a  FT-FloorSpike
                >  T-TrapArrowShooter face=Right every=2
                b  E-BlueSlime path=N
                [plan]
                ########
                #b.....#
                #......#
                #aaaaaa#
                #>.....#
                #aaaaaa#
                #...@..#
                ########
                """
            );
            game.Wake();
            game.Wait(1 + moment);
            for (var taps = 0; taps < 12 && game.Hero.currentPosIndex.y == 6; taps++)
            {
                game.Tap(new(4, 4));
                game.Wait(0.6);
            }
            game.Wait(1);
            Assert.Equal((moment, new(4, 2)), (moment, game.Hero.currentPosIndex));
        }
    }

    /// <summary>
    /// The mouse lets go of him on the way, which a slow click doesn't; or the next tap makes him listen, or something stands
    /// behind them.
    /// </summary>
    [Theory]
    [InlineData(1.3, 2, false)]
    [InlineData(0.6, 2, false)]
    [InlineData(0.1, 2, true)]
    [InlineData(0.1, 1, false)]
    public void Nobody_stops_on_spikes(double click, int to, bool isHasty)
    {
        for (var moment = 0f; moment < 4; moment += 0.1f)
        {
            using var game = new TestGame(
                "[legend]\nT  B-StrawTarget\na  FT-FloorSpike\nb  FT-FloorSpike delay=0.3\n[plan]\n####\n#TT#\n#..#\n#aa#\n#bb#\n#@.#\n####"
            );
            game.Stage.WakeEnemies();
            game.Wait(1 + moment);
            Click(new(1, to), click);
            for (var (steps, still) = (0, 0); steps < 600; steps++)
            {
                game.Step();
                still = game.Hero.isMoving || game.Hero.currentPosIndex.y is not (3 or 4) ? 0 : still + 1;
                Assert.True(still < 15 && game.Hero.IsHpFull, $"He stopped on spikes after {moment:0.0} s.");
                if (isHasty && steps % 60 == 0)
                    Point(game, new(2, to), steps % 120 == 0 ? TouchPhase.Began : TouchPhase.Ended);
            }
            Assert.Contains(game.Hero.currentPosIndex.y, (int[])[2, 5]);

            void Click(Extensions.Vector2Int cell, double seconds)
            {
                Point(game, cell, TouchPhase.Began);
                game.Wait(seconds);
                Point(game, cell, TouchPhase.Ended);
                game.Step();
            }
        }
    }

    /// <summary>It rises before the stone that he is told to push.</summary>
    [Fact]
    public void Nobody_means_a_coin_that_he_has_just_taken()
    {
        for (var pause = 0.3; pause < 1; pause += 0.1)
        {
            using var game = new TestGame(
                "[legend]\no  SP1-Stone\n[plan]\n#######\n#.....#\n#.....#\n#..o..#\n#.@...#\n#######"
            );
            var coin = new Extensions.Vector2Int(3, 4);
            ItemManager.Instance.DropItem("IT-CoinBronze", coin.Centre, coin.Centre, coin);
            game.Wait(1);
            game.Tap(coin);
            game.Wait(pause);
            game.Tap(new(3, 3));
            game.Wait(1);
            Assert.Equal((pause, new(3, 3)), (pause, game.Hero.currentPosIndex));
        }
    }

    /// <summary>He fetches it when he can, and doesn't stay for the next blow.</summary>
    [Fact]
    public void A_tap_fetches_a_coin_from_between_spikes()
    {
        using var game = new TestGame("[legend]\na  FT-FloorSpike\n[plan]\n#######\n#@.aa.#\n#######");
        game.Stage.WakeEnemies();
        var cell = new Extensions.Vector2Int(4, 1);
        ItemManager.Instance.DropItem("IT-CoinGold", cell.Centre, cell.Centre, cell);
        for (var taps = 0; taps < 8 && LocationManager.Instance.Grid.HaveCollectible(cell); taps++)
        {
            game.Wait(0.6);
            game.Tap(cell);
        }
        game.Wait(3);
        Assert.False(LocationManager.Instance.Grid.HaveCollectible(cell));
        Assert.Equal((5, true), (game.Hero.currentPosIndex.x, game.Hero.IsHpFull));
    }

    /// <summary>One that comes before he has drawn breath isn't lost.</summary>
    [Theory]
    [InlineData("#..@r....#", 1)]
    [InlineData("#..@r....#", 2, 0.1)]
    [InlineData("#..@r....#", 2, 0.9)]
    [InlineData("#@..r....#", 1)]
    [InlineData("#@..r....#", 2, 0.3)]
    [InlineData("#@..r....#", 3, 0.25, 0.25)]
    public void Each_tap_on_an_enemy_is_a_blow(string row, int blows, params double[] pauses)
    {
        using var game = new TestGame(
            $"[legend]\nr  E-RedSlime hp=3\n[plan]\n##########\n#........#\n{row}\n#........#\n##########"
        );
        var slime = game.Wake();
        game.Wait(1);
        game.TapOn(slime);
        foreach (var seconds in pauses)
        {
            game.Wait(seconds);
            game.TapOn(slime);
        }
        game.Wait(3);
        Assert.Equal(3 - blows, slime.hp);
    }

    /// <summary>He has been told to strike again. Sent two cells away from her answer, he doesn't do that first.</summary>
    [Fact]
    public void Whoever_is_sent_out_of_danger_strikes_no_more()
    {
        using var game = new TestGame(
            "[legend]\nr  E-RedSlime hp=9\n[plan]\n#######\n#.....#\n#..@r.#\n#.....#\n#######"
        );
        game.Stage.Game.Outside.Screen.Resize(1280, 720);
        var slime = game.Wake();
        game.Wait(1);
        game.TapOn(slime);
        game.Wait(0.4);
        game.TapOn(slime);
        game.Wait(0.45);
        Assert.Equal((true, false), (slime.IsWarning, game.Hero.canAttack));
        // Before the finger is up again he could strike.
        Point(game, new(1, 2), TouchPhase.Began, finger: 1);
        game.Wait(0.15);
        Point(game, new(1, 2), TouchPhase.Ended, finger: 1);
        game.Wait(1);
        Assert.Equal((8, new(1, 2), true), (slime.hp, game.Hero.currentPosIndex, game.Hero.IsHpFull));
    }

    /// <summary>Where its picture reaches over a free cell beside him: he doesn't step out there.</summary>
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

    /// <summary>A blow has thrown him back towards there, and he owed it one: the next tap leads past it all the same.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 2)]
    public void A_tap_on_the_ground_ends_the_fight(int right, int down)
    {
        using var game = new TestGame("[legend]\nr  E-RedSlime hp=3\n[plan]\n######\n#..@r#\n#....#\n#....#\n######");
        var slime = game.Wake();
        game.Wait(1);
        game.TapOn(slime);
        game.Wait(0.3);
        game.TapOn(slime);
        game.Wait(1.05);
        Assert.Equal((1, 1), (slime.hp, game.Hero.HP));
        game.TapAt(game.Hero.Object.Position + Landscape.Lift + new Vector2(right, -down));
        game.Wait(1.2);
        Assert.Equal(1, slime.hp);
    }

    /// <summary>Whenever he is sent: he neither runs to and fro before it, nor into it.</summary>
    [Fact]
    public void Taps_lead_through_a_row_of_arrows()
    {
        for (var moment = 0; moment < 16; moment++)
        {
            using var game = new TestGame(
                """
                [legend]
                >  T-TrapArrowShooter face=Right every=2
                b  E-BlueSlime
                [plan]
                #############
                #..........b#
                #...........#
                #>..........#
                #...........#
                #...@.......#
                #############
                """
            );
            game.Stage.Game.Outside.Screen.Resize(1280, 720);
            game.Wake();
            game.Wait(2 + moment * 0.15);
            var column = game.Hero.currentPosIndex.x;
            game.TapAt(game.Hero.Object.Position + Landscape.Lift + new Vector2(0, 4));
            for (var steps = 0; steps < 480 && game.Hero.currentPosIndex.y > 1; steps++)
            {
                game.Step();
                Assert.Equal(column, game.Hero.currentPosIndex.x);
            }
            Assert.Equal(1, game.Hero.currentPosIndex.y);
            Assert.True(game.Hero.IsHpFull);
        }
    }

    /// <summary>Of two ways as long he takes the one in cover.</summary>
    [Fact]
    public void A_tap_leads_into_a_line_of_fire_as_late_as_can_be()
    {
        using var game = new TestGame(
            """
            [legend]
            s  E-SeedShooter hp=2 face=Down
            [plan]
            ###########
            #s........#
            #.........#
            #.........#
            #.........#
            #.......@.#
            ###########
            """
        );
        var flower = game.Wake();
        game.TapOn(flower);
        for (var steps = 0; steps < 600 && game.Hero.currentPosIndex.x > 1 && game.Hero.currentPosIndex.y > 1; steps++)
            game.Step();
        Assert.True(game.Hero.currentPosIndex.IsBeside(flower.currentPosIndex));
    }

    /// <summary>From below, because he was on his way there, or because another one aims at the nearest side.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_tap_on_a_shooter_strikes_from_a_good_side(bool isSentBelow)
    {
        using var game = new TestGame(
            $"""
            [legend]
            s  E-SeedShooter hp=2 face=Down
            t  E-SeedShooter hp=2 face=Up
            [plan]
            ##########
            #..s....@#
            #........#
            #........#
            #...{(isSentBelow ? '.' : 't')}....#
            ##########
            """
        );
        var flower = game.Wake();
        game.Wait(0.2);
        if (isSentBelow)
        {
            game.Tap(new(3, 2));
            game.Wait(0.3);
        }
        game.TapOn(flower);
        for (var steps = 0; steps < 600 && flower.hp == 2; steps++)
            game.Step();
        Assert.Equal((1, new(3, 2)), (flower.hp, game.Hero.currentPosIndex));
    }

    /// <summary>Told to run to the far end, he goes as far as he can before the next arrow, and asks again.</summary>
    [Fact]
    public void Nobody_runs_past_the_last_niche_before_an_arrow()
    {
        var stops = new HashSet<int>();
        for (var moment = 0f; moment < 3; moment += 0.25f)
        {
            using var game = new TestGame(
                """
                [legend]
                >  T-TrapArrowShooter face=Right every=2.5
                s  E-BlueSlime
                [plan]
                ##################
                #s#.####.####.##@#
                #>...............#
                ##################
                """
            );
            game.Wake();
            game.Wait(moment);
            game.Tap(new(3, 1));
            game.Wait(6);
            stops.Add(game.Hero.currentPosIndex.x);
            Assert.True(game.Hero.IsHpFull);
        }
        Assert.Contains(13, stops);
    }

    /// <summary>The next place is narrower than where he still stands. He goes there once he has arrived.</summary>
    [Fact]
    public void Whoever_taps_on_his_way_to_the_next_place_is_understood_there()
    {
        for (var moment = 0.1f; moment < 1.3f; moment += 0.1f)
        {
            using var game = new TestCampaign();
            game.GoOnTo("forest-01");
            game.Places.EndStage(dontReceivePuzzleXp: false);
            game.Wait(2);
            game.StandBefore(game.Stage.GetExitDoor()!);
            game.Press(Direction.Right);
            game.Wait(0.4);
            game.Release(Direction.Right);
            game.Wait(moment);
            game.Game.Tap(game.Hero.Object.Position + new Vector2(2, 0) + Landscape.Lift);
            game.Wait(4);
            Assert.Equal(("forest-02", 13), (game.Place, game.Hero.currentPosIndex.y));
        }
    }

    /// <summary>Whoever is to wait at the edge of a line of fire doesn't stand in another one.</summary>
    [Fact]
    public void The_first_tap_into_a_crossfire_leads_to_a_quiet_place()
    {
        for (var moment = 0f; moment < 4; moment += 0.5f)
        {
            using var game = new TestCampaign(stage: "forest-14");
            game.Wait(2 + moment);
            game.Game.Tap(game.Stage.Object.Position + new Extensions.Vector2Int(8, 9).Centre + Landscape.Lift);
            game.Wait(6);
            Assert.True(game.Hero.IsHpFull);
        }
    }

    /// <summary>His way lies along a line of fire: he steps aside, and lets the shot pass.</summary>
    [Fact]
    public void Nobody_is_led_into_a_shot()
    {
        for (var moment = 0f; moment < 5; moment += 0.2f)
        {
            using var game = new TestGame(
                "[legend]\ns  E-SeedShooter hp=9 face=Right\n[plan]\n##############\n##.#.#.#.#.#@#\n#s...........#\n##############"
            );
            game.Wake();
            game.Wait(moment);
            game.Tap(new(4, 1));
            for (var steps = 0; steps < 1800 && game.Hero.currentPosIndex != new Extensions.Vector2Int(4, 1); steps++)
                game.Step();
            Assert.Equal((new(4, 1), true), (game.Hero.currentPosIndex, game.Hero.IsHpFull));
        }
    }

    /// <summary>Faster than he, it would keep him running to and fro. He lets its charge pass, too.</summary>
    [Fact]
    public void Whoever_is_sent_after_a_car_that_paces_waits_where_it_comes_by()
    {
        for (var moment = 0; moment < 24; moment++)
        {
            using var game = new TestGame(
                "[legend]\nc  E-ToyCar path=L2\n[plan]\n##########\n#........#\n#.....c..#\n#........#\n#........#\n#...#....#\n#........#\n#........#\n#........#\n#........#\n##########".Replace(
                    "#........#\n##########",
                    $"#{new string('.', moment % 8)}@{new string('.', 7 - moment % 8)}#\n##########"
                )
            );
            game.Stage.Game.Outside.Screen.Resize(1280, 720);
            var car = game.Wake();
            game.Wait(0.5 + moment * 0.1);
            game.TapOn(car);
            for (var steps = 0; steps < 1200 && car.hp == car.maxHp; steps++)
                game.Step();
            Assert.Equal((true, true), (car.hp < car.maxHp, game.Hero.IsHpFull));
        }
    }

    /// <summary>The straight way is free again in a moment.</summary>
    [Fact]
    public void Nobody_is_led_a_long_way_round_what_strikes_just_now()
    {
        for (var moment = 0f; moment < 3; moment += 0.2f)
        {
            using var game = new TestGame(
                "[legend]\nm  E-SleepyMushroom\nb  E-BlueSlime hp=1 path=N\n[plan]\n#############\n######m######\n#@.........b#\n#.#########.#\n#.#########.#\n#.#########.#\n#...........#\n#############"
            );
            game.Stage.Game.Outside.Screen.Resize(1280, 720);
            game.Wake();
            var slime = game.Stage.enemies.Find(enemy => enemy is EnemyBlueSlime)!;
            game.Wait(0.3 + moment);
            game.TapOn(slime);
            for (var steps = 0; steps < 1200 && !slime.dead; steps++)
            {
                game.Step();
                Assert.Equal((2, false), (game.Hero.currentPosIndex.y, game.Hero.sleeping));
            }
            Assert.True(slime.dead);
        }
    }

    /// <summary>It hops on, and he presses where it was.</summary>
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

    /// <summary>Also to whoever stands between him and where he wants to go.</summary>
    [Theory]
    [InlineData(-2, 0)]
    [InlineData(0, 2)]
    [InlineData(1, 2)]
    [InlineData(2, 0)]
    public void A_tap_leads_away_from_a_blow(int right, int down)
    {
        using var game = new TestGame(
            """
            [legend]
            r  E-RedSlime hp=9
            [plan]
            ##########
            #........#
            #........#
            #..@r....#
            #........#
            #........#
            ##########
            """
        );
        var slime = game.Wake();
        game.Wait(1);
        game.TapOn(slime);
        for (var steps = 0; !slime.IsWarning; steps++)
        {
            Assert.True(steps < 200, "It takes no notice of him.");
            game.Step();
        }
        game.Wait(0.4);
        game.TapAt(game.Hero.Object.Position + Landscape.Lift + new Vector2(right, -down));
        game.Wait(0.8);
        Assert.True(game.Hero.IsHpFull);
    }

    /// <summary>Its head reaches up there, but he is threatened: no tap on the free cell beside him means a blow.</summary>
    [Theory]
    [InlineData("E-RedSlime hp=9", -1)]
    [InlineData("E-RedSlime hp=9", 1)]
    [InlineData("E-RedSlime hp=9 path=N", -1)]
    public void The_next_cell_is_a_way_out_at_once(string enemy, int right)
    {
        using var game = new TestGame(
            $"[legend]\nr  {enemy}\n[plan]\n#######\n#.....#\n#..@..#\n#..r..#\n#.....#\n#######"
        );
        var slime = game.Wake();
        game.Wait(1);
        var goal = game.Hero.currentPosIndex + (right > 0 ? Direction.Right : Direction.Left);
        game.TapOn(slime);
        game.WaitUntil(() => slime.IsWarning);
        game.TapAt(game.Hero.Object.Position + Landscape.Lift + new Vector2(right * 0.6f, -0.4f));
        game.Step();
        Assert.Equal(goal, game.Hero.currentPosIndex);
    }

    /// <summary>He goes as near as he can, through no portal, and shakes his head.</summary>
    [Theory]
    [InlineData(7, 1, 3)]
    [InlineData(6, 2, 3)]
    [InlineData(0, 1, 1)]
    public void What_is_out_of_reach_is_answered(int x, int row, int nearest)
    {
        using var game = new TestGame(
            "[legend]\nC  TC-TreasureChestBasic\nP  TP-TownPortal\n[plan]\n#########\n#@..##.C#\n#...##..#\n#...P####\n#########"
        );
        game.Stage.Game.Outside.Screen.Resize(1280, 720);
        game.Wait(1);
        var hero = game.Hero;
        game.Tap(new(x, row));
        var hasShaken = false;
        for (var steps = 0; steps < 200; steps++)
        {
            game.Step();
            hasShaken |= hero.body.LocalRotation != 0;
        }
        Assert.Equal((nearest, true), (hero.currentPosIndex.x, hasShaken));
    }

    /// <summary>As long as the mouse's key is down, and nowhere after that.</summary>
    [Fact]
    public void He_follows_the_pointer()
    {
        using var game = new TestGame("########\n#@.....#\n#......#\n########");
        game.Wait(1);
        Point(game, new(4, 1), TouchPhase.Began);
        game.Wait(2);
        Assert.Equal(new(4, 1), game.Hero.currentPosIndex);
        Point(game, new(4, 2), TouchPhase.Held);
        game.Wait(1);
        Assert.Equal(new(4, 2), game.Hero.currentPosIndex);
        Point(game, new(1, 2), TouchPhase.Held);
        game.Wait(0.2);
        Point(game, new(1, 2), TouchPhase.Ended);
        game.Wait(1);
        Assert.InRange(game.Hero.currentPosIndex.x, 2, 3);
    }

    /// <summary>By the mouse, unless a finger is named.</summary>
    static void Point(TestGame game, Extensions.Vector2Int cell, TouchPhase phase, int finger = InputState.MouseFinger)
    {
        var canvas = game.Stage.Game.Canvas;
        var place = canvas.FromWorld(game.Stage.Object.Position + cell.Centre + Landscape.Lift);
        game.Stage.Game.Input.PostTouch(finger, canvas.ToPixels(place), phase);
    }

    [Fact]
    public void The_pointer_pushes_a_stone_before_him()
    {
        using var game = new TestGame("[legend]\no  SP1-Stone\n[plan]\n########\n#@.o...#\n#......#\n########");
        var stone = game.Stage.Object.FindBelow<Stone>()!;
        game.Wait(1);
        Point(game, new(5, 1), TouchPhase.Began);
        game.Wait(5);
        Assert.Equal(new(5, 1), stone.currentPosIndex);
    }

    /// <summary>By finger or mouse: as long as it stays down.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(InputState.MouseFinger)]
    public void Who_keeps_his_finger_on_a_stone_pushes_on(int finger)
    {
        using var game = new TestGame(
            "[legend]\no  SP1-Stone\n[plan]\n############\n#@o........#\n#..........#\n############"
        );
        var stone = game.Stage.Object.FindBelow<Stone>()!;
        var cell = stone.currentPosIndex;
        game.Wait(1);
        Point(game, cell, TouchPhase.Began, finger);
        game.Wait(2.2);
        Point(game, cell, TouchPhase.Ended, finger);
        game.Wait(1);
        var pushed = stone.currentPosIndex.x;
        Assert.InRange(pushed, 4, 9);
        game.Wait(1);
        Assert.Equal(pushed, stone.currentPosIndex.x);
    }

    /// <summary>However long it stays down there.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(InputState.MouseFinger)]
    public void A_stone_that_is_pulled_along_comes_to_lie_where_the_pointer_stops(int finger)
    {
        using var game = new TestGame("[legend]\no  SP1-Stone\n[plan]\n############\n#@o........#\n############");
        var stone = game.Stage.Object.FindBelow<Stone>()!;
        game.Wait(1);
        Point(game, stone.currentPosIndex, TouchPhase.Began, finger);
        game.Wait(0.5);
        Point(game, new(5, 1), TouchPhase.Held, finger);
        game.Wait(3);
        Assert.Equal((new(5, 1), new(4, 1)), (stone.currentPosIndex, game.Hero.currentPosIndex));
    }

    /// <summary>In the town, at home and in the quiet rooms alike.</summary>
    [Fact]
    public void Taps_lead_over_the_ground_through_gates_and_off_the_mat()
    {
        using var game = ComeHome(world: 1);
        game.Wait(1);
        var cell = game.Hero.currentPosIndex + Direction.Down + Direction.Down + Direction.Left;
        TapCell(cell);
        game.WaitUntil(() => game.Hero.currentPosIndex == cell);
        game.Wait(1);
        Assert.Equal(cell, game.Hero.currentPosIndex);

        game.Save.AlreadyVisitedHouse = true;
        Enter(game, BuildingEntrance.Type.PlayerHouse);
        game.Wait(1);
        TapCell(game.Places.currentLocation!.buildingExit.currentPosIndex);
        game.WaitUntil(() => game.Places.currentLocation == game.Places.town);
        Arrive(game);

        game.GoOn();
        game.WaitUntil(() => game.Room!.WayOn.open);
        game.Wait(1);
        // On its post.
        var gate = game.Room!.WayOn;
        TapCell(gate.currentPosIndex + (gate.direction is Direction.Up ? Direction.Left : Direction.Up));
        game.WaitUntil(() => game.Places.currentLocation is Stage);

        void TapCell(Extensions.Vector2Int it) =>
            Tap(game, game.Places.currentLocation!.Object.Position + it.Centre + Landscape.Lift);
    }

    /// <summary>One step or blow for each, until nobody threatens him; then they lead on, out of the stage, too.</summary>
    [Fact]
    public void Taps_fight_and_lead_on_in_stages()
    {
        stored.Set("CurrentStage", 5);
        using var game = new TestCampaign(stored);
        game.GoOn();
        game.Hero.ToggleInvencible();
        var stage = game.Stage;
        game.Wait(2);
        for (var taps = 0; stage.enemies.Where(it => !it.dead).MinBy(DistanceOf) is { } enemy; taps++)
        {
            Assert.True(taps < 30, $"{enemy} still stands.");
            Tap(game, Middle(enemy));
            game.Wait(0.35);
        }
        game.WaitUntil(() => stage.completed);
        game.Wait(2);
        // On the road behind it.
        Tap(game, Middle(stage.GetExitDoor()!) + stage.GetExitDoor()!.direction.ToVector2());
        game.WaitUntil(() => game.Places.currentLocation != stage);

        static Vector2 Middle(GridThing thing) => thing.Object.Position + Landscape.Lift + Vector2.UnitY / 4;

        float DistanceOf(GridThing thing) => Vector2.Distance(thing.Object.Position, game.Hero.Object.Position);
    }

    [Fact]
    public void Nobody_is_led_over_the_back_of_a_bench()
    {
        using var game = ComeHome(world: 1);
        var house = game.Places.town[BuildingEntrance.Type.PlayerHouse];
        game.Wait(1);
        var bench = game
            .Places.town.Object.FindAllBelow<Bench>()
            .MinBy(it => Vector2.Distance(it.Object.Position, house.Middle))!;
        game.StandOn(bench.currentPosIndex);
        game.Wait(2);
        var behind = bench.currentPosIndex + Direction.Up;
        Tap(game, game.Places.town.Object.Position + behind.Centre + Landscape.Lift);
        game.WaitUntil(() => game.Hero.currentPosIndex == behind);
        game.Wait(2);
        Tap(game, house.Middle);
        game.WaitUntil(() => game.Places.currentLocation != game.Places.town);
    }
}

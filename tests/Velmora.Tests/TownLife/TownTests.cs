using System.Numerics;
using Velmora.Core;
using Velmora.Enemies;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Interface;
using Velmora.Engine.Storage;
using Velmora.Presents;
using Velmora.Progression;
using Velmora.Props;
using Velmora.Shops;
using Velmora.Start;
using Velmora.Tests.World;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;
using Velmora.World.Landscapes;

namespace Velmora.Tests.TownLife;

/// <summary>Coming and going, for whoever knows the town.</summary>
public sealed class TownTests
{
    readonly Preferences stored = new();

    static IScreen? Screen => ScreenManager.Instance.currentScreen;

    TestCampaign ComeHome(int world = 0)
    {
        stored.Set("CurrentWorld", world);
        stored.Set("CurrentStage", 8);
        stored.Set("VisitedTown", 1);
        var game = new TestCampaign(stored);
        Arrive(game);
        return game;
    }

    static void Arrive(TestCampaign game) => game.WaitUntil(() => !game.Places.IsOnTheWay);

    static void Enter(TestCampaign game, BuildingEntrance.Type house)
    {
        game.Places.MoveToBuilding(game.Places.town[house]);
        Arrive(game);
    }

    static void GoHome(TestCampaign game)
    {
        game.Places.MoveToTown(toPortal: true);
        Arrive(game);
    }

    // ---- A tap

    static void Tap(TestCampaign game, Vector2 point) => Tap(game.Game, point);

    static void Tap(Game game, Vector2 point)
    {
        var place = game.Canvas.ToPixels(game.Canvas.FromWorld(point));
        game.Input.PostTouch(1, place, TouchPhase.Began);
        game.Wait(0.05);
        game.Input.PostTouch(1, place, TouchPhase.Ended);
        game.Step();
    }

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

    /// <summary>Presents, trees and fences, too: they answer whoever runs into them.</summary>
    [Fact]
    public void Taps_lead_up_against_whatever_stands_there()
    {
        using var game = ComeHome(world: 1);
        game.Wait(1);
        foreach (var cell in new Extensions.Vector2Int[] { new(13, 14), new(16, 24), new(14, 14) })
        {
            Tap(game, game.Places.town.Object.Position + cell.Centre + Landscape.Lift);
            game.WaitUntil(() => game.Hero.hittingObject);
            Assert.Equal(cell, game.Hero.currentPosIndex + game.Hero.direction);
            game.Wait(1);
            Assert.False(game.Hero.hittingObject);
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
        Tap(game.Stage.Game, chest.Object.Position + Landscape.Lift);
        game.Wait(3);
        Assert.True(chest.opened);
        Tap(game.Stage.Game, tree.Object.Position + Landscape.Lift);
        game.Wait(3);
        Assert.False(tree.canHit);

        T Find<T>()
            where T : GridThing => game.Stage.Object.FindBelow<T>()!;
    }

    /// <summary>A second tap may come before the first has led him there.</summary>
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
        TapCell(new(4, 5));
        game.Wait(0.3);
        TapCell(new(4, 4));
        game.Wait(3);
        Assert.Equal(new(4, 3), stone.currentPosIndex);

        TapCell(new(1, 5));
        game.Wait(3);
        TapCell(new(4, 3));
        game.Wait(3);
        Assert.Equal(new(4, 3), stone.currentPosIndex);
        TapCell(new(4, 3));
        game.Wait(1);
        Assert.NotEqual(new(4, 3), stone.currentPosIndex);

        void TapCell(Extensions.Vector2Int cell) =>
            Tap(game.Stage.Game, game.Stage.Object.Position + cell.Centre + Landscape.Lift);
    }

    /// <summary>Wherever he hops meanwhile.</summary>
    [Theory]
    [InlineData("D2")]
    [InlineData("L2D1R2U1")]
    public void A_tap_on_an_enemy_ends_in_a_blow(string path)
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
            game.Wait(0.2);
            Tap(game.Stage.Game, seen + Landscape.Lift);
            game.Wait(3);
            Assert.True(slime.hp < 9, $"Nothing came of the tap after {seconds:0.0} s.");
        }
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
        while (!mushroom.IsWarning)
            game.Step();
        for (var steps = 0; steps < Takeoff; steps++)
            game.Step();
        mushroom.Die();
        foreach (var cell in (Extensions.Vector2Int[])[mushroom.currentPosIndex, new(1, 4)])
        {
            game.Wait(0.5);
            Tap(game.Stage.Game, game.Stage.Object.Position + cell.Centre + Landscape.Lift);
            game.Wait(2);
            Assert.Equal(cell, game.Hero.currentPosIndex);
        }
    }

    /// <summary>He waits for the right moment himself, whenever the tap comes, and however often.</summary>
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
            for (var taps = 0; taps < 3; taps++)
            {
                Tap(
                    game.Stage.Game,
                    game.Stage.Object.Position + new Extensions.Vector2Int(1, to).Centre + Landscape.Lift
                );
                game.Wait(0.6);
                // He waits beside the spikes, where it is seen what for.
                Assert.True(from is 2 or 6 || game.Hero.currentPosIndex.y != from);
            }
            game.Wait(8);
            Assert.Equal((to, true), (game.Hero.currentPosIndex.y, game.Hero.IsHpFull));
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
        game.Wait(1);
        Tap(game.Stage.Game, game.Stage.Object.Position + cell.Centre + Landscape.Lift);
        game.Wait(8);
        Assert.False(LocationManager.Instance.Grid.HaveCollectible(cell));
        Assert.Equal((5, true), (game.Hero.currentPosIndex.x, game.Hero.IsHpFull));
    }

    /// <summary>He strikes until it is beaten, however often he is sent.</summary>
    [Theory]
    [InlineData("#..@r....#")]
    [InlineData("#..@r....#", 0.1)]
    [InlineData("#..@r....#", 0.9)]
    [InlineData("#@..r....#")]
    [InlineData("#@..r....#", 0.3, 0.3)]
    public void A_tap_on_an_enemy_is_a_fight(string row, params double[] pauses)
    {
        using var game = new TestGame(
            $"[legend]\nr  E-RedSlime hp=2\n[plan]\n##########\n#........#\n{row}\n#........#\n##########"
        );
        var slime = game.Wake();
        game.Wait(1);
        Tap(game.Stage.Game, slime.Object.Position + Landscape.Lift);
        foreach (var seconds in pauses)
        {
            game.Wait(seconds);
            Tap(game.Stage.Game, slime.Object.Position + Landscape.Lift);
        }
        game.Wait(3);
        Assert.True(slime.dead);
        Assert.True(game.Hero.IsHpFull);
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
            Tap(game.Stage.Game, game.Hero.Object.Position + Landscape.Lift + new Vector2(0, 4));
            for (var steps = 0; steps < 480 && game.Hero.currentPosIndex.y > 1; steps++)
            {
                game.Step();
                Assert.Equal(column, game.Hero.currentPosIndex.x);
            }
            Assert.Equal(1, game.Hero.currentPosIndex.y);
            Assert.True(game.Hero.IsHpFull);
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
            Tap(game.Stage.Game, place);
            game.Wait(0.75);
        }
        game.Wait(2);
        Assert.True(slime.dead);
    }

    /// <summary>He doesn't strike on under its "!", unless he is told to when it hangs there already.</summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(0.2, 2)]
    [InlineData(0.6, 1)]
    public void A_tap_on_an_enemy_that_answers_is_one_blow(double secondTap, int heartsLeft)
    {
        using var game = new TestGame("[legend]\na  E-AcornSlime\n[plan]\n#######\n#..@a.#\n#.....#\n#######");
        var slime = game.Wake();
        game.Wait(1);
        Tap(game.Stage.Game, slime.Object.Position + Landscape.Lift);
        if (secondTap > 0)
        {
            game.Wait(secondTap);
            Tap(game.Stage.Game, slime.Object.Position + Landscape.Lift);
        }
        game.Wait(1.05 - secondTap);
        Assert.Equal(heartsLeft, slime.hp);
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
        Tap(game.Stage.Game, slime.Object.Position + Landscape.Lift);
        for (var steps = 0; !slime.IsWarning; steps++)
        {
            Assert.True(steps < 200, "It takes no notice of him.");
            game.Step();
        }
        game.Wait(0.4);
        Tap(game.Stage.Game, game.Hero.Object.Position + Landscape.Lift + new Vector2(right, -down));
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
        Tap(game.Stage.Game, slime.Object.Position + Landscape.Lift);
        while (!slime.IsWarning)
            game.Step();
        Tap(game.Stage.Game, game.Hero.Object.Position + Landscape.Lift + new Vector2(right * 0.6f, -0.4f));
        game.Step();
        Assert.Equal(goal, game.Hero.currentPosIndex);
    }

    /// <summary>He goes as near as he can, and shakes his head.</summary>
    [Theory]
    [InlineData(7, 1, 3)]
    [InlineData(6, 2, 3)]
    [InlineData(0, 1, 1)]
    public void What_is_out_of_reach_is_answered(int x, int row, int nearest)
    {
        using var game = new TestGame(
            "[legend]\nC  TC-TreasureChestBasic\n[plan]\n#########\n#@..##.C#\n#...##..#\n#########"
        );
        game.Stage.Game.Outside.Screen.Resize(1280, 720);
        game.Wait(1);
        var hero = game.Hero;
        Tap(game.Stage.Game, game.Stage.Object.Position + new Extensions.Vector2Int(x, row).Centre + Landscape.Lift);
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
        var input = game.Stage.Game.Input;
        game.Wait(1);
        Point(new(4, 1), TouchPhase.Began);
        game.Wait(2);
        Assert.Equal(new(4, 1), game.Hero.currentPosIndex);
        Point(new(4, 2), TouchPhase.Held);
        game.Wait(1);
        Assert.Equal(new(4, 2), game.Hero.currentPosIndex);
        Point(new(1, 2), TouchPhase.Held);
        game.Wait(0.2);
        Point(new(1, 2), TouchPhase.Ended);
        game.Wait(1);
        Assert.InRange(game.Hero.currentPosIndex.x, 2, 3);

        void Point(Extensions.Vector2Int cell, TouchPhase phase)
        {
            var canvas = game.Stage.Game.Canvas;
            input.PostTouch(
                InputState.MouseFinger,
                canvas.ToPixels(canvas.FromWorld(game.Stage.Object.Position + cell.Centre + Landscape.Lift)),
                phase
            );
        }
    }

    [Fact]
    public void The_pointer_pushes_a_stone_before_him()
    {
        using var game = new TestGame("[legend]\no  SP1-Stone\n[plan]\n########\n#@.o...#\n#......#\n########");
        var stone = game.Stage.Object.FindBelow<Stone>()!;
        var canvas = game.Stage.Game.Canvas;
        game.Wait(1);
        game.Stage.Game.Input.PostTouch(
            InputState.MouseFinger,
            canvas.ToPixels(
                canvas.FromWorld(game.Stage.Object.Position + new Extensions.Vector2Int(5, 1).Centre + Landscape.Lift)
            ),
            TouchPhase.Began
        );
        game.Wait(5);
        Assert.Equal(new(5, 1), stone.currentPosIndex);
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
        TapCell(game.Room!.WayOn.currentPosIndex);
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
    public void Whoever_runs_into_the_cave_before_its_time_hears_why()
    {
        using var game = ComeHome(world: 0);
        var cave = game
            .Places.town.Object.FindAllBelow<StreetThing>()
            .Find(it => it.Object.Name.StartsWith("B-DungeonGate"))!;
        game.StandOn(cave.currentPosIndex + Direction.Down);
        game.Press(Direction.Up);
        game.WaitUntil(() => Screen is ScreenDialogue);
        game.Release(Direction.Up);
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
        game.StandOn(bench.currentPosIndex + Direction.Up);
        game.Wait(2);
        Tap(game, house.Middle);
        game.WaitUntil(() => game.Places.currentLocation != game.Places.town);
    }

    // ---- Arrivals

    /// <summary>Much awaits him at once.</summary>
    [Fact]
    public void Each_arrival_brings_only_one_surprise()
    {
        foreach (var news in (string[])["ComingFromTreasureRoom", "FocusOnDungeon", "FocusOnWorkshopAndTimeAttack"])
            stored.Set(news, 1);
        stored.Set("BootCount", 3);
        using var game = ComeHome(world: 1);
        game.Save.AlreadyRateGame = false;
        game.Save.LocalTimeGotDailyReward = "";
        var seen = new List<string>();
        for (var visit = 0; visit < 4; visit++)
        {
            game.Wait(2.5);
            seen.Add(CameraController.Instance.follow ? string.Join('+', Surprises()) : "scene");
            game.WaitUntil(() => CameraController.Instance.follow);
            if (ScreenManager.Instance.currentScreen is ScreenDailyReward calendar)
                calendar.ButtonClaim();
            foreach (var screen in ScreenManager.Instance.OpenScreens.Reverse().SkipLast(1).ToList())
                ScreenManager.Instance.Hide(screen);
            game.Wait(0.5);
            GoHome(game);
        }
        Assert.Equal(["ScreenWorldSelection", "scene", "ScreenDailyReward", "ScreenRateGame"], seen);

        static IEnumerable<string> Surprises() =>
            ScreenManager.Instance.OpenScreens.Skip(1).Select(screen => screen.GetType().Name);
    }

    [Fact]
    public void A_season_that_has_ended_meanwhile_is_over_when_he_comes_home()
    {
        using var game = ComeHome();
        game.Game.ServerClock.Set(new DateTime(2026, 11, 4));
        SpecialEventsManager.Instance.FetchCurrentEvent();
        GoHome(game);
        Assert.Equal("Halloween Town", game.Place);

        game.GoOn();
        game.Game.ServerClock.Set(new DateTime(2026, 11, 6));
        GoHome(game);
        Assert.Equal("Town", game.Place);
        var hare = game.Places.town.npcTimeAttack;
        game.Places.MoveToNpc(hare);
        Arrive(game);
        Assert.Equal(hare.currentPosIndex + Direction.Down, game.Hero.currentPosIndex);
    }

    [Fact]
    public void Christmas_doesnt_count_down_to_the_next_one()
    {
        var clock = new SetClock { Now = new DateTime(2026, 12, 31, 23, 59, 58) };
        using var game = GameScene.Create(new Outside { Clock = clock });
        game.ServerClock.Set(clock.Now);
        var seasons = SpecialEventsManager.Instance;
        seasons.FetchCurrentEvent();
        Assert.Equal("0:00:02", seasons.TimeRemaining());
        clock.Now += TimeSpan.FromSeconds(2);
        Assert.Equal("", seasons.TimeRemaining());
    }

    /// <summary>He was elsewhere meanwhile; now he stands somewhere else, and hasn't taken a step.</summary>
    [Fact]
    public void Portal_and_neighbours_see_at_once_that_he_has_gone_away()
    {
        using var game = ComeHome();
        game.Wait(0.5);
        var portal = game.Places.town.townPortal!;
        Assert.True(portal.currentState);
        Enter(game, BuildingEntrance.Type.Clothes);
        game.Places.ExitBuilding();
        Arrive(game);
        Assert.Equal(
            (false, game.Places.town[BuildingEntrance.Type.Clothes].Outside),
            (portal.currentState, game.Hero.currentPosIndex)
        );
    }

    /// <summary>He left through it, and comes back by it.</summary>
    [Fact]
    public void A_portal_that_has_stayed_awake_is_heard_again()
    {
        using var game = ComeHome();
        game.GoOn();
        game.Sounds.Clear();
        GoHome(game);
        game.Wait(0.5);
        Assert.Contains("misc_portal_activated_loop", game.Sounds);
    }

    [Theory]
    [InlineData("Town")]
    [InlineData("Home")]
    public void A_short_cut_out_of_a_dark_store_leaves_nothing_of_it(string goal)
    {
        using var game = ComeHome();
        Enter(game, BuildingEntrance.Type.Accessories);
        Assert.True(game.Hero.pointLight.Object.IsActive);
        if (goal == "Home")
            game.Places.MoveToHouse();
        else
            game.Places.MoveToNpc(game.Places.town.npcWorkshop);
        Arrive(game);
        Assert.Equal(
            (Color.White, false, goal),
            (
                CameraController.Instance._camera.Ambient,
                game.Hero.pointLight.Object.IsActive,
                game.Places.currentLocation!.Sign
            )
        );
    }

    [Fact]
    public void Who_travels_to_the_portal_waits_there_for_the_worlds()
    {
        using var game = ComeHome();
        Enter(game, BuildingEntrance.Type.Clothes);
        game.Press(Direction.Down);
        game.Places.MoveToPortal();
        game.WaitUntil(() => Screen is ScreenWorldSelection);
        Assert.Equal(game.Places.town.townPortal!.currentPosIndex, game.Hero.currentPosIndex);
    }

    /// <summary>The key that he still holds doesn't choose for him.</summary>
    [Fact]
    public void Who_walks_on_in_the_arch_or_taps_it_chooses_a_world()
    {
        using var game = ComeHome();
        game.Press(Direction.Up);
        game.WaitUntil(() => Screen is ScreenWorldSelection);
        game.Wait(0.5);
        var offered = game.Game.Canvas.Focus.Current;
        game.Game.Input.PostRepeat(Key.Up);
        game.Wait(0.1);
        Assert.NotNull(offered);
        Assert.Same(offered, game.Game.Canvas.Focus.Current);

        game.Release(Direction.Up);
        ScreenManager.Instance.PressCancel();
        game.Wait(1);
        Tap(game, game.Hero.Object.Position + Vector2.UnitY);
        game.WaitUntil(() => Screen is ScreenWorldSelection);
    }

    [Fact]
    public void Who_turns_towards_a_door_in_mid_step_goes_in()
    {
        using var game = ComeHome();
        var house = game.Places.town[BuildingEntrance.Type.Clothes];
        game.StandOn(house.Outside + Direction.Left);
        game.Press(Direction.Right);
        game.Wait(0.13);
        game.Release(Direction.Right);
        game.Press(Direction.Up);
        game.WaitUntil(() => game.Places.currentLocation is Store);
    }

    /// <summary>He picks one up, and closes the game before he finds the other.</summary>
    [Fact]
    public void What_the_raccoon_knocks_out_of_him_stays_his()
    {
        using (var game = ComeHome())
        {
            game.Save.Coins = 5;
            game.Places.town.Object.FindBelow<NpcRaccoon>()!.Interact();
            game.Wait(1.5);
            Assert.Equal(3, game.Save.Coins);
            game.Places.town.collectiblesParent.FindBelow<ItemDropCoin>()!.Collect();
            game.Wait(3);
            Assert.Equal(4, game.Save.Coins);
        }
        using var next = ComeHome();
        Assert.Equal(5, next.Save.Coins);
    }

    // ---- Hasty hands

    [Fact]
    public void The_first_press_counts()
    {
        using var game = ComeHome();
        game.Places.SetOut(world: 0, stage: 3, hard: false);
        game.Places.SetOut(world: 0, stage: 7, hard: false);
        Arrive(game);
        Assert.Equal(3, game.Places.currentPlayingStageId);

        game.GoOn();
        ScreenManager.Instance.Open<ScreenMap>();
        game.Wait(0.5);
        ScreenMap.Instance.ConfirmBackToTown();
        ScreenMap.Instance.ConfirmBackToTown();
        Arrive(game);
        Assert.Equal(("Town", 4), (game.Place, game.Save.Energy));
    }

    [Fact]
    public void Two_bumps_open_one_shop_and_none_in_the_next_place()
    {
        using var game = ComeHome();
        Enter(game, BuildingEntrance.Type.Clothes);
        var store = (Store)game.Places.currentLocation!;
        Bump();
        game.Wait(1);
        Assert.Equal(2, ScreenManager.Instance.OpenScreens.Count);

        ScreenManager.Instance.Hide();
        game.Wait(1);
        Bump();
        game.Places.ExitBuilding();
        Arrive(game);
        game.Wait(1);
        Assert.Equal(("Town", 1), (game.Place, ScreenManager.Instance.OpenScreens.Count));

        void Bump()
        {
            var desk = store.Object.FindBelow<StoreDesk>()!;
            desk.Hit();
            desk.Hit();
            store.npc!.Interact();
        }
    }

    /// <summary>He walks by, turns to the beaver in mid-step, and doesn't let go of the key while they talk.</summary>
    [Fact]
    public void A_key_that_is_still_held_asks_nobody_a_second_time()
    {
        using var game = ComeHome();
        game.StandOn(game.Places.town.npcWorkshop.currentPosIndex + Direction.Down + Direction.Left);
        game.Press(Direction.Right);
        game.Wait(0.05);
        game.Release(Direction.Right);
        game.Wait(0.07);
        game.Press(Direction.Up);
        for (var talk = 0; talk < 2; talk++)
        {
            game.WaitUntil(() => Screen is ScreenDialogue);
            while (Screen is ScreenDialogue words)
            {
                words.ButtonDialogueBox();
                game.Wait(0.1);
            }
            game.Wait(2);
            Assert.IsType<ScreenIngame>(Screen);
            game.Release(Direction.Up);
            game.Wait(0.1);
            game.Press(Direction.Up);
        }
    }

    [Fact]
    public void What_a_stage_taught_is_lost_to_whoever_gives_it_up()
    {
        using var game = ComeHome();
        game.GoOnTo("forest-08");
        LevelingSystem.Instance.AddXp(10, isHard: false);
        GoHome(game);
        Assert.Equal(0, LevelingSystem.Instance.accumulatedXp);
    }

    [Fact]
    public void All_worlds_can_be_leafed_through_to_the_last_page()
    {
        using var game = ComeHome();
        ScreenManager.Instance.Open<ScreenWorldSelection>();
        game.Wait(0.5);
        var (next, pages) = (ScreenWorldSelection.Instance.contentScreen.Find<SignButton>("Next")!, 1);
        for (; next.IsEnabled; pages++)
        {
            next.Click();
            game.Wait(0.6);
        }
        Assert.Equal(Worlds.All.Count + 1, pages);
    }

    /// <summary>He leafs by Enter, and presses it once too often.</summary>
    [Fact]
    public void Enter_leafs_to_the_last_world_and_starts_nothing()
    {
        using var game = ComeHome();
        ScreenManager.Instance.Open<ScreenWorldSelection>();
        game.Wait(0.5);
        var screen = ScreenWorldSelection.Instance.contentScreen;
        game.Game.Canvas.Focus.Show(screen.Find<SignButton>("Next"));
        for (var press = 0; press < 6; press++)
        {
            game.Game.Input.PostKey(Key.Enter, isDown: true);
            game.Wait(0.1);
            game.Game.Input.PostKey(Key.Enter, isDown: false);
            game.Wait(0.5);
        }
        Assert.Equal(
            (Worlds.All.Count, true),
            (screen.Find<Pages>()!.CurrentPage, ScreenWorldSelection.Instance.IsShown)
        );

        ScreenWorldSelection.Instance.ButtonHardStages();
        game.Wait(0.5);
        Assert.Equal(0, screen.Find<Pages>()!.CurrentPage);
    }
}

using System.Numerics;
using Velmora.Core;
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

/// <summary>
/// Tests where a tap leads outside of fights: to people, things and doors, or as near as the hero can get.
/// </summary>
public sealed class PeacefulTapTests : InTown
{
    [Fact]
    public void Whoever_taps_a_house_or_its_keeper_is_led_there_until_he_steers_himself()
    {
        using var game = ComeHome(world: 1);
        game.Game.Outside.Screen.Resize(1280, 720);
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

        // The workshop's keeper stands before it.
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

    /// <summary>The arch of the races is open below, and the hero could stand on the ground behind it.</summary>
    [Fact]
    public void Whoever_taps_below_the_arch_is_led_to_the_hare()
    {
        using var game = ComeHome(world: 0);
        game.Game.Outside.Screen.Resize(1280, 720);
        game.Wait(1);
        var town = game.Places.town;
        var arch = town.Object.FindAllBelow<StreetThing>().Find(it => it.Object.Name.StartsWith("B-Stopwatch"))!;
        Tap(game, arch.Object.Position + Vector2.UnitX + Vector2.UnitY);
        game.WaitUntil(() => Screen is ScreenDialogue);
        Assert.True(game.Hero.currentPosIndex.IsBeside(town.npcTimeAttack.currentPosIndex));
    }

    /// <summary>
    /// The hero may be anywhere, the view may still be gliding, and he may already be on his way to the door.
    /// </summary>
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

    /// <summary>The hero would be hidden behind the mirror, and there is no room below it.</summary>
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

    /// <summary>Presents, trees and fences count, too, because they react when the hero runs into them.</summary>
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

    /// <summary>A message first tells whose present it is, so that the window doesn't seem to open by chance.</summary>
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
        game.WaitUntil(() => Voices.Instance.IsSpeaking);
        Assert.IsNotType<ScreenTimedChest>(Screen);
        game.WaitUntil(() => Screen is ScreenTimedChest, atMost: 2);
    }

    /// <summary>The floor is visible through the globe's rings.</summary>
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

    /// <summary>However far a lamp shines, a tap on the lit floor doesn't mean the lamp.</summary>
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

    /// <summary>A chest opens only from below, and a dead tree falls only when it is struck from its right.</summary>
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

    /// <summary>With a stone on the rails the cart would only bring the hero back.</summary>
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

        // So does a tap on the way back.
        game.Tap(new(1, 1));
        game.Wait(6);
        Assert.Equal(new(1, 1), game.Hero.currentPosIndex);
    }

    /// <summary>
    /// The next place is narrower than the one where the hero still is. He goes to the tapped point once he has
    /// arrived.
    /// </summary>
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

    /// <summary>The hero goes as near as he can, but through no portal, and shakes his head.</summary>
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

    /// <summary>This holds in the town, at home and in the rooms between the stages.</summary>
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
        // The tap goes to the gate's post.
        var gate = game.Room!.WayOn;
        TapCell(gate.currentPosIndex + (gate.direction is Direction.Up ? Direction.Left : Direction.Up));
        game.WaitUntil(() => game.Places.currentLocation is Stage);

        void TapCell(Extensions.Vector2Int it) =>
            Tap(game, game.Places.currentLocation!.Object.Position + it.Centre + Landscape.Lift);
    }

    /// <summary>However long the player looks at it.</summary>
    [Fact]
    public void He_goes_on_after_a_screen_that_came_by_itself()
    {
        using var game = ComeHome(world: 1);
        var house = game.Places.town[BuildingEntrance.Type.PlayerHouse];
        game.Wait(1);
        Tap(game, house.Middle);
        for (var times = 0; times < 2; times++)
        {
            game.Wait(0.5);
            ScreenLevelUp.Instance.Set(2);
            ScreenManager.Instance.Open<ScreenLevelUp>();
            game.Wait(5);
            var cell = game.Hero.currentPosIndex;
            ScreenManager.Instance.PressConfirm();
            game.WaitUntil(() => game.Hero.currentPosIndex != cell);
        }
        game.WaitUntil(() => game.Places.currentLocation != game.Places.town);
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

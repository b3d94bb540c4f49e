using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Props;
using Velmora.Tests.TownLife;
using Velmora.Tests.World;
using Velmora.UI;
using Velmora.World.Landscapes;

namespace Velmora.Tests.Taps;

/// <summary>Tests how taps lead into a fight and out of it.</summary>
public sealed class FightTapTests : InTown
{
    /// <summary>
    /// The beaten enemy is still visible. A second tap on it doesn't mean another enemy, and a tap elsewhere leads
    /// there.
    /// </summary>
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

    /// <summary>
    /// The mushroom died in the middle of its jump, so the cell where it would have landed is no longer dangerous.
    /// </summary>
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

    /// <summary>A tap on the hole only calls the mole up. To get away and to come back is the player's.</summary>
    [Fact]
    public void A_mole_is_fought_in_three_taps()
    {
        for (var wait = 0.1; wait < 5; wait += 0.3)
        {
            using var game = new TestGame(
                "[legend]\nm  E-Mole hp=1\n[plan]\n#######\n#..m..#\n#.....#\n#.....#\n#..@..#\n#######"
            );
            var mole = game.Wake();
            game.Wait(wait);
            game.Tap(mole.currentPosIndex);
            game.WaitUntil(() => mole.IsWarning);
            game.Wait(0.4);
            game.Tap(new(3, 4));
            game.WaitUntil(() => !mole.isHidden);
            Assert.Equal((1, true), (mole.hp, game.Hero.IsHpFull));
            game.Tap(mole.currentPosIndex);
            game.WaitUntil(() => mole.dead, atMost: 2);
        }
    }

    /// <summary>
    /// What an enemy is about to do is the player's to see. Whether the hero goes there now is his decision, too.
    /// </summary>
    [Theory]
    [InlineData("E-SeedShooter hp=1 face=Down")]
    [InlineData("E-RedSlime hp=1 path=N")]
    public void Whoever_is_sent_to_an_enemy_goes_straight_there(string enemy)
    {
        for (var moment = 0f; moment < 4; moment += 0.2f)
        {
            using var game = new TestGame(
                $"[legend]\nm  {enemy}\n[plan]\n#######\n#..m..#\n#.....#\n#.....#\n#.....#\n#.....#\n#..@..#\n#######"
            );
            var foe = game.Wake();
            game.Wait(moment);
            game.Tap(foe.currentPosIndex);
            game.WaitUntil(() => game.Hero.currentPosIndex == new Extensions.Vector2Int(3, 2), atMost: 1.5);
        }
    }

    /// <summary>
    /// The hero leaves the red ground that he has called up, stops before red ground on his way, and asks when to
    /// strike. Told too early, he waits until the enemy has struck.
    /// </summary>
    [Theory]
    [InlineData("E-Mole hp=1", 0)]
    [InlineData("E-Mole hp=1", 1)]
    [InlineData("E-SleepyMushroom hp=1 delay=1", 0)]
    [InlineData("E-SleepyMushroom hp=1 delay=1", 1)]
    [InlineData("E-ToyRobot hp=1 delay=1", 0)]
    public void Two_taps_fell_whoever_marks_the_ground(string enemy, double pause)
    {
        using var game = new TestGame(
            $"[legend]\nm  {enemy}\n[plan]\n#######\n#..m..#\n#.....#\n#.....#\n#.....#\n#..@..#\n#######"
        );
        var foe = game.Wake();
        game.Wait(foe.startDelay / 2);
        game.Tap(foe.currentPosIndex);
        game.WaitUntil(() => SaveManager.Instance.KnowsSayWhen);
        game.Wait(pause);
        Assert.Equal(1, foe.hp);
        game.Tap(foe.currentPosIndex);
        game.WaitUntil(() => foe.dead, atMost: 4);
        Assert.Equal((true, false), (game.Hero.IsHpFull, game.Hero.sleeping));
    }

    /// <summary>Words that speak of a danger aren't said again while the mole lies dazed before the hero.</summary>
    [Fact]
    public void Nobody_warns_of_a_mole_that_has_come_up()
    {
        using var game = new TestGame(
            "[legend]\nm  E-Mole\n[plan]\n#######\n#..m..#\n#.....#\n#.....#\n#..@..#\n#######"
        );
        var mole = game.Wake();
        game.Tap(mole.currentPosIndex);
        var words = IngameUI.Instance.textEvasion.Object;
        game.WaitUntil(() => words.IsActive);
        game.WaitUntil(() => !mole.isHidden);
        game.WaitUntil(() => !words.IsActive, atMost: 0.5);
        game.WaitUntil(() => mole.isHidden, meanwhile: () => Assert.False(words.IsActive));
    }

    /// <summary>A tap that comes before the hero can strike again isn't lost.</summary>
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

    /// <summary>The hero strikes once and stays. What follows is the player's: another blow, or a way out.</summary>
    [Theory]
    [InlineData("E-RedSlime hp=3")]
    [InlineData("E-SleepyMushroom hp=3")]
    public void Whoever_has_struck_by_a_tap_waits_for_the_next_one(string enemy)
    {
        using var game = new TestGame(
            $"[legend]\nr  {enemy}\n[plan]\n########\n#......#\n#.@r...#\n#......#\n#......#\n########"
        );
        var foe = game.Wake();
        game.Wait(1);
        game.TapOn(foe);
        game.WaitUntil(() => foe.hp == 2);
        var cell = game.Hero.currentPosIndex;
        game.WaitUntil(() => foe.IsAimingAt(cell));
        game.Wait(0.6);
        Assert.Equal((cell, true), (game.Hero.currentPosIndex, game.Hero.IsHpFull));
        game.Tap(new(cell.x, cell.y + 2));
        game.Wait(2);
        Assert.Equal((2, true), (foe.hp, game.Hero.IsHpFull));
    }

    /// <summary>
    /// The player has already ordered another blow. When he sends the hero two cells away from the slime's answer, the
    /// hero must not strike first.
    /// </summary>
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
        // The hero could strike again before the finger is lifted.
        game.Point(new(1, 2), TouchPhase.Began, finger: 1);
        game.Wait(0.15);
        game.Point(new(1, 2), TouchPhase.Ended, finger: 1);
        game.Wait(1);
        Assert.Equal((8, new(1, 2), true), (slime.hp, game.Hero.currentPosIndex, game.Hero.IsHpFull));
    }

    /// <summary>
    /// A blow has thrown the hero back in this direction, and he was still to strike again. The next tap must lead past
    /// the enemy all the same.
    /// </summary>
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

    /// <summary>Both sides are equally near, but along one of them the shooter fires.</summary>
    [Fact]
    public void Of_two_sides_of_a_shooter_the_safer_one_is_taken()
    {
        for (var moment = 0f; moment < 4; moment += 0.2f)
        {
            using var game = new TestGame(
                "[legend]\ns  E-SeedShooter hp=2 face=Right\n[plan]\n########\n#.s....#\n#..@...#\n#......#\n########"
            );
            var flower = game.Wake();
            game.Wait(0.5 + moment);
            game.TapOn(flower);
            game.WaitUntil(() => flower.hp == 1);
            Assert.Equal(new(2, 2), game.Hero.currentPosIndex);
        }
    }

    [Fact]
    public void Whoever_was_on_his_way_to_a_side_of_an_enemy_strikes_from_there()
    {
        using var game = new TestGame(
            """
            [legend]
            s  E-SeedShooter hp=2 face=Down
            [plan]
            ##########
            #..s....@#
            #........#
            #........#
            #........#
            ##########
            """
        );
        var flower = game.Wake();
        game.Wait(0.2);
        game.Tap(new(3, 2));
        game.Wait(0.3);
        game.TapOn(flower);
        for (var steps = 0; steps < 600 && flower.hp == 2; steps++)
            game.Step();
        Assert.Equal((1, new(3, 2)), (flower.hp, game.Hero.currentPosIndex));
    }

    /// <summary>The car is faster than the hero and would keep him running to and fro.</summary>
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
            Assert.True(car.hp < car.maxHp);
        }
    }

    /// <summary>The hero escapes even if the slime stands between him and the tapped cell.</summary>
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

    /// <summary>
    /// The enemy's head covers a part of the free cell beside the hero. While he is threatened, a tap there doesn't
    /// mean a blow.
    /// </summary>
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

    /// <summary>
    /// Each tap is one step or blow until no enemy threatens the hero. Then taps lead on, even out of the stage.
    /// </summary>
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
            Assert.True(taps < 60, $"{enemy} still stands.");
            Tap(game, Middle(enemy));
            game.Wait(0.35);
        }
        game.WaitUntil(() => stage.completed);
        game.Wait(2);
        // The tap goes to the road behind the exit.
        Tap(game, Middle(stage.GetExitDoor()!) + stage.GetExitDoor()!.direction.ToVector2());
        game.WaitUntil(() => game.Places.currentLocation != stage);

        static Vector2 Middle(GridThing thing) => thing.Object.Position + Landscape.Lift + Vector2.UnitY / 4;

        float DistanceOf(GridThing thing) => Vector2.Distance(thing.Object.Position, game.Hero.Object.Position);
    }
}

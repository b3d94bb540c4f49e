using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Menus;
using Velmora.Presents;
using Velmora.Props;
using Velmora.Tests.World;
using Velmora.UI;

namespace Velmora.Tests.Hero;

public class SteeringTests
{
    const string Meadow = """
        #######
        #.....#
        #..@..#
        #.....#
        #######
        """;

    const string Square = """
        #############
        #...........#
        #...........#
        #...........#
        #...........#
        #.....@.....#
        #...........#
        #...........#
        #...........#
        #...........#
        #...........#
        #############
        """;

    /// <summary>The finger's way in pixels, in a window of 720 × 1280.</summary>
    [Theory]
    [InlineData(17, false)]
    [InlineData(19, true)]
    public void The_stick_wants_a_real_pull(int pixels, bool walks)
    {
        using var game = new TestGame(Meadow);
        Touch(game, TouchPhase.Began, new(300, 900), finger: 1);
        Touch(game, TouchPhase.Held, new(300 + pixels, 900), finger: 1);
        Touch(game, TouchPhase.Ended, new(300 + pixels, 900), finger: 1);
        game.Wait(0.5);
        // A shorter pull is a click, which leads the hero there.
        Assert.Equal(walks, game.Hero.currentPosIndex.x == 4);
    }

    /// <summary>A pull between two directions means the nearer one, rather than nothing.</summary>
    [Theory]
    [InlineData(60, 55, 4, 0.25)]
    [InlineData(-60, -55, 2, 0.25)]
    [InlineData(60, 55, 4, 0.05)]
    public void A_slanting_pull_leads_somewhere(int right, int down, int column, double seconds)
    {
        using var game = new TestGame(Meadow);
        Touch(game, TouchPhase.Began, new(300, 900), finger: 1);
        Touch(game, TouchPhase.Held, new(300 + right, 900 + down), finger: 1);
        game.Wait(seconds);
        Touch(game, TouchPhase.Ended, new(300 + right, 900 + down), finger: 1);
        game.Wait(0.5);
        Assert.Equal(column, game.Hero.currentPosIndex.x);
    }

    /// <summary>
    /// A stick that is pulled aslant, and two keys together, lead round corners: along the wall, and into the gap.
    /// </summary>
    [Theory]
    [InlineData(60, 25)]
    [InlineData(25, 60)]
    [InlineData(60, 58)]
    [InlineData(0, 0)]
    public void Whoever_pulls_aslant_sticks_at_no_corner(int right, int down)
    {
        using var game = new TestGame("########\n#@..####\n###.####\n###....#\n######.#\n########");
        if (right > 0)
        {
            Touch(game, TouchPhase.Began, new(300, 900));
            Touch(game, TouchPhase.Held, new(300 + right, 900 + down));
        }
        else
        {
            Game.Current.Input.PostKey(Key.PadRight, isDown: true);
            Game.Current.Input.PostKey(Key.PadDown, isDown: true);
        }
        game.Wait(5);
        Assert.Equal(new(6, 4), game.Hero.currentPosIndex);
    }

    /// <summary>
    /// A hero who is pulled right and a little down slides along whatever stands firm. Stones he pushes as long as they
    /// give way.
    /// </summary>
    [Theory]
    [InlineData("AB-ForestTree", 3)]
    [InlineData("IP-OwlStatue", 3)]
    [InlineData("TC-TreasureChestBasic", 3)]
    [InlineData("SP1-Stone", 5)]
    [InlineData("SP2-SlidingStonePuzzle", 5)]
    public void Whoever_is_pulled_aslant_slides_along_what_stands_firm(string thing, int column)
    {
        using var game = new TestGame($"[legend]\nx  {thing}\n[plan]\n########\n#@.x..##\n#......#\n########");
        Touch(game, TouchPhase.Began, new(300, 900));
        Touch(game, TouchPhase.Held, new(360, 925));
        game.Wait(4);
        Assert.Equal(new(6, 2), game.Hero.currentPosIndex);
        Assert.NotNull(game.Stage.Grid.ThingAt<GridThing>(new(column, 1)));
    }

    /// <summary>A hero who is pulled aslant gets to goods and mirrors, and doesn't slip past them.</summary>
    [Theory]
    [InlineData("B-Mirror")]
    [InlineData("B-TestSnail")]
    public void Whoever_is_pulled_aslant_stays_before_what_answers_him(string thing)
    {
        using var game = new TestGame($"[legend]\nx  {thing}\n[plan]\n########\n#@.x...#\n#......#\n########");
        Touch(game, TouchPhase.Began, new(300, 900));
        Touch(game, TouchPhase.Held, new(360, 925));
        game.Wait(1);
        Assert.Equal(new(2, 1), game.Hero.currentPosIndex);
    }

    /// <summary>Each flick is one step, however quick it is. The finger may be gone before the next frame.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(4)]
    public void Quick_flicks_count_one_by_one(int steps)
    {
        using var game = new TestGame(
            """
            #########
            #@......#
            #########
            """
        );
        var input = Game.Current.Input;
        for (var flick = 0; flick < 3; flick++)
        {
            input.PostTouch(0, new(300, 900), TouchPhase.Began);
            for (var i = 1; i <= steps; i++)
            {
                input.PostTouch(0, new(300 + 60 * i / steps, 900), TouchPhase.Held);
                if (i < steps)
                    game.Step();
            }
            input.PostTouch(0, new(360, 900), TouchPhase.Ended);
            game.Wait(0.25);
        }
        game.Wait(0.5);
        Assert.Equal(4, game.Hero.currentPosIndex.x);
    }

    /// <summary>The second finger may come down just when the first one would have begun another step.</summary>
    /// <summary>
    /// Enter and Space are the keys of a player who looks for a sword. The hero strikes whoever is beside him, wherever
    /// he looks, and an early press counts as soon as he can strike again. Without anybody there he stays.
    /// </summary>
    [Fact]
    public void Space_strikes_whoever_is_beside_him()
    {
        const string ring = """
            world  Forest
            out  Right
            [legend]
            s  E-RedSlime hp=3
            [plan]
            ########
            #.@....O
            #......#
            #...s..#
            ########
            """;
        using var game = new TestCampaign(maps: new() { ["forest-01"] = ring }, stage: "forest-01");
        game.Save.KnowsSecondBlow = true;
        game.WaitUntil(() => game.Hero.canMove && !game.Places.IsOnTheWay);
        var slime = game.Stage.enemies[0];
        var away = game.Hero.currentPosIndex;
        Strike();
        Assert.Equal((3, away), (slime.hp, game.Hero.currentPosIndex));

        game.StandOn(slime.currentPosIndex + Direction.Up);
        var beside = game.Hero.currentPosIndex;
        game.Hero.lastDirection = Direction.Left;
        Strike();
        Assert.Equal((2, beside), (slime.hp, game.Hero.currentPosIndex));
        Strike();
        game.Wait(0.8);
        Assert.Equal((1, beside), (slime.hp, game.Hero.currentPosIndex));

        void Strike()
        {
            game.Game.Input.PostKey(Key.Space, isDown: true);
            game.Wait(0.1);
            game.Game.Input.PostKey(Key.Space, isDown: false);
            game.Wait(0.3);
        }
    }

    [Fact]
    public void Two_flicks_are_two_cells_whenever_the_first_one_ends()
    {
        for (var pull = 24; pull <= 32; pull++)
        for (var pause = 2; pause <= 14; pause += 2)
        {
            using var game = new TestGame("#########\n#@......#\n#########");
            Flick(game, pull);
            game.Step(pause);
            Flick(game, 10);
            game.Wait(1);
            Assert.True(game.Hero.currentPosIndex.x == 3, $"Pulled for {pull} steps, again after {pause}.");
        }

        static void Flick(TestGame game, int steps)
        {
            var input = Game.Current.Input;
            input.PostTouch(1, new(300, 900), TouchPhase.Began);
            for (var i = 1; i <= steps; i++)
            {
                game.Step();
                input.PostTouch(1, new(300 + 90 * i / steps, 900), TouchPhase.Held);
            }
            input.PostTouch(1, new(390, 900), TouchPhase.Ended);
        }
    }

    /// <summary>
    /// Each flick leads to the cell that it points to, however quick, long or slanting it is, and also round corners.
    /// </summary>
    [Fact]
    public void Flicks_lead_where_they_point()
    {
        var lost = new List<string>();
        for (var seed = 0; seed < 1000; seed++)
        {
            var chance = new Random(seed);
            using var game = new TestGame(Square);
            var (input, cell, story) = (Game.Current.Input, game.Hero.currentPosIndex, $"seed {seed}:");
            for (var flicks = chance.Next(2, 6); flicks > 0; flicks--)
            {
                var (way, steps, length) = ((Direction)chance.Next(4), chance.Next(4, 55), chance.Next(50, 140));
                var angle = (way.ToVector2() * new Vector2(1, -1)).VectorToAngle() + chance.Next(-25, 26);
                var pull = length * new Vector2(MathF.Cos(angle * MathF.PI / 180), MathF.Sin(angle * MathF.PI / 180));
                var start = new Vector2(360, 900);
                input.PostTouch(1, start, TouchPhase.Began);
                for (var i = 1; i <= steps; i++)
                {
                    game.Step();
                    input.PostTouch(1, start + pull * i / steps, TouchPhase.Held);
                }
                input.PostTouch(1, start + pull, TouchPhase.Ended);
                var pause = chance.Next(6, 24);
                game.Step(pause);
                cell += way;
                story += $" {way} {length} px in {steps}, {angle:0}°, pause {pause};";
            }
            game.Wait(1.5);
            if (game.Hero.currentPosIndex != cell)
                lost.Add($"{story}: {game.Hero.currentPosIndex}, not {cell}");
        }
        Assert.True(lost.Count == 0, $"{lost.Count} of 1000\n{string.Join('\n', lost.Take(10))}");
    }

    [Fact]
    public void A_finger_slides_from_one_arrow_key_to_the_next()
    {
        using var game = new TestGame(Meadow);
        var input = InputManager.Instance;
        input.SetControlScheme(InputManager.ControlType.Arrows);
        game.Step();
        var middle = Game.Current.Canvas.ToPixels(input.joystickArrows.Position) - new Vector2(0, 86);
        Touch(game, TouchPhase.Began, middle - new Vector2(60, 0));
        game.Wait(0.15);
        Touch(game, TouchPhase.Held, middle - new Vector2(0, 60));
        game.Wait(0.1);
        Touch(game, TouchPhase.Ended, middle);
        game.Wait(0.5);
        Assert.Equal(new(2, 1), game.Hero.currentPosIndex);
    }

    /// <summary>The thumb rests on the HUD's keys, which react only to a tap.</summary>
    [Fact]
    public void A_pull_that_begins_on_a_key_steers()
    {
        using var game = new TestGame(Meadow);
        ScreenManager.Instance.Show(ScreenIngame.Instance);
        ScreenIngame.Instance.SetBottomBar(ScreenIngame.BottomBarTypes.CompleteWithMap);
        game.Wait(0.5);
        var gear = Game.Current.Canvas.ToPixels(ScreenIngame.Instance.Bottom.Of<ButtonOptions>().Position);
        Touch(game, TouchPhase.Began, gear);
        Touch(game, TouchPhase.Held, gear + new Vector2(10, 0));
        Touch(game, TouchPhase.Held, gear + new Vector2(40, 0));
        Touch(game, TouchPhase.Ended, gear + new Vector2(40, 0));
        game.Wait(0.5);
        Assert.Equal((4, 1), (game.Hero.currentPosIndex.x, ScreenManager.Instance.OpenScreens.Count));

        Touch(game, TouchPhase.Began, gear);
        Touch(game, TouchPhase.Ended, gear + new Vector2(10, 0));
        game.Wait(0.5);
        Assert.IsType<ScreenOptions>(ScreenManager.Instance.currentScreen);
    }

    static void Touch(TestGame game, TouchPhase phase, Vector2 place, int finger = 1)
    {
        Game.Current.Input.PostTouch(finger, place, phase);
        game.Step(2);
    }

    /// <summary>Beyond the ends of the slider the stick would steer the wrong way round.</summary>
    [Theory]
    [InlineData(7, 0.2f)]
    [InlineData(-3, 1.8f)]
    public void A_stored_sensitivity_is_brought_into_its_range(int stored, float size)
    {
        using var game = new TestGame(Meadow);
        Game.Current.Outside.Preferences.Set("SliderSwipeSensitivity", stored);
        SaveManager.Instance.LoadGame();
        Assert.Equal(size, InputManager.Instance.joystickSwipe.LocalScale.X, 0.001f);
    }

    /// <summary>
    /// The gamepad hides half of the window. Each place has its own limits and its own distance for the camera.
    /// </summary>
    [Fact]
    public void Between_the_gamepads_halves_he_stays_in_view_in_every_place()
    {
        using var game = new TestCampaign();
        game.Game.Outside.Screen.Resize(1180, 820);
        game.Game.Input.PostTouch(1, new(600, 400), TouchPhase.Began);
        game.Wait(0.1);
        game.Game.Input.PostTouch(1, new(600, 400), TouchPhase.Ended);
        game.Wait(0.5);
        Assert.True(InputManager.Instance.landscapeMode);
        foreach (var name in (string[])["forest-01", "forest-02"])
        {
            game.Win();
            game.Places.MoveToStage(game.Stage.GetExitDoor()!, 0);
            game.WaitUntil(() => game.Place == name && !game.Places.IsOnTheWay);
            foreach (var door in game.Stage.doors)
            {
                game.StandBefore(door);
                game.Wait(2);
                var seen = game.Game.Canvas.FromWorld(game.Hero.Object.Position);
                Assert.False(InputManager.Instance.IsBesideGame(seen), $"He is hidden in {name}.");
            }
        }
        Assert.True(InputManager.Instance.landscapeMode);
    }

    /// <summary>
    /// With keys, the first press shows a frame around the way out. A finger would see no frame, and press in vain.
    /// </summary>
    [Fact]
    public void The_gamepads_cross_closes_at_its_first_press()
    {
        using var game = new TestCampaign(stage: "town");
        game.WaitUntil(() => !game.Places.IsOnTheWay);
        game.Game.Input.PostTouch(1, new(600, 400), TouchPhase.Began);
        game.Wait(0.1);
        ScreenManager.Instance.Open<ScreenDailyQuest>();
        game.Wait(1);
        Assert.IsType<ScreenDailyQuest>(ScreenManager.Instance.currentScreen);
        ScreenManager.Instance.PressCancel();
        game.Wait(1);
        Assert.IsType<ScreenIngame>(ScreenManager.Instance.currentScreen);
    }

    /// <summary>
    /// The cross disappears for players who tap their way. It comes back when a thumb rests where it was, but not if a
    /// key of the HUD lies there.
    /// </summary>
    [Fact]
    public void The_drawn_cross_comes_back_below_a_thumb()
    {
        using var game = new TestGame("#########\n#.......#\n#...@...#\n#.......#\n#########");
        Game.Current.Outside.Screen.Resize(1280, 720);
        game.Wait(1);
        var (input, pad) = (Game.Current.Input, VirtualGamepadEnabler.Instance.panelLandscape);
        input.PostTouch(1, new(640, 300), TouchPhase.Began);
        input.PostTouch(1, new(640, 300), TouchPhase.Ended);
        game.Wait(2);
        pad.SetShortcutsVisible(true);
        for (var taps = 0; taps < 3; taps++)
            pad.CountTap();
        var cross = pad.Sides.Find<JoystickArrows>()!;
        var row = game.Hero.currentPosIndex.y;
        Assert.False(cross.IsActive);
        // This point is in the middle of the cross's lower arm.
        var arm = Game.Current.Canvas.ToPixels(cross.ToScene(cross.Corner + cross.Size * new Vector2(0.5f, 0.2f)));
        // A key of the HUD may lie over it.
        var key = new Pressable().Fill();
        Game.Current.Canvas.Add(key);
        input.PostTouch(1, arm, TouchPhase.Began);
        game.Wait(0.1);
        input.PostTouch(1, arm, TouchPhase.Ended);
        game.Wait(0.5);
        Assert.False(cross.IsActive);
        key.Destroy();

        input.PostTouch(1, arm, TouchPhase.Began);
        game.Wait(1.2);
        Assert.True(cross.IsActive);
        Assert.True(game.Hero.currentPosIndex.y > row);

        // Whoever steers by the cross keeps it, though he also taps now and then.
        for (var taps = 0; taps < 3; taps++)
            pad.CountTap();
        Assert.True(cross.IsActive);
    }

    /// <summary>While the cross is hidden, the HUD's column of buttons takes its place.</summary>
    [Fact]
    public void The_huds_buttons_give_way_when_the_switch_brings_the_cross_back()
    {
        using var game = new TestGame(Meadow);
        Game.Current.Outside.Screen.Resize(1280, 720);
        Game.Current.Input.PostTouch(1, new(640, 300), TouchPhase.Began);
        game.Wait(1);
        var (pad, column) = (VirtualGamepadEnabler.Instance.panelLandscape, ScreenIngame.Instance.Floating);
        var usual = column.AnchoredPosition;
        for (var taps = 0; taps < 3; taps++)
            pad.CountTap();
        Assert.NotEqual(usual, column.AnchoredPosition);

        pad.Sides.Find<Switch>()!.IsOn = true;
        Assert.Equal(usual, column.AnchoredPosition);
    }

    /// <summary>
    /// A player who has led the hero by taps, and then chooses drawn keys in the options, sees the cross again. The
    /// HUD's buttons don't lie on it.
    /// </summary>
    [Fact]
    public void Drawn_keys_that_are_chosen_bring_the_cross_back()
    {
        using var game = new TestGame(Meadow);
        Game.Current.Outside.Screen.Resize(1280, 720);
        Game.Current.Input.PostTouch(1, new(640, 300), TouchPhase.Began);
        game.Wait(1);
        Game.Current.Input.PostTouch(1, new(640, 300), TouchPhase.Ended);
        var (pad, column) = (VirtualGamepadEnabler.Instance.panelLandscape, ScreenIngame.Instance.Floating);
        var cross = pad.Sides.Find<JoystickArrows>()!;
        var usual = column.AnchoredPosition;
        for (var round = 0; round < 2; round++)
        {
            Choose(InputManager.ControlType.Swipe);
            for (var taps = 0; taps < 3; taps++)
                pad.CountTap();
            Assert.False(cross.IsActive);
            Choose(InputManager.ControlType.Dpad);
            Assert.True(cross.IsActive);
            Assert.Equal(usual, column.AnchoredPosition);
        }

        void Choose(InputManager.ControlType type)
        {
            ScreenManager.Instance.Open<ScreenControls>();
            game.Wait(1);
            ScreenControls.Instance.selectButtons[(int)type].Click();
            game.Wait(1);
        }
    }

    /// <summary>A wide window of any shape keeps room for the smallest screen between the gamepad's halves.</summary>
    [Theory]
    [InlineData(1280, 720, 1.5f)]
    [InlineData(1920, 1080, 2)]
    [InlineData(1300, 1280, 1.5f)]
    [InlineData(640, 400, 1)]
    public void A_finger_brings_the_gamepad_and_a_key_takes_it_away(int width, int height, float pixelsPerUnit)
    {
        using var game = new TestGame(Meadow);
        var (canvas, pad) = (Game.Current.Canvas, VirtualGamepadEnabler.Instance.panelLandscape);
        Game.Current.Outside.Screen.Resize(width, height);
        game.Wait(0.3);
        Assert.False(pad.IsActive);

        Tap(0);
        Assert.True(pad.IsActive);
        Assert.Equal(pixelsPerUnit, ((Widget)pad.Sides.Children[0]).LocalScale.X * canvas.Factor, 0.001f);
        Assert.True(ScreenManager.Instance.Place.Width >= 320);

        // A finger may write on a drawn keyboard.
        Game.Current.Input.IsTyping = true;
        game.Hold(Key.A, 0.3);
        Assert.True(pad.IsActive);
        Game.Current.Input.IsTyping = false;
        game.Hold(Key.Up, 0.3);
        Assert.False(pad.IsActive);
        Tap(0);
        Tap(InputState.MouseFinger);
        Assert.False(pad.IsActive);

        // No half of the gamepad may stay when the window becomes small.
        Tap(0);
        Game.Current.Outside.Screen.Resize(720, 1280);
        game.Step();
        Assert.False(pad.IsActive);
        Assert.Equal(360, ScreenManager.Instance.Place.Width);

        void Tap(int finger)
        {
            Touch(game, TouchPhase.Began, new(width / 2, height / 2), finger);
            Touch(game, TouchPhase.Ended, new(width / 2, height / 2), finger);
            game.Wait(0.3);
        }
    }

    /// <summary>
    /// Both keys go down almost together. The hero hasn't left his cell yet, and a tree stands above it.
    /// </summary>
    [Fact]
    public void Whoever_turns_against_a_tree_at_once_is_heard_afterwards()
    {
        using var game = new TestGame("[legend]\nD  AB-DeadTree\n[plan]\n######\n#DD..#\n#@...#\n######");
        game.Press(Key.Right);
        game.Step();
        game.Press(Key.Up);
        game.Wait(0.1);
        game.Release(Key.Up);
        game.Release(Key.Right);
        game.Wait(1);
        var before = game.Hero.currentPosIndex;
        game.Hold(Key.Right, seconds: 0.05);
        game.Wait(0.5);
        Assert.Equal(before + Direction.Right, game.Hero.currentPosIndex);
    }
}

using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Start;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;
using Velmora.World.Landscapes;

namespace Velmora.Tests.World;

public sealed class CameraTests
{
    [Theory]
    [InlineData(8, false, 8)]
    [InlineData(8, true, 9.6)]
    [InlineData(1.5, false, 10)]
    public void A_camera_shows_as_much_as_wished(float halfHeight, bool wholePixels, float shown)
    {
        using var game = GameScene.Create(new Outside());
        game.Outside.Screen.Resize(1080, 1920);
        var view = game.Root.AddChild("Other camera").Add<PixelPerfectCamera>();
        view.assetsPixelsPerUnit = 100;
        view.targetCameraHalfHeight = halfHeight;
        view.pixelPerfect = wholePixels;
        view.adjustCameraFOV();
        Assert.Equal(shown, view.cam.HalfHeight, 0.001f);
    }

    /// <summary>The screen's dots per inch. A screen that doesn't report them counts as a monitor.</summary>
    [Theory]
    [InlineData(0, 130)]
    [InlineData(96, 130)]
    [InlineData(192, 260)]
    public void Its_panel_is_as_large_on_every_screen_and_tunes_the_view(float density, float pixels)
    {
        using var game = GameScene.Create(new Outside());
        game.Outside.Screen.Density = density;
        var view = CameraController.Instance.Object.Get<PixelPerfectCamera>()!;
        view.targetCameraHalfHeight = 8;
        view.showHUD = true;
        game.Step();
        var panel = (Widget)game.Canvas.Children[^1];
        Assert.Equal(pixels, panel.Width * panel.LocalScale.X * game.Canvas.Factor);

        ((Toggle)panel.Children.First(child => child is Toggle)).IsOn = true;
        Assert.Equal(6.667f, view.cam.HalfHeight, 0.001f);
        view.showHUD = false;
        Assert.True(panel.IsDestroyed);
    }

    [Fact]
    public void A_place_that_never_scrolls_sideways_keeps_to_that_in_a_window_of_another_shape()
    {
        using var game = new TestGame("#####\n#.@.#\n#####");
        var camera = CameraController.Instance;
        camera.SetCameraLimits(new(2, -5), new(2, -9), fixOnTop: false, fixedHorizontal: true);
        camera.UpdateCurrentCameraLimits();
        Assert.True(camera.fixedHorizontal);
    }

    const float HeroHeight = 1.15f;

    /// <summary>
    /// This must hold in all stages, wherever the hero stands. The camera doesn't move in a stage that fits into the
    /// window.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1280, 720)]
    [InlineData(2560, 1080)]
    [InlineData(1024, 768)]
    public void A_wide_window_always_shows_him_and_covers_him_with_no_button(int width, int height)
    {
        using var game = new TestCampaign();
        game.Game.Outside.Screen.Resize(width, height);
        var (places, camera) = (game.Places, CameraController.Instance);
        var half = new Vector2(width / (float)height, 1) * camera._camera.HalfHeight;
        Assert.Equal(16.875f, half.Y * 2);
        var faults = new List<string>();
        foreach (var template in places.worldStages.Concat(places.worldStagesHard).SelectMany(stages => stages))
        {
            game.Stage.Object.Destroy();
            places.Run = new SingleStage(template);
            places.LoadCurrentStage();
            var stage = game.Stage;
            ScreenIngame.Instance.SetTopBar(ScreenIngame.TopBarTypes.Complete);
            ScreenIngame.Instance.SetBottomBar(ScreenIngame.BottomBarTypes.CompleteWithMap);
            SaveManager.Instance.VisitedTown = true;
            ScreenIngame.Instance.Floating.Enter(stage);
            var cells =
                from row in Enumerable.Range(1, stage.Grid.Height - 2)
                from x in Enumerable.Range(1, stage.Grid.Width - 2)
                let cell = new Extensions.Vector2Int(x, row)
                where places.Grid.GetAboveFloorId(cell) is not (TileCodes.WALL or TileCodes.INVISIBLE_WALL)
                select cell;
            var views = StandOnEach(game, cells, template.Name, faults);
            if (stage.Grid.Width <= half.X * 2 && stage.Grid.Height <= 18 && views > 1)
                faults.Add($"{template.Name} scrolls");
        }
        Assert.Empty(faults);
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1024, 768)]
    public void So_it_does_in_the_town_and_its_stores(int width, int height)
    {
        var faults = new List<string>();
        foreach (var name in Stores.All.Select(store => store.Map).Prepend("town"))
        {
            using var game = new TestCampaign(stage: name);
            game.Game.Outside.Screen.Resize(width, height);
            game.WaitUntil(() => game.Places.currentLocation!.map.Name == name && !game.Places.IsOnTheWay);
            game.Wait(1);
            var place = game.Places.currentLocation!;
            var cells =
                from row in Enumerable.Range(0, place.Grid.Height)
                from x in Enumerable.Range(0, place.Grid.Width)
                select new Extensions.Vector2Int(x, row);
            StandOnEach(game, cells.Where(game.Places.Grid.TileIsTotallyEmpty), name, faults);
        }
        Assert.Empty(faults);
    }

    /// <summary>
    /// A touch on a tablet shows the gamepad at the view's sides. It may cover the surroundings of a room, but not the
    /// hero.
    /// </summary>
    [Theory]
    [InlineData("treasure-room", 1)]
    [InlineData("store-clothes", 3)]
    [InlineData("store-mounts", 9)]
    public void A_tablet_shows_a_small_room_in_its_middle_and_him_beside_the_gamepad(string name, int mostViews)
    {
        using var game = new TestCampaign(stage: name);
        game.Game.Outside.Screen.Resize(1180, 820);
        game.Wait(1);
        game.Game.Input.PostTouch(0, new(590, 10), TouchPhase.Began);
        game.Game.Input.PostTouch(0, new(590, 10), TouchPhase.Ended);
        game.Wait(1);
        Assert.True(InputManager.Instance.landscapeMode);
        var grid = game.Places.Grid;
        var cells = Enumerable.Range(0, grid.Width).Select(x => new Extensions.Vector2Int(x, grid.Height / 2));
        var faults = new List<string>();
        var views = StandOnEach(game, cells.Where(grid.TileIsTotallyEmpty), name, faults);
        Assert.Empty(faults);
        Assert.InRange(views, 1, mostViews);
    }

    /// <summary>A phone's window is narrower than most places need, so it shows more above and below them.</summary>
    [Theory]
    [InlineData(432, 900)]
    [InlineData(1080, 2400)]
    [InlineData(1080, 2520)]
    public void A_narrow_window_shows_a_stages_whole_width_and_never_sways(int width, int height)
    {
        using var game = new TestCampaign(stage: "forest-04");
        game.Game.Outside.Screen.Resize(width, height);
        var camera = CameraController.Instance;
        // The last column of walls belongs to the exit.
        foreach (var x in new[] { 1, game.Stage.Grid.Width - 2 })
        {
            game.StandOn(new(x, 5));
            camera.FocusCameraOnTargetImmediatelly();
            Assert.Equal(game.Stage.Grid.Width / 2f, camera.Object.Position.X);
            Assert.True(camera.Shows(game.Hero.Object.Position));
        }
    }

    [Theory]
    [InlineData("workshop-bush")]
    [InlineData("workshop-belt")]
    public void A_tall_window_shows_all_that_a_player_has_built_in_its_middle(string name)
    {
        using var game = new TestCampaign(stage: name);
        game.Game.Outside.Screen.Resize(540, 960);
        var (camera, place) = (CameraController.Instance, game.Places.currentLocation!);
        foreach (var row in new[] { 1, game.Places.Grid.Height - 2 })
        {
            game.StandOn(new(1, row));
            camera.FocusCameraOnTargetImmediatelly();
            var seen = camera.Object.Position - place.Object.Position;
            Assert.Equal(place.WideView!.Value.Middle.Y, seen.Y, 0.01f);
            Assert.InRange(camera.ViewSize.Y, game.Places.Grid.Height, 20);
        }
    }

    /// <returns>The number of positions from which the camera shows the hero.</returns>
    static int StandOnEach(
        TestCampaign game,
        IEnumerable<Extensions.Vector2Int> cells,
        string place,
        List<string> faults
    )
    {
        var (camera, canvas) = (CameraController.Instance, game.Game.Canvas);
        var seenFrom = new HashSet<Vector2>();
        foreach (var cell in cells.ToList())
        {
            game.StandOn(cell);
            camera.FocusCameraOnTargetImmediatelly();
            seenFrom.Add(camera.Object.Position);
            var (hero, half) = (game.HeroOnScreen, camera.ViewSize / 2);
            if (Math.Abs(hero.X) > half.X - 0.5f || hero.Y < 0.5f - half.Y || hero.Y > half.Y - HeroHeight)
                faults.Add($"{place} {cell}: out of view");
            else if (canvas.Under(canvas.FromWorld(game.Hero.Object.Position)) is { } widget)
                faults.Add($"{place} {cell}: below {widget.Name}");
        }
        return seenFrom.Count;
    }

    [Theory]
    [InlineData(720, 1280, 10, 2, 10, -3.25f, -20)]
    [InlineData(960, 1280, 10, 2.667f, 9.333f, -3.25f, -20)]
    [InlineData(720, 1280, 8, 1.6f, 10.4f, -2.4f, -20.65f)]
    public void A_places_limits_follow_the_windows_shape_and_the_cameras_size(
        int width,
        int height,
        float halfHeight,
        float left,
        float right,
        float top,
        float bottom
    )
    {
        using var game = GameScene.Create(new Outside());
        var camera = CameraController.Instance;
        camera.ChangeViewportResolution(width, height);
        camera._camera.HalfHeight = halfHeight;

        camera.SetCameraLimits(new(2, -3), new(10, -20), fixOnTop: false);

        var (min, max) = (camera.minCameraPosition, camera.maxCameraPosition);
        Assert.Equal((left, right), (MathF.Round(min.X, 3), MathF.Round(max.X, 3)));
        Assert.Equal((top, bottom), (MathF.Round(min.Y, 3), MathF.Round(max.Y, 3)));
    }

    [Fact]
    public void A_shake_leaves_a_scenes_camera_alone_and_ends_in_a_pause()
    {
        using var game = GameScene.Create(new Outside());
        var camera = CameraController.Instance;
        using var scene = camera.FollowHolds.Take();
        camera.Object.Position = new(3, 4);
        CameraController.Shake(duration: 1, amount: 1);
        game.Wait(0.05);
        Assert.InRange(camera._camera.Offset.Length(), 0.0001f, 0.08f);

        using (game.Time.Pauses.Take())
        {
            game.Wait(0.15);
            Assert.NotEqual(default, camera._camera.Offset);
            game.Wait(0.1);
            Assert.Equal(default, camera._camera.Offset);
        }
        game.Wait(1);

        Assert.Equal((false, default, new(3, 4)), (camera.follow, camera._camera.Offset, camera.Object.Position));
    }

    /// <summary>The hero walks through the first stage from its left end to its right end.</summary>
    [Fact]
    public void The_camera_glides_ahead_of_him_without_a_jump_and_stops_before_the_stages_ends()
    {
        using var game = new TestCampaign();
        var camera = CameraController.Instance.Object;
        var (least, most, longest, last) = (99f, 0f, 0f, camera.Position.X);
        foreach (var row in Enumerable.Range(0, game.Stage.Grid.Height))
        {
            var cells = Enumerable.Range(0, game.Stage.Grid.Width).Select(x => new Extensions.Vector2Int(x, row));
            if (cells.Where(game.Places.Grid.TileIsTotallyEmpty).ToList() is not [var first, .., var end])
                continue;
            foreach (var cell in new[] { first, end })
            {
                game.StandOn(cell);
                for (var step = 0; step < 300; step++)
                {
                    game.Game.Step();
                    longest = Math.Max(longest, Math.Abs(camera.Position.X - last));
                    last = camera.Position.X;
                }
                (least, most) = (Math.Min(least, last), Math.Max(most, last));
            }
        }
        Assert.Equal((5.5f, 17.5f), (MathF.Round(least, 2), MathF.Round(most, 2)));
        Assert.InRange(longest, 0.01f, 0.5f);
    }

    /// <summary>
    /// A player who points aims at what he sees, so a resting view must not slip away below the pointer.
    /// </summary>
    [Fact]
    public void Led_by_taps_he_walks_through_a_picture_that_rests()
    {
        using var game = new TestCampaign(stage: "town");
        game.Game.Outside.Screen.Resize(1280, 720);
        game.WaitUntil(() => game.Places.currentLocation is Town && !game.Places.IsOnTheWay);
        game.StandOn(new(12, 7));
        game.Wait(2);
        var (camera, views) = (CameraController.Instance, new List<Vector2>());
        foreach (var rows in new[] { 2, 6, -2 })
        {
            var before = camera.Object.Position;
            game.Game.Tap(game.Hero.Object.Position + Landscape.Lift - new Vector2(0, rows));
            game.WaitUntil(() => InputManager.Instance.IsLed);
            game.WaitUntil(() => !InputManager.Instance.IsLed);
            views.Add(camera.Object.Position - before);
            game.Wait(1);
        }
        Assert.All([views[0], views[2]], static moved => Assert.InRange(moved.Length(), 0, 0.1f));
        Assert.InRange(views[1].Y, -9, -3);
    }

    /// <summary>
    /// The hero walks up a tall stage over all its spikes, and down again. Dangers must be visible long before he
    /// reaches them. In a tall window the HUD hides some of what lies above, so the view soon leads further.
    /// </summary>
    [Theory]
    [InlineData(450, 900)]
    [InlineData(540, 960)]
    [InlineData(1280, 720)]
    public void Pulled_by_a_finger_he_has_a_third_of_the_view_before_him(int width, int height)
    {
        using var game = new TestCampaign(stage: "forest-09");
        game.Game.Outside.Screen.Resize(width, height);
        using var safe = game.Hero.InvulnerableHolds.Take();
        game.WaitUntil(() => InputManager.Instance.detectionEnabled, atMost: 30);
        // In a fight the view would lead no further.
        game.Win();
        game.StandOn(new(5, 20));
        game.Wait(2);
        game.Game.Tap(game.Hero.Object.Position + new Vector2(1, 0.5f));
        game.Wait(1);
        var (camera, input, finger) = (CameraController.Instance, game.Game.Input, new Vector2(width, height) / 2);
        foreach (var (way, end) in new[] { (Direction.Up, 6), (Direction.Down, 19) })
        {
            var (forwards, least, later) = (way.ToVector2().Y, 1f, 0f);
            input.PostTouch(1, finger, TouchPhase.Began);
            game.Wait(0.05);
            input.PostTouch(1, finger - new Vector2(0, forwards * height / 6), TouchPhase.Held);
            game.WaitUntil(
                () => game.Hero.currentPosIndex.y == end,
                atMost: 20,
                () =>
                {
                    var before = 0.5f - forwards * game.HeroOnScreen.Y / camera.ViewSize.Y;
                    least = Math.Min(least, before);
                    if (game.Hero.currentPosIndex.y == 9)
                        later = before;
                }
            );
            input.PostTouch(1, finger, TouchPhase.Ended);
            game.Wait(1);
            Assert.InRange(least, 0.33f, 0.5f);
            Assert.True(
                way == Direction.Down || width > height || later > 0.44f,
                $"He sees {later:0.00} of the view above him."
            );
        }
    }
}

using System.Globalization;
using Velmora.Core;
using Velmora.World;

namespace Velmora.Tests.World;

/// <summary>
/// Tells what the camera shows in windows of all shapes: the middle and the height of the view in cells, seen from the
/// place's upper left corner. A view that stays as it was has no line.
/// </summary>
public sealed class CameraDiaryTests
{
    static readonly (int Width, int Height)[] windows =
    [
        (1280, 720),
        (2560, 1080),
        (1024, 768),
        (540, 960),
        (432, 900),
    ];

    readonly List<string> lines = [];

    /// <summary>
    /// The hero stands in the corners of each place, somebody draws the camera closer, and lets it go.
    /// </summary>
    [Fact]
    public void It_shows_each_place_as_ever()
    {
        foreach (
            var name in (string[])
                ["forest-01", "forest-04", "forest-09", "town", "treasure-room", "store-clothes", "workshop-bush"]
        )
        {
            using var game = new TestCampaign(stage: name);
            game.WaitUntil(() => !game.Places.IsOnTheWay);
            foreach (var window in windows)
            {
                game.Game.Outside.Screen.Resize(window.Width, window.Height);
                var (camera, grid) = (CameraController.Instance, game.Places.Grid);
                lines.Add($"{name}, {window.Width} x {window.Height}");
                foreach (var cell in new Extensions.Vector2Int[] { new(1, 1), new(grid.Width - 2, grid.Height - 2) })
                {
                    game.StandOn(cell);
                    camera.FocusCameraOnTargetImmediatelly();
                    Tell(game, $"{cell}");
                    using (camera.ComeCloser(game.Hero.Object.Position))
                        Tell(game, "closer");
                    game.Wait(0.3);
                    Tell(game, "stepping back");
                    game.Wait(2);
                    Tell(game, "again");
                }
            }
        }
        StoredDiary.ShouldBe("camera", string.Join('\n', lines));
    }

    /// <summary>The hero walks out of his first stage into the next one.</summary>
    [Fact]
    public void It_goes_through_doors_as_ever()
    {
        foreach (var window in windows)
        {
            using var game = new TestCampaign();
            game.Game.Outside.Screen.Resize(window.Width, window.Height);
            lines.Add($"{window.Width} x {window.Height}");
            game.Win();
            var door = game.Stage.GetExitDoor()!;
            game.StandBefore(door);
            game.Press(door.direction);
            for (var look = 0; look < 16; look++)
            {
                Tell(game, game.Place);
                game.Wait(0.25);
            }
        }
        StoredDiary.ShouldBe("camera-at-doors", string.Join('\n', lines));
    }

    void Tell(TestCampaign game, string when)
    {
        var camera = CameraController.Instance;
        var from = game.Places.currentLocation?.Object.Position ?? default;
        var (here, goal) = (camera.Object.Position - from, camera.Goal - from);
        var view = string.Create(
            CultureInfo.InvariantCulture,
            $"{here.X:0.0} {-here.Y:0.0}, on its way to {goal.X:0.0} {-goal.Y:0.0}, {camera.ViewSize.Y:0.00} high"
        );
        if (!lines[^1].EndsWith(view, StringComparison.Ordinal))
            lines.Add($"  {when}: {view}");
    }
}

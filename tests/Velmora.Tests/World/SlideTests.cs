using Velmora.Engine.Drawing;
using Velmora.World;

namespace Velmora.Tests.World;

public class SlideTests
{
    /// <summary>
    /// A walk over the border between two stages only moves the view. Nothing may appear or vanish, in any window and
    /// in any direction.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 960, 540)]
    [InlineData(0, 3, 960, 540)]
    [InlineData(0, 5, 960, 540)]
    [InlineData(0, 5, 360, 640)]
    [InlineData(0, 7, 1290, 540)]
    [InlineData(0, 13, 1290, 540)]
    [InlineData(1, 2, 1290, 540)]
    [InlineData(1, 2, 360, 800)]
    [InlineData(2, 0, 960, 540)]
    [InlineData(2, 2, 960, 540)]
    [InlineData(2, 3, 1290, 540)]
    public void From_stage_to_stage_nothing_jumps(int world, int stage, int width, int height)
    {
        using var game = new TestCampaign();
        game.Game.Outside.Screen.Resize(width, height);
        game.Places.LoadSpecificLevel(stage, world);
        game.Win();
        // After this time all messages have gone.
        game.Wait(7);
        var (left, door) = (game.Stage, game.Stage.GetExitDoor()!);
        game.StandBefore(door);
        game.Wait(1);

        game.Press(door.direction);
        game.WaitUntil(() => game.Hero.currentPosIndex == door.currentPosIndex);
        Assert.InRange(ChangeWhen(() => game.Places.currentLocation != left), 0, 0.02);
        game.Release(door.direction);

        game.Wait(1);
        Assert.InRange(ChangeWhen(() => left.Object.IsDestroyed), 0, 0.02);

        // The share of pixels that differ from one step to the next.
        double ChangeWhen(Func<bool> happens)
        {
            var (before, after) = (Shoot(), Shoot());
            for (var steps = 0; !happens(); steps++)
            {
                Assert.True(steps < 60);
                game.Game.Step();
                before = after;
                after = Shoot();
            }
            return before
                    .Pixels.Chunk(4)
                    .Zip(after.Pixels.Chunk(4))
                    .Count(pair => !pair.First.SequenceEqual(pair.Second)) / (double)(width * height);
        }

        Shot Shoot() => Offscreen.Draw(width, height, game.Game.Draw);
    }
}

using Velmora.Minigames;
using Velmora.Tests.World;
using Velmora.TownLife;
using Velmora.UI;

namespace Velmora.Tests.Minigames;

public sealed class SmallGamesTests
{
    static readonly Vector2Int overhead = new(8, 10);

    [Fact]
    public void A_jump_catches_the_note_overhead_once_and_after_the_last_one_he_is_in_the_town()
    {
        using var game = new TestCampaign(stage: "notes");
        Note? note = null;
        game.WaitUntil(
            () =>
                (
                    note = game
                        .Places.currentLocation?.Object.FindAllBelow<Note>()
                        .Find(note => note.currentPosIndex == overhead)
                )
                    is not null,
            atMost: 30
        );
        Assert.True(note!.canGet);
        game.Press(Direction.Up);
        game.Wait(0.1);
        game.Release(Direction.Up);
        Assert.False(note.canGet);

        // A wall stops the hero, and the way back doesn't lead out of his row.
        game.Press(Direction.Left);
        game.Wait(3);
        game.Release(Direction.Left);
        Assert.Equal(new(7, 10), game.Hero.currentPosIndex);

        game.WaitUntil(() => game.Places is { currentLocation: Town, IsOnTheWay: false }, atMost: 60);
        Assert.True(game.Hero.body.IsActive);
    }

    [Theory]
    [InlineData(1280, 720, true)]
    [InlineData(720, 1280, false)]
    public void The_way_out_moves_when_the_window_is_turned(int width, int height, bool isInCorner)
    {
        using var game = new TestCampaign(stage: "notes");
        game.Game.Outside.Screen.Resize(height, width);
        game.Wait(1);
        game.Game.Outside.Screen.Resize(width, height);
        game.Wait(1);
        var canvas = game.Game.Canvas;
        canvas.ArrangeNow();
        var button = ScreenLeaveGame.Instance.contentScreen.Find<TownButton>()!;
        Assert.Equal(isInCorner, canvas.ToPixels(button.Position).X > width * 0.6f);
    }

    [Fact]
    public void A_load_that_reaches_the_heap_brings_time_and_one_that_leaves_the_rails_is_lost()
    {
        using var game = new TestCampaign(stage: "ore-cart");
        var arena = (MinigameMinecart)game.Places.currentLocation!;
        var way = Direction.Right;
        game.WaitUntil(
            () =>
            {
                GoRound();
                return arena.Collector.Children.Count > 0;
            },
            atMost: 30
        );
        Assert.InRange(arena.timeRemaining, 2, 20);

        // The cart waits beside the rails until the player steers it again.
        game.Release(way);
        game.Wait(4);
        Assert.NotEmpty(arena.Collector.Children);
        var cell = game.Hero.currentPosIndex;
        game.Wait(1);
        Assert.Equal(cell, game.Hero.currentPosIndex);
        Assert.DoesNotContain(
            arena.Object.FindAllBelow<ItemDropOre>(),
            static ore => ore.Object.Parent!.Name == "Body"
        );
        game.WaitUntil(() => game.Places is { currentLocation: Town, IsOnTheWay: false }, atMost: 60);

        void GoRound()
        {
            var next = (game.Hero.currentPosIndex.x, game.Hero.currentPosIndex.y) switch
            {
                (10, 9) => Direction.Up,
                (10, 3) => Direction.Left,
                (2, 3) => Direction.Down,
                (2, 9) => Direction.Right,
                _ => way,
            };
            if (next == way)
                return;
            game.Release(way);
            game.Press(way = next);
        }
    }
}

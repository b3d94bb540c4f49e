using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.UI;

namespace Velmora.Tests.World;

public sealed class FirstHourTests
{
    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1280, 720)]
    public void A_newcomer_plays_from_the_first_start_to_the_room_behind_the_last_stage(int width, int height)
    {
        using var game = LoadingManager.Begin(new Outside());
        game.Outside.Screen.Resize(width, height);
        var player = new Newcomer(game);
        player.PlayUntil(
            () => SaveManager.Instance.currentStageId == 9 && ScreenManager.Instance.currentScreen is ScreenIngame,
            atMostSeconds: 1800
        );
        // Which room comes last depends on the stage behind it.
        Assert.Equal(
            "forest-00 forest-01 forest-02 Room 1 forest-03 forest-04 Room 4 forest-05 forest-06 Room 11 Town Clothes Store Town Accessories Store Town Room 11 forest-07 forest-08",
            string.Join(' ', player.Way.SkipLast(1))
        );
    }

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1280, 720)]
    public void The_way_goes_on_from_the_thorns_to_the_root_king(int width, int height)
    {
        var stored = new Preferences();
        stored.Set("CurrentStage", 9);
        stored.Set("VisitedTown", 1);
        using var campaign = new TestCampaign(stored);
        campaign.Game.Outside.Screen.Resize(width, height);
        campaign.GoOn();
        var player = new Newcomer(campaign.Game);
        player.PlayUntil(() => campaign.Places.currentStage is { bossStage: true }, atMostSeconds: 900);
        Assert.Equal(
            "Room 0 forest-09 forest-10 forest-11 Room 3 forest-12 forest-13 Room 10 forest-14 forest-15 forest-16 Room 1",
            string.Join(' ', player.Way)
        );
    }
}

using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Start;

namespace Velmora.Tests.World;

public sealed class FirstHourTests
{
    const string ForestWay =
        "Room 0 forest-09 forest-10 Room 4 forest-11 forest-12 Room 10 forest-13 forest-14 Room 2 forest-15 forest-16 Room 1";
    const string ToyWay =
        "Room 13 toy-00 toy-01 Room 1 toy-02 toy-03 toy-04 Room 2 toy-05 toy-06 Room 7 toy-07 toy-08 toy-09 Room 4 toy-10 toy-11 toy-12 Room 1";

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1280, 720)]
    public void A_newcomer_plays_from_the_first_start_to_the_room_behind_the_last_stage(int width, int height)
    {
        using var game = LoadingManager.Begin(new Outside());
        game.Outside.Screen.Resize(width, height);
        var player = new Newcomer(game);
        player.PlayUntil(
            () => SaveManager.Instance.currentStageId == 9 && InputManager.Instance.detectionEnabled,
            atMostSeconds: 1800
        );
        // The last room depends on the stage behind it.
        Assert.Equal(
            "forest-00 forest-01 forest-02 Room 1 forest-03 forest-04 Room 4 forest-05 forest-06 Room 11 Town Clothes Store Town Accessories Store Town Room 11 forest-07 forest-08",
            string.Join(' ', player.Way.SkipLast(1))
        );
    }

    /// <summary>
    /// One way leads from the thorns to the Root King, the other one from the toy box to the Wind-up Lord.
    /// </summary>
    [Theory]
    [InlineData(0, 9, 720, 1280, ForestWay)]
    [InlineData(0, 9, 1280, 720, ForestWay)]
    [InlineData(1, 0, 720, 1280, ToyWay)]
    [InlineData(1, 0, 1280, 720, ToyWay)]
    public void The_way_goes_on_to_the_boss(int world, int stage, int width, int height, string way)
    {
        var stored = new Preferences();
        stored.Set("CurrentWorld", world);
        stored.Set("CurrentStage", stage);
        stored.Set("VisitedTown", 1);
        using var campaign = new TestCampaign(stored);
        campaign.Game.Outside.Screen.Resize(width, height);
        campaign.GoOn();
        var player = new Newcomer(campaign.Game);
        player.PlayUntil(() => campaign.Places.currentStage is { bossStage: true }, atMostSeconds: 900);
        Assert.Equal(way, string.Join(' ', player.Way));
    }
}

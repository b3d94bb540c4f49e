using Velmora.Engine.Sprites;
using Velmora.TownLife;
using Velmora.World;

namespace Velmora.Tests.World;

public class SeasonTests
{
    [Fact]
    public void A_season_lasts_from_temple_to_temple_and_the_first_one_wears_it()
    {
        using var game = new TestCampaign();
        var woods = new List<string>();
        game.GoOnTo("forest-06", passing: () => woods.Add($"{game.Place} {Woods().Split('/')[0]}"));

        Assert.Equal(
            [
                "forest-00 crown",
                "forest-01 crown",
                "forest-02 crown",
                "Room 1 crown_blossom",
                "forest-03 crown_blossom",
                "forest-04 crown_blossom",
                "Room 4 crown_rain",
                "forest-05 crown_rain",
            ],
            woods
        );

        string Woods() => game.Places.currentLocation!.Object.FindBelow<ScrollingPicture>()!.Picture!.Name;
    }

    /// <summary>The hero comes through Room 4 in the rain, and later in the snow.</summary>
    [Fact]
    public void What_stands_in_a_room_wears_the_season_of_each_visit()
    {
        using var game = new TestCampaign();
        var rain = RootsBefore(stage: 5);
        var snow = RootsBefore(stage: 11);
        Assert.NotEqual(rain, snow);
        Assert.Equal(rain, RootsBefore(stage: 5));

        int RootsBefore(int stage)
        {
            game.WaitUntil(() => !game.Places.IsOnTheWay);
            game.Places.SetOut(world: 0, stage, hard: false);
            game.WaitUntil(() => game.Room is not null && !game.Places.IsOnTheWay);
            game.Wait(0.1);
            return game.Room!.Object.FindAllBelow<Sprite>()
                .Single(sprite => sprite.Picture?.Name.StartsWith("great_roots/") == true)
                .Palette;
        }
    }

    /// <summary>The view glides from one stage to the next, so both must show the same season.</summary>
    [Fact]
    public void It_never_changes_between_two_stages_that_slide_past_each_other()
    {
        foreach (var stages in Campaign.Installed.Stages)
        foreach (var (stage, next) in stages.Zip(stages.Skip(1)))
            if (stage.stageTransition != Stage.StageTransitionInfo.NextLocationIsCheckpoint)
                Assert.Equal(Worlds.Of(stage.Map).SeasonOf(stage.Map), Worlds.Of(next.Map).SeasonOf(next.Map));
    }
}

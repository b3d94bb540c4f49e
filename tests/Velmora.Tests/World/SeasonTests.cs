using Velmora.Engine.Sprites;
using Velmora.World;

namespace Velmora.Tests.World;

public class SeasonTests
{
    [Fact]
    public void A_season_lasts_from_temple_to_temple_and_the_first_one_wears_it()
    {
        using var game = new TestCampaign();
        var woods = new List<string>();
        for (; game.Place != "forest-06"; game.GoOn())
            woods.Add($"{game.Place} {Woods().Split('/')[0]}");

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

    /// <summary>From stage to stage the picture glides: both have to match.</summary>
    [Fact]
    public void It_never_changes_between_two_stages_that_slide_past_each_other()
    {
        foreach (var stages in Campaign.Installed.Stages)
        foreach (var (stage, next) in stages.Zip(stages.Skip(1)))
            if (stage.stageTransition != Stage.StageTransitionInfo.NextLocationIsCheckpoint)
                Assert.Equal(Worlds.Of(stage.Map).SeasonOf(stage.Map), Worlds.Of(next.Map).SeasonOf(next.Map));
    }
}

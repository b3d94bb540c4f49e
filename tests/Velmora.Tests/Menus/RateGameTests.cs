using Velmora.Engine.Interface;
using Velmora.Menus;
using Velmora.Tests.World;
using Velmora.UI;

namespace Velmora.Tests.Menus;

public sealed class RateGameTests
{
    /// <summary>
    /// If two answers are pressed almost together, only the first one counts. What the player did is logged once.
    /// </summary>
    [Theory]
    [InlineData("LikeGame", "DislikeGame", "RateGame", "Enjoying-Rate", true)]
    [InlineData("DislikeGame", "LikeGame", "WriteToUs", "NotEnjoying-Feedback", true)]
    [InlineData("LikeGame", "LikeGame", null, "Enjoying", false)]
    [InlineData(null, null, null, "", false)]
    public void The_room_before_the_fifth_stage_asks(
        string? first,
        string? second,
        string? follow,
        string behavior,
        bool isAnswered
    )
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-04");
        game.Save.AlreadyRateGame = false;
        game.GoOn();
        game.WaitUntil(() => ScreenManager.Instance.IsScreenOpen<ScreenRateGame>());
        game.Wait(0.5);

        foreach (var button in (string?[])[first, second])
            Click(button);
        game.Wait(0.5);
        Click(follow);
        game.Wait(0.5);
        ScreenPopup.Instance.ButtonOk();
        game.Wait(0.5);
        ScreenRateGame.Instance.ButtonClose();
        game.Wait(0.5);

        Assert.EndsWith($"\tbehavior={behavior}", Assert.Single(game.Log, IsAnswer));
        Assert.Equal(isAnswered, game.Save.AlreadyRateGame);

        static bool IsAnswer(string line) => line.Contains("\tengine\tscreen_rate_game\t");

        static void Click(string? name)
        {
            if (name is not null)
                ((Widget)ScreenRateGame.Instance.Object).Find<Button>(name)!.Click();
        }
    }

    /// <summary>In the town even closing the question is an answer.</summary>
    [Fact]
    public void Whoever_has_answered_is_not_asked_again()
    {
        using var game = new TestCampaign(stage: "town");
        game.Save.AlreadyRateGame = false;
        game.WaitUntil(() => !game.Places.IsOnTheWay);
        ScreenManager.Instance.Open<ScreenRateGame>();
        game.Wait(1);
        ScreenRateGame.Instance.ButtonClose();
        Assert.True(game.Save.AlreadyRateGame);

        using var road = new TestCampaign();
        road.GoOnTo("forest-04");
        road.GoOn();
        road.Wait(15);
        Assert.False(ScreenRateGame.Instance.IsShown);
    }
}

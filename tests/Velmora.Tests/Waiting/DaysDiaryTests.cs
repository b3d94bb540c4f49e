using Velmora.Engine;
using Velmora.Tools.Strolls;

namespace Velmora.Tests.Waiting;

/// <summary>
/// Somebody takes every day what there is to take, and stays away for two days in between. What he finds must stay as
/// it is stored in the folder Diaries.
/// </summary>
public sealed class DaysDiaryTests
{
    const int LastDay = 10;
    const int LongAway = 4;

    [Fact]
    public void Days_bring_what_their_diary_says()
    {
        using var game = new NotedGame { SeesHud = true };
        for (var day = 1; day <= LastDay; day++)
        {
            foreach (
                var deed in (string[])
                    [
                        "ScreenDailyReward TakeIt? wait:2",
                        "ScreenTimedChest chest PrizeStage? wait:4",
                        "ScreenDailyQuest wait:1",
                        "ScreenShop wait:1",
                        "ScreenHealthBoost wait:1",
                    ]
            )
            {
                game.Note($"Day {day}, {deed.Split(' ')[0]}", () => new Stroller(game.He).Follow(deed));
                game.Note("  home", () => game.He.GoHome());
            }
            game.Note("Half an hour later", () => LookAway(TimeSpan.FromMinutes(30)));
            game.Note("The next day", () => LookAway(TimeSpan.FromDays(day == LongAway ? 3 : 1)));
        }
        StoredDiary.ShouldBe("days", game.ToString());

        // Only whoever looks elsewhere is told by the desktop what is ready.
        void LookAway(TimeSpan span)
        {
            Game.Current.Outside.Screen.SetFocus(false);
            game.Sit(span);
            Game.Current.Outside.Screen.SetFocus(true);
        }
    }
}

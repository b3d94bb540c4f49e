using Velmora.Engine;
using Velmora.Engine.Time;
using Velmora.Tools.Strolls;

namespace Velmora.Tests.World;

/// <summary>
/// Tests every way out of the town and home again, twice. What each costs and brings, and what its screens say, must
/// stay as it is stored in the folder Diaries.
/// </summary>
public sealed class RoundTripTests
{
    public static TheoryData<string> Names => [.. Strolls.All.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void Whoever_comes_home_is_as_free_as_before_and_can_go_again(string stroll)
    {
        var looks = new Looks();
        var seconds = new SortedDictionary<string, int>(StringComparer.Ordinal);
        using var evening = new Evening { Watched = Watch };
        Assert.Equal("", evening.Play(stroll));
        var first = evening.Diary;
        Assert.Equal("", evening.Play(stroll));
        var heard = string.Join(", ", seconds.Select(static loop => $"{loop.Key} {loop.Value} s"));
        StoredDiary.ShouldBe(
            stroll,
            $"{first}\nAgain:\n{evening.Diary}\nAll that was seen: {looks.Sum}\nHeard without a pause: {heard}\n"
        );

        void Watch(Game game)
        {
            if (game.Time.Steps % GameTime.StepsPerSecond != 0)
                return;
            looks.LookAtWorld(game);
            foreach (var loop in Traces.LoopsIn(game))
                seconds[loop] = seconds.GetValueOrDefault(loop) + 1;
        }
    }
}

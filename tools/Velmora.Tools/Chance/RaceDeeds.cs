using Velmora.Engine;
using Velmora.Online;
using Velmora.Races;
using Velmora.Tools.Maps.Players;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tools.Chance;

/// <summary>
/// Runs the weekly races and takes their prizes, and checks in the end that the server has the player's best time.
/// </summary>
sealed class RaceDeeds(OnlinePlayer player, GameRandom chance)
{
    /// <summary>The player's times in each week, in milliseconds.</summary>
    readonly Dictionary<RaceWeek, List<int>> timesByWeek = [];

    /// <summary>The coins that each week's race has earned.</summary>
    readonly Dictionary<RaceWeek, int> prizesByWeek = [];

    bool isAtHare;

    static LocationManager Places => LocationManager.Instance;
    static ScreenManager Screens => ScreenManager.Instance;
    static TimeAttackManager Races => TimeAttackManager.Instance;

    /// <summary>The coins that all races have earned.</summary>
    public int Coins => prizesByWeek.Values.Sum();

    /// <summary>Whether the player looks at this screen on purpose, so that it must stay open.</summary>
    public bool IsBusyWith(ScreenBaseModel screen) =>
        isAtHare && screen is ScreenEnterTimeAttack or ScreenRankingTimeAttack;

    /// <summary>Goes to the hare, who has the prizes and opens the race.</summary>
    public void MeetHare()
    {
        if (Places.currentLocation is not Town || Screens.OpenScreens.Count > 1)
            return;
        player.Tell("goes to the hare");
        isAtHare = true;
        ServerTime.Instance.GetServerTimeAndCallMethod(Races.GetTimeAttackInfo);
        player.Wait(chance.Between(2, 20));
        if (Screens.IsScreenOpen<ScreenEnterTimeAttack>())
        {
            TakePrize();
            Enter();
        }
        isAtHare = false;
    }

    void TakePrize()
    {
        if (Races.timeAttackResult is null)
            return;
        if (Races.Prize is { } prize)
            prizesByWeek[timesByWeek.Keys.Where(week => week != Races.Week).MaxBy(static week => week.Start)] =
                prize.qtyCoins;
        for (var presses = 0; Races.timeAttackResult is not null && presses < 5; presses++)
        {
            player.Tell("takes his prize");
            ScreenEnterTimeAttack.Instance.Confirm();
            player.Wait(chance.Between(1, 9));
        }
    }

    void Enter()
    {
        if (Screens.IsScreenOpen<ScreenEnterTimeAttack>())
            ScreenEnterTimeAttack.Instance.ButtonPlayTimeAttack();
        player.Wait(5);
        if (Places is not { currentLocation: TimeAttackStage, IsOnTheWay: false })
            return;
        RunRace();
        // The player may race again before the server has received his first time.
        if (chance.Percent(40))
        {
            player.WaitUntil(static () => Screens.IsScreenOpen<ScreenRankingTimeAttack>() && !Screens.Animating);
            Screens.PressConfirm();
            player.WaitUntil(static () => Races.currentTime == TimeSpan.Zero && !Places.IsOnTheWay);
            player.Wait(2);
            RunRace();
        }
        isAtHare = false;
        player.WaitUntil(static () => Places is { currentLocation: Town, IsOnTheWay: false });
    }

    /// <summary>Runs the race with the keys that a rival has pressed.</summary>
    void RunRace()
    {
        player.Tell("races");
        var (milliseconds, run) = RaceCourse
            .Of(Races.currentTimeAttack)
            .Fresh(slowness: chance.Between(1, RivalRuns.Count));
        RunByKeys.Play(run, player.Step);
        player.Tell($"has run {milliseconds} ms");
        if (!timesByWeek.TryGetValue(Races.Week, out var weekTimes))
            timesByWeek[Races.Week] = weekTimes = [];
        weekTimes.Add(milliseconds);
    }

    /// <summary>What the server has got wrong or missed; null if all is well.</summary>
    public string? FindFault(int me)
    {
        if (!timesByWeek.TryGetValue(Races.Week, out var weekTimes))
            return null;
        var group = player.Ask(new GetTimeAttackScores { userId = me }).Answer.rows;
        var time = group.Find(racer => racer.number == me)?.milliseconds;
        // If the server has refused one of the runs, it may have the time of another run, or none.
        var isRight = player.HasLostRace ? time is not { } other || weekTimes.Contains(other) : time == weekTimes.Min();
        return isRight ? null : $"He has run {string.Join(", ", weekTimes)} ms, and the server says {time}.";
    }
}

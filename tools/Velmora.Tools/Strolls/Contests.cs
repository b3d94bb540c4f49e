using Velmora.Minigames;
using Velmora.Online;
using Velmora.Races;
using Velmora.Tools.Maps.Players;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tools.Strolls;

/// <summary>How the player runs a race and fights a duel.</summary>
static class Contests
{
    /// <summary>How slow the simulated player is whose keys run the race; 0 is the quickest.</summary>
    const int RacerSlowness = 3;
    const int LongestDuelSeconds = 120;

    static LocationManager Places => LocationManager.Instance;
    static ScreenManager Screens => ScreenManager.Instance;

    /// <summary>
    /// Runs the race with a simulated player's keys, which must take the same time whatever the player has done before.
    /// </summary>
    public static void Run(this Stroller stroller)
    {
        stroller.Until(
            static () => Places.currentLocation is TimeAttackStage && Visitor.IsFree && Visitor.IsQuiet,
            "the start"
        );
        var race = TimeAttackManager.Instance;
        var (milliseconds, run) = RaceCourse
            .Of(race.currentTimeAttack)
            .Fresh(RacerSlowness, AccountManager.Instance.UserId);
        RunByKeys.Play(run, stroller.Visitor.Step);
        if ((int)race.currentTime.TotalMilliseconds != milliseconds)
            throw new InvalidOperationException(
                $"The same keys took {race.currentTime.TotalMilliseconds} ms instead of {milliseconds}."
            );
    }

    /// <summary>Plays a duel until it is over.</summary>
    public static void Fight(this Stroller stroller, bool strikes)
    {
        stroller.Until(static () => Places.currentLocation is Minigame1 { updateTime: true }, "the first lantern");
        stroller.Until(
            () => strikes ? Visitor.StrikeLanterns() : Screens.currentScreen is not ScreenMinigamePlaying,
            "the end of a duel",
            LongestDuelSeconds
        );
    }
}

using Velmora.Lessons;
using Velmora.Presents;
using Velmora.Progression;
using Velmora.UI;

namespace Velmora.Menus;

/// <summary>
/// Opens screens that come by themselves: the first lesson, the offer to revive the hero, a new level, and the question
/// whether the player likes the game.
/// </summary>
public sealed class Questions : Manager<Questions>
{
    /// <summary>The levels that the player has reached, but not yet been told of.</summary>
    readonly Queue<int> untoldLevels = new();

    protected override void OnCreated()
    {
        GameManager.Instance.ReviveOffered += OfferRevival;
        LocationManager.Instance.Rested += AskOpinion;
        LevelingSystem.Instance.Risen += OnRisen;
        LocationManager.Instance.FirstSteps += ScreenManager.Instance.Open<ScreenFirstTutorial>;
    }

    /// <summary>
    /// Notes a new level. The first one that the player hasn't been told of begins the wait for a temple.
    /// </summary>
    void OnRisen(int level)
    {
        untoldLevels.Enqueue(level);
        if (untoldLevels.Count == 1)
            StartRoutine(Celebrate());
    }

    /// <summary>
    /// Shows the new level when the hero comes into the next temple, because a player whose stage is won is already on
    /// his way. Levels that come meanwhile are shown one after the other.
    /// </summary>
    IEnumerator<Wait> Celebrate()
    {
        while (untoldLevels.Count > 0)
        {
            yield return Rests.Instance.Arrival;
            var level = untoldLevels.Dequeue();
            LevelingSystem.Instance.Announce(level);
            ScreenLevelUp.Instance.Set(level);
            ScreenManager.Instance.Open<ScreenLevelUp>();
        }
    }

    static void OfferRevival(bool isPressing)
    {
        if (isPressing)
            ScreenRevive.Instance.Set();
        ScreenManager.Instance.Open<ScreenRevive>();
    }

    static void AskOpinion(Checkpoint room, Stage? from)
    {
        if (from?.map.Has(MapExtras.OpinionBehind) == true && !SaveManager.Instance.AlreadyRateGame)
            room.StartRoutine(Ask());

        // Only an idle player is asked; otherwise the question comes another time.
        static IEnumerator<Wait> Ask()
        {
            yield return Rests.Instance.Idle;
            ScreenManager.Instance.Open<ScreenRateGame>();
        }
    }
}

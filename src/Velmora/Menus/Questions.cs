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
    protected override void OnCreated()
    {
        GameManager.Instance.ReviveOffered += OfferRevival;
        LocationManager.Instance.Rested += AskOpinion;
        LevelingSystem.Instance.Risen += level => StartRoutine(Celebrate(level));
        LocationManager.Instance.FirstSteps += ScreenManager.Instance.Open<ScreenFirstTutorial>;
    }

    /// <summary>
    /// Shows the new level as soon as its ring is full. If the player is already on his way, it waits for the hero's next
    /// rest.
    /// </summary>
    static IEnumerator<Wait> Celebrate(int level)
    {
        if (!Rests.Instance.Take())
            yield return Rests.Instance.Next;
        LevelingSystem.Instance.Announce(level);
        ScreenLevelUp.Instance.Set(level);
        ScreenManager.Instance.Open<ScreenLevelUp>();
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

using Velmora.Lessons;
using Velmora.Presents;
using Velmora.Progression;
using Velmora.UI;

namespace Velmora.Menus;

/// <summary>Opens what comes by itself on his way: his first lesson, whether he rises where he fell, how he likes the game.</summary>
public sealed class Questions : Manager<Questions>
{
    protected override void OnCreated()
    {
        GameManager.Instance.ReviveOffered += OfferRevival;
        LocationManager.Instance.Rested += AskOpinion;
        LevelingSystem.Instance.Risen += level => StartRoutine(Celebrate(level));
        LocationManager.Instance.FirstSteps += ScreenManager.Instance.Open<ScreenFirstTutorial>;
    }

    /// <summary>He may have run on: it waits for him.</summary>
    static IEnumerator<Wait> Celebrate(int level)
    {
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

        // Who has something to do is asked another time.
        static IEnumerator<Wait> Ask()
        {
            yield return Rests.Instance.Idle;
            ScreenManager.Instance.Open<ScreenRateGame>();
        }
    }
}

using Velmora.House;
using Velmora.Services;
using Velmora.TownLife;

namespace Velmora.World.Moves;

/// <summary>
/// Home, from anywhere: everything turns white, and he stands on the portal, or below the house that he has left. The place
/// that he leaves ends here.
/// </summary>
sealed class TownMove(LocationManager places, bool toPortal, bool arriveOnEntrance, float delayFade, bool dontFadeIn)
{
    const float WorldsSeconds = 0.5f;
    const int UsualGems = 99;
    const int UsualCoins = 999;

    readonly Player hero = GameManager.Instance.player;
    readonly Location? left = places.currentLocation;
    readonly bool isFirstVisit = TutorialManager.Instance.AwaitsHim;

    /// <summary>He has come for the choice of worlds, and waits for it.</summary>
    public bool OpensWorlds { get; init; }

    public IEnumerator<Wait> Run()
    {
        using (var journey = new Journey())
        {
            Leave();
            yield return Wait.Seconds(1);

            Arrive();
            yield return Wait.Seconds(0.2f);

            if (isFirstVisit)
                BeginLesson();
            if (toPortal)
                hero.ArrivePortalAnimation();
            ScreenFade.Instance.FadeOutScreen(0.2f);
            yield return Wait.Seconds(0.5f);
            if (OpensWorlds)
                yield return Wait.Seconds(WorldsSeconds);
            // Before anybody can steer him.
            if (isFirstVisit)
                TutorialManager.Instance.WelcomeToTown();
        }
        if (isFirstVisit)
            yield break;
        if (!arriveOnEntrance)
            places.TellArrived();
        if (OpensWorlds)
            ScreenManager.Instance.ShowUpon(ScreenWorldSelection.Instance, delay: 0.25f);
        else
            Welcome.Greet((Town)places.currentLocation!, left);
    }

    /// <summary>
    /// From now on he has been here, and is expected until the lesson is over. Who brings more than he can have found is no
    /// usual player: he is neither counted nor asked.
    /// </summary>
    void BeginLesson()
    {
        var save = SaveManager.Instance;
        using (save.Together())
        {
            if (!save.VisitedTown && (save.Gems > UsualGems || save.Coins > UsualCoins))
                AnalyticsManager.BlockAnalytics();
            (save.VisitedTown, save.StartedTownTutorialAndHaventCompleted) = (true, true);
        }
        ScreenIngame.Instance.SetVisible(false);
    }

    void Leave()
    {
        if (!dontFadeIn)
            ScreenFade.Instance.FadeInScreenToWhite(0.5f, delayFade);
        if (left is not (null or Town))
            places.Music.FadeAway();
        left?.BidFarewell();
    }

    void Arrive()
    {
        SpecialEventsManager.Instance.EndWhatIsOver();
        if (left is not Town && !isFirstVisit)
            places.Music.GoHome(fromStore: false);

        var town = places.EnterTown();
        if (toPortal || places.Home.lastPositionInTown is not { } cell)
            GameManager.Instance.MovePlayerToPortal();
        else
            GameManager.Instance.MovePlayerTo(cell, Direction.Down);
        if (left is Store or PlayerHouseRoom)
            places.Game.Mixer.Play("misc_door_building_close", at: hero.Object.Position + Vector2.UnitY, delay: 0.2f);
        places.directionFacingLastLoadedStage = hero.lastDirection;
        places.ShowToCamera(town);
        town.LookAtHero();
    }
}

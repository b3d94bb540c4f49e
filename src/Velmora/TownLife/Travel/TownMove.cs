using Velmora.House;
using Velmora.Journal;
using Velmora.UI;
using Velmora.World.Moves;

namespace Velmora.TownLife;

/// <summary>
/// Brings the hero to the town from any other place, which ends by that. He arrives on the portal, or below the house
/// that he has left.
/// </summary>
sealed class TownMove(bool toPortal, bool arriveOnEntrance, float delayFade, bool dontFadeIn) : Cut
{
    /// <summary>Seconds in which the player sees where the hero has arrived.</summary>
    const float LookSeconds = 0.5f;

    /// <summary>Further seconds before the choice of worlds covers the town.</summary>
    const float WorldsSeconds = 0.5f;

    /// <summary>The most money that a player can have found before his first visit.</summary>
    const int UsualGems = 99;

    /// <inheritdoc cref="UsualGems"/>
    const int UsualCoins = 999;

    readonly bool isFirstVisit = TutorialManager.Instance.AwaitsHero;

    /// <summary>Whether the choice of worlds opens on arrival.</summary>
    public bool OpensWorlds { get; init; }

    protected override Tempo Seconds { get; } = new(Delay: delayFade, Reveal: 0.2f);
    protected override bool IsCovered => dontFadeIn;

    protected override void Leave()
    {
        if (Left is not (null or Town))
            Places.Music.FadeAway();
        if (Left is CampaignStage { IsKept: true } won)
            Milestone.Reach(won);
        Left?.BidFarewell();
    }

    protected override Location Arrive()
    {
        SpecialEventsManager.Instance.EndExpiredEvents();
        if (Left is not Town && !isFirstVisit)
            Places.Music.GoHome(fromStore: false);

        var town = Places.EnterTown();
        if (toPortal || Places.Home.lastPositionInTown is not { } cell)
            GameManager.Instance.MovePlayerToPortal();
        else
            GameManager.Instance.MovePlayerTo(cell, Direction.Down);
        if (Left is Store or PlayerHouseRoom)
            Hero.Game.Mixer.Play("misc_door_building_close", at: Hero.Object.Position + Vector2.UnitY, delay: 0.2f);
        Places.directionFacingLastLoadedStage = Hero.lastDirection;
        town.LookAtHero();
        return town;
    }

    protected override void Appear()
    {
        if (isFirstVisit)
            BeginLesson();
        if (toPortal)
            Hero.ArrivePortalAnimation();
    }

    /// <summary>
    /// Notes that the hero has visited the town, and that the lesson isn't finished yet. A player with more money than
    /// he can have found isn't a usual one, so he is left out of statistics.
    /// </summary>
    static void BeginLesson()
    {
        var save = SaveManager.Instance;
        using (save.Together())
        {
            if (!save.VisitedTown && (save.Gems > UsualGems || save.Coins > UsualCoins))
                AnalyticsManager.BlockAnalytics();
            save.VisitedTown = true;
            save.StartedTownTutorialAndHaventCompleted = true;
        }
        ScreenIngame.Instance.SetVisible(false);
    }

    protected override IEnumerator<Wait> LookAround()
    {
        yield return Wait.Seconds(LookSeconds);
        if (OpensWorlds)
            yield return Wait.Seconds(WorldsSeconds);
        // The lesson must begin before the player gets control.
        if (isFirstVisit)
            TutorialManager.Instance.WelcomeToTown();
    }

    protected override void Stay()
    {
        if (isFirstVisit)
            return;
        if (!arriveOnEntrance)
            Places.TellArrived();
        if (OpensWorlds)
            ScreenManager.Instance.ShowUpon(ScreenWorldSelection.Instance, delay: 0.25f);
        else
            Welcome.Greet(Places.town, Left);
    }
}

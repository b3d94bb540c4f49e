using Velmora.House;
using Velmora.UI;
using Velmora.World.Moves;

namespace Velmora.TownLife;

/// <summary>
/// Brings the hero to the town from any other place, which ends by that. He arrives on the portal, or below the house
/// that he has left.
/// </summary>
class TownMove(bool toPortal, bool arriveOnEntrance, float delayFade, bool dontFadeIn, bool opensWorlds) : Cut
{
    /// <summary>Seconds in which the player sees where the hero has arrived.</summary>
    const float LookSeconds = 0.5f;

    /// <summary>Seconds for which the player sees the town longer if the choice of worlds then covers it.</summary>
    const float WorldsSeconds = 0.5f;

    /// <summary>The way to the town. While the first lesson waits there for the hero, it begins on arrival.</summary>
    /// <param name="opensWorlds">Whether the choice of worlds opens on arrival.</param>
    public static TownMove Of(
        bool toPortal,
        bool arriveOnEntrance,
        float delayFade,
        bool dontFadeIn,
        bool opensWorlds = false
    ) =>
        TutorialManager.Instance.AwaitsHero
            ? new FirstTownMove(toPortal, delayFade, dontFadeIn)
            : new TownMove(toPortal, arriveOnEntrance, delayFade, dontFadeIn, opensWorlds);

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
        if (Left is not Town)
            BeginMusic();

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

    protected virtual void BeginMusic() => Places.Music.GoHome(fromStore: false);

    protected override void Appear()
    {
        if (toPortal)
            Hero.ArrivePortalAnimation();
    }

    protected override IEnumerator<Wait> LookAround()
    {
        yield return Wait.Seconds(LookSeconds);
        if (opensWorlds)
            yield return Wait.Seconds(WorldsSeconds);
    }

    protected override void Stay()
    {
        if (!arriveOnEntrance)
            Places.TellArrived();
        if (opensWorlds)
            ScreenManager.Instance.ShowUpon(ScreenWorldSelection.Instance, delay: 0.25f);
        else
            Welcome.Greet(Places.town, Left);
    }
}

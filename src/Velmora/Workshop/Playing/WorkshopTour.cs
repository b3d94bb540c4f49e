using Velmora.House;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World.Moves;

namespace Velmora.Workshop;

/// <summary>
/// A series of stages of other players. Between two of them the player returns to the lists and cards that he had open.
/// When he closes the last of these, the hero stands where he was before.
/// </summary>
sealed class WorkshopTour
{
    readonly WayBack back = new();

    /// <summary>The lists and cards that are closed during play, the lowest first.</summary>
    List<IScreen> lists = [];

    static ScreenManager Screens => ScreenManager.Instance;

    /// <summary>
    /// Whether the tour ends in the town's streets, and not in the house from which the hero set out.
    /// </summary>
    public bool EndsInTown => back.Left is not (Store or PlayerHouseRoom);

    /// <summary>Returns the way to the chosen stage, or back to its beginning.</summary>
    public Way Play() => new Out(this);

    /// <summary>Returns the way from a stage back to the lists.</summary>
    public Way Rest() => new Pause(this);

    /// <summary>Returns the way out of the workshop.</summary>
    public Way Return() => new Home(this);

    sealed class Out : Cut
    {
        const float TicketSeconds = 0.4f;

        /// <summary>Seconds between the appearance of the enemies and the stage's beginning.</summary>
        const float LookSeconds = 0.6f;

        /// <summary>
        /// At the end of a stage the player may have opened its builder's list, which is put on top of the others.
        /// </summary>
        public Out(WorkshopTour tour)
        {
            var open = Screens.ListsAndCards.FindAll(static screen => screen is not IStageEnd);
            tour.lists = [.. tour.lists.Except(open), .. open];
        }

        /// <summary>The delay lets the player see his ticket being spent.</summary>
        protected override Tempo Seconds { get; } = new(Delay: TicketSeconds, Reveal: 0.2f);

        protected override Location Arrive()
        {
            Screens.Hide(Screens.ListsAndCards);
            var play = StagePlay.Instance;
            Left!.StepOut();
            Places.Run = play;
            var stage = Places.EnterRaceStage(WorkshopStage.Template(play.loadedStageData!.Map!));
            Hero.RecoverHP();
            GameManager.Instance.RenewReviveOffer();
            Places.Music.PlayStage(stage.map, (Left as PublishedStage)?.map);
            return stage;
        }

        protected override IEnumerator<Wait> LookAround()
        {
            Places.currentStage!.SpawnEnemies();
            yield return Wait.Seconds(LookSeconds);
        }

        protected override void Stay()
        {
            base.Stay();
            Places.currentStage?.Begin();
        }
    }

    sealed class Pause(WorkshopTour tour) : Cut
    {
        protected override Tempo Seconds { get; } = new(Delay: 0, Away: 0.5f, Reveal: 0.2f);

        protected override void Leave() => Places.Music.FadeAway(Seconds.Cover);

        protected override Location Arrive()
        {
            Screens.Hide(Screens.ListsAndCards);
            var lobby = WorkshopLobby.After(Left!);
            lobby.BeginMusic();
            return lobby;
        }

        protected override void Stay()
        {
            foreach (var screen in tour.lists)
                Screens.ShowUpon(screen);
            tour.lists = [];
        }
    }

    sealed class Home(WorkshopTour tour) : Cut
    {
        protected override Tempo Seconds { get; } = new(Delay: 0);

        protected override void Leave() => Places.Music.FadeAway(Seconds.Cover);

        protected override Location Arrive()
        {
            var place = tour.back.Return();
            place.BeginMusic();
            return place;
        }
    }
}

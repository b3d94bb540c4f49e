using Velmora.House;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World.Moves;

namespace Velmora.Workshop;

/// <summary>
/// From stage to stage that others have built. Between two of them he is back at the lists and cards by which he has found
/// the first; when he closes the last of these, he stands where he stood before.
/// </summary>
sealed class WorkshopTour
{
    readonly WayBack back = new();

    /// <summary>Closed as long as he plays, bottom first.</summary>
    List<IScreen> lists = [];

    static ScreenManager Screens => ScreenManager.Instance;

    /// <summary>Home, as from any other place, unless he was in a house there.</summary>
    public bool EndsInTown => back.Left is not (Store or PlayerHouseRoom);

    /// <summary>To the stage that is loaded, also once more.</summary>
    public Way Play() => new Out(this);

    /// <summary>He has enough of that stage, and looks for another.</summary>
    public Way Rest() => new Pause(this);

    /// <summary>Out of the workshop.</summary>
    public Way Return() => new Home(this);

    sealed class Out : Cut
    {
        const float TicketSeconds = 0.4f;

        /// <summary>At the end of a stage he may have looked its builder up: that list comes upon the others.</summary>
        public Out(WorkshopTour tour)
        {
            var open = Screens.ListsAndCards.FindAll(static screen => screen is not IStageEnd);
            tour.lists = [.. tour.lists.Except(open), .. open];
        }

        /// <summary>He sees his ticket fly off.</summary>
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
            Places.Music.Visit(stage.map, (Left as PublishedStage)?.map);
            return stage;
        }

        protected override IEnumerator<Wait> LookAround()
        {
            Places.currentStage!.SpawnEnemies();
            yield return Wait.Seconds(0.6f);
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

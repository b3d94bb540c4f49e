using Velmora.Characters;
using Velmora.Dungeon;
using Velmora.Presents;
using Velmora.Races;
using Velmora.Shops;
using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>
/// Shows what there is to do, with a card for each thing that leads there. During a season, the first card tells how
/// long it lasts.
/// </summary>
public sealed class ScreenNews : Screen<ScreenNews>
{
    Widget contentSpecialEvent = null!;
    Image imageSpecialEvent = null!;
    Label textSpecialEvent = null!;
    Label textTimeRemaining = null!;
    LongList list = null!;
    Widget raceEnds = null!;

    protected override bool HidesHud => true;

    static LocationManager Places => LocationManager.Instance;
    static Player Hero => GameManager.Instance.player;
    static SpecialEventsManager Seasons => SpecialEventsManager.Instance;
    static TimeAttackManager Race => TimeAttackManager.Instance;

    protected override Widget Build() =>
        new Panel("News", Tone.Violet, close: ButtonClose, width: 312, widest: 440)
        {
            new Well(gap: 8, padding: 6)
            {
                new Image().In(out imageSpecialEvent),
                new Column(gap: 6, along: Align.Center)
                {
                    new Label(style: Lettering.Bold).In(out textSpecialEvent),
                    new Label("EndsIn", Lettering.Note),
                    new Label(style: Lettering.Bold).In(out textTimeRemaining),
                }.Growing(),
            }.In(out contentSpecialEvent),
            new LongList(
                new Grid(columns: 2, gap: 8, padding: 8, leastWidth: 120)
                {
                    Card("news_pictures/worlds", "NewsWorld", () => Go(ExploreNewWorld)),
                    Card(
                        "news_pictures/dungeon",
                        "NewsDungeon",
                        () => Go(GoToDungeon),
                        Clock(SharedCounters.Instance.DungeonDifficultyReset)
                    ),
                    Card(
                        "news_pictures/time_attack",
                        "NewsTimeAttack",
                        () => Go(() => Places.MoveToNpc(Places.town.npcTimeAttack)),
                        Clock(Race.TimeRemaining).In(out raceEnds)
                    ),
                    Card("news_pictures/house", "NewsHouse", () => Go(Places.MoveToHouse)),
                    Card("news_pictures/minigames", "NewsMinigames", () => Go(ExploreMinigames)),
                    Card("news_pictures/quests", "NewsQuests", Open<ScreenDailyQuest>),
                    Card("news_pictures/heroes", "NewsHeroes", Open<ScreenBuyAvatar>, new Promenade()),
                    Card("news_pictures/clothes", "NewsClothes", Open<ScreenClothesShop>),
                    Card("news_pictures/rides", "NewsRides", Open<ScreenBuyMount>),
                    Card("news_pictures/accessories", "NewsAccessories", Open<ScreenAccessoriesShop>),
                }
            )
                .In(out list)
                .Growing(),
        };

    static Pressable Card(
        [ContentName(ContentKind.Picture)] string picture,
        [ContentName(ContentKind.Text)] string words,
        Action go,
        Widget? more = null
    ) =>
        new Pressable(go)
        {
            new Image("panels/button-cream").Fill(),
            new Widget
            {
                new Image("panels/tray").Fill(),
                new Widget { new Image(picture).At(Anchor.Center), more }
                    .Fill(4)
                    .Clipping(),
            }
                .FillTop(new Insets(8, 8, 8, 0))
                .High(72),
            new Label(words, Lettering.Text).FillBottom((6, 6)).High(30),
        }.High(118);

    /// <summary>
    /// Makes the clock on a card's picture, which shows when the race or today's depth ends. It leaves room for whoever
    /// stands on the right.
    /// </summary>
    static Widget Clock(SharedText time) =>
        new Plate(padding: (6, 2)) { new Label(style: Lettering.Clock).Follow(time) }.At(Anchor.Bottom, -14, 2);

    protected override void OnCreated()
    {
        base.OnCreated();
        Race.TimeRemaining.Changed += ShowRace;
    }

    protected override void OnEnabled() => DungeonTicketSystem.Instance.StartCountdown(this);

    public override void Show(float delay)
    {
        SaveManager.Instance.AlreadyShowNews = true;
        contentSpecialEvent.IsActiveItself = Seasons.EventIsRunning();
        if (contentSpecialEvent.IsActiveItself)
        {
            var season = Seasons.currentEvent.eventName;
            imageSpecialEvent.Picture = Game.Pictures[$"news_pictures/{season.ToString().ToLowerInvariant()}"];
            textSpecialEvent.Say($"News{season}");
        }
        list.Scroll.NormalizedPosition = 1;
        ShowRace();
        if (!raceEnds.IsActiveItself)
            Race.GetTimeAttackTimeInfo(ShowRace);
        base.Show(delay);
        if (contentSpecialEvent.IsActiveItself)
            StartRoutine(Countdown());
    }

    void ShowRace() => raceEnds.IsActiveItself = Race is { timeAttackTimeRetrieved: true, IsOver: false };

    /// <summary>Shows the season's remaining time, and hides the card when it is over.</summary>
    IEnumerator<Wait> Countdown()
    {
        while (Seasons.EventIsRunning())
        {
            textTimeRemaining.Text = Seasons.TimeRemaining();
            yield return Wait.RealSeconds(1);
        }
        contentSpecialEvent.IsActiveItself = false;
    }

    // ---- Buttons. Only the first press counts.

    void Go(Action move)
    {
        if (Places.IsOnTheWay)
            return;
        move();
        Screens.Hide(this);
    }

    /// <summary>Opens the choice of worlds at once, if the hero already stands in the town's portal.</summary>
    static void ExploreNewWorld()
    {
        if (Places.currentLocation is Town { townPortal: { } portal } && portal.currentPosIndex == Hero.currentPosIndex)
            portal.Enter();
        else
            Places.MoveToPortal();
    }

    static void GoToDungeon() => Places.MoveToNpc(Places.town.npcDungeon);

    static void ExploreMinigames() => Places.MoveToBuilding(Places.town[BuildingEntrance.Type.Minigames]);

    void Open<T>()
        where T : ScreenBaseModel, new()
    {
        if (Screens.Animating)
            return;
        Screens.Hide(this);
        Screens.Open<T>();
    }

    /// <summary>
    /// The promenade on a card, where heroes walk in place. A narrow card shows only those in the middle.
    /// </summary>
    sealed class Promenade : Widget
    {
        /// <summary>The width that each hero takes up.</summary>
        const float FigureWidth = 34;

        static readonly int[] charactersIds = [4, 9, 13, 11];

        public Promenade()
        {
            this.Fill();
            var middle = (charactersIds.Length - 1) / 2f;
            foreach (var (place, id) in charactersIds.Index())
            {
                var figure = new HeroPreview { LocalScale = new Vector2(0.5f) };
                figure.SetAvatar(PlayerAvatarManager.Instance.GetAvatarById(id));
                Add(figure.At(Anchor.Bottom, (place - middle) * FigureWidth, 8));
            }
        }

        protected override void OnResized()
        {
            foreach (var (place, figure) in Children.Index())
            {
                var placesFromEdge = Math.Min(place, charactersIds.Length - 1 - place);
                figure.IsActiveItself = (charactersIds.Length - 2 * placesFromEdge) * FigureWidth <= Size.X;
            }
        }
    }
}

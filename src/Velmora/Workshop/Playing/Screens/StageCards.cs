using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>A list of stages as cards, with one or more in a row, depending on the width.</summary>
sealed class StageCards : Widget
{
    const float LeastWidth = 186;
    const float CardGap = 4;

    /// <summary>Distance between the rows and the list's edges.</summary>
    const float Rim = 5;

    /// <summary>The room above the first row, into which the badges of its stages rise.</summary>
    const float BadgeRoom = 8;

    /// <summary>
    /// The height of the pale cards of an empty list. They are lower than real ones, so that several are seen.
    /// </summary>
    const float PaleHeight = 62;

    readonly EmptyList emptyList = new(
        new PaleCards(new(LeastWidth, PaleHeight), number => FieldOf(number).High(PaleHeight - 10))
    );
    readonly float wantedHeight;
    readonly bool hasSheet;
    readonly LoadingWheel wheel = new();
    RowList<CardRow>? rows;
    LongList? scrollingRows;
    int cardsInRow;
    float cardHeight;
    StageList? list;
    string whenEmpty = "";

    /// <param name="rowsSeen">The number of rows that are visible, in small windows fewer.</param>
    /// <param name="hasSheet">Whether the list has its own sheet. Otherwise it lies on one with other widgets.</param>
    public StageCards(float rowsSeen, bool hasSheet = true)
    {
        this.hasSheet = hasSheet;
        wantedHeight = rowsSeen * ContainerWorkshopStageInfo.HighHeight;
        Add(emptyList);
        Add(wheel);
    }

    /// <summary>
    /// Called when the player presses the plan of a new stage, which lies in the last row if there is room. Without an
    /// action there is no plan.
    /// </summary>
    public Action? Build { private get; init; }

    /// <summary>Shows a list and follows its changes.</summary>
    /// <param name="empty">The text if the list is empty.</param>
    public void Show(StageList next, [ContentName(ContentKind.Text)] string empty)
    {
        list?.Changed -= Fill;
        list = next;
        list.Changed += Fill;
        whenEmpty = empty;
        Fill();
        if (rows is not null)
            rows.Offset = 0;
    }

    /// <summary>Updates the cards, after the player has played one of the stages.</summary>
    public void Refresh() => Fill();

    /// <summary>The wish is the same for every list, so that the screen doesn't change its size between them.</summary>
    protected override Vector2 AskContents(float widest) => new(widest, wantedHeight);

    protected override void OnResized()
    {
        var fitting = Math.Max(1, (int)((Size.X - 2 * Rim + CardGap) / (LeastWidth + CardGap)));
        if (fitting == cardsInRow)
            return;
        cardsInRow = fitting;
        LayRows();
        Fill();
    }

    /// <summary>Cards are lower in a list of stages that all have no numbers yet.</summary>
    float WantedCardHeight =>
        (
            cardsInRow == 1,
            list is { Stages.Count: > 0 } && !list.Stages.Any(ContainerWorkshopStageInfo.HasNumbers)
        ) switch
        {
            (true, true) => ContainerWorkshopStageInfo.NewFlatHeight,
            (true, false) => ContainerWorkshopStageInfo.FlatHeight,
            (false, true) => ContainerWorkshopStageInfo.NewHeight,
            (false, false) => ContainerWorkshopStageInfo.HighHeight,
        };

    void LayRows()
    {
        cardHeight = WantedCardHeight;
        scrollingRows?.Destroy();
        rows = new RowList<CardRow>(
            cardHeight,
            () => new CardRow(cardsInRow, Build),
            (row, place) => row.Set(list!, place),
            CardGap,
            BadgeRoom
        );
        Add(scrollingRows = new LongList(rows, hasSheet).Fill());
        rows.Fill(Rim);
        scrollingRows.SiblingIndex = 0;
    }

    /// <summary>Makes the picture of an empty field. The worlds take turns.</summary>
    static Widget FieldOf(int number)
    {
        var worlds = WorkshopCatalogue.Written.Themes.Where(theme => !theme.IsTestRoom).ToList();
        return new Widget
        {
            new Image("panels/plate").Fill(),
            new StagePicture(StageText.Begin(worlds[number % worlds.Count])).Fill(2),
        }.Sized(StageView.Side, StageView.Side);
    }

    void Fill()
    {
        if (rows is null || list is null)
            return;
        if (cardHeight != WantedCardHeight)
        {
            // The player goes on where he was in the list.
            var passed = rows.Offset / (cardHeight + CardGap);
            LayRows();
            rows.Offset = passed * (cardHeight + CardGap);
        }
        rows.Count = (list.Stages.Count + cardsInRow - 1) / cardsInRow;
        wheel.IsActiveItself = list.IsLoading;
        emptyList.IsActiveItself = !list.IsLoading && list.Stages.Count == 0;
        emptyList.Say("raccoon_portrait", list.IsLoaded ? whenEmpty : "NoInternetConnection");
    }

    sealed class CardRow : Widget
    {
        readonly List<ContainerWorkshopStageInfo> cards = [];
        readonly Button? plan;

        /// <summary>The card whose place the plan takes.</summary>
        int free;

        public CardRow(int across, Action? build)
        {
            for (var i = 0; i < across; i++)
            {
                cards.Add(new ContainerWorkshopStageInfo(isFlat: across == 1));
                Add(cards[i]);
            }
            if (build is not null)
                Add(plan = Plan(build));
        }

        /// <summary>Makes the pale picture of a stage that isn't built yet.</summary>
        static Button Plan(Action build) =>
            new Button(null, build, Tone.Cream)
            {
                new Widget
                {
                    FieldOf(0).Faded(0.35f),
                    new Widget
                    {
                        new Image("panels/button-meadow").Fill(),
                        new Image("icons/sign-plus").At(Anchor.Center, 0, 2),
                    }
                        .Sized(38, 36)
                        .At(Anchor.Center),
                }.Sized(StageView.Side, StageView.Side),
            }.Named("Plan");

        /// <summary>The cards keep their width, even if the last row isn't full.</summary>
        protected override void Arrange()
        {
            var wide = MathF.Floor((Size.X + CardGap) / cards.Count) - CardGap;
            foreach (var (place, card) in cards.Index())
                Place(card, new Vector2(place * (wide + CardGap), 0), new Vector2(wide, Size.Y));
            if (plan is not null)
                Place(plan, new Vector2(free * (wide + CardGap), 0), new Vector2(wide, Size.Y));
        }

        public void Set(StageList list, int row)
        {
            for (var i = 0; i < cards.Count; i++)
            {
                var place = row * cards.Count + i;
                cards[i].IsActiveItself = place < list.Stages.Count;
                if (cards[i].IsActiveItself)
                    cards[i].Set(list.Stages[place], list);
            }
            free = list.Stages.Count - row * cards.Count;
            plan?.IsActiveItself = free < cards.Count;
        }
    }
}

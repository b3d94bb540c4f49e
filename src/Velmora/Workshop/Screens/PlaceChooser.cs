using Velmora.TownLife;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>
/// The choice of the place for a new stage. The player first chooses between the worlds and the test room; then he
/// turns from world to world, while the stage slides by.
/// </summary>
sealed class PlaceChooser : Widget
{
    const float BottomMargin = 12;

    /// <summary>The test room, and behind it the place of each world.</summary>
    static readonly IReadOnlyList<WorkshopTheme> themes = WorkshopCatalogue.Written.Themes;

    static readonly WorkshopTheme testRoom = themes[0];
    static readonly IReadOnlyList<WorkshopTheme> worlds = [.. themes.Skip(1)];

    readonly Action start;
    readonly Image badge = new();
    readonly Label name = new(style: Lettering.Bold.Large());
    readonly Label locked = new(style: Lettering.Note);
    readonly Button confirm;
    readonly SignButton before;
    readonly SignButton after;

    /// <summary>What closing the open panel does: the worlds lead back to the first choice, and that leads out.</summary>
    public Action GoBack { get; private set; }

    /// <param name="window">The free area above the panel, where the stage is seen.</param>
    /// <param name="start">Called when the player has chosen.</param>
    /// <param name="again">Called when the player wants none of the worlds: he shall choose once more.</param>
    /// <param name="leave">Called when the player wants none of the places.</param>
    public PlaceChooser(Widget window, Action start, Action again, Action leave)
    {
        this.start = start;
        GoBack = leave;
        confirm = new MainButton("BuildHere", start);
        before = new SignButton("left", () => ButtonChangePlace(-1));
        after = new SignButton("right", () => ButtonChangePlace(1));
        var dark = new Backdrop().Fill();
        Panel? choice = null;
        Add(dark);
        Add(
            choice = new Panel("WhereToBuild", Tone.Meadow, close: leave, width: 296, widest: 580)
            {
                new Halves
                {
                    new PlaceCard("BuildInWorld", new WorldPictures(), ButtonGoToWorldSelection),
                    new PlaceCard(
                        "TestRoom",
                        new TestRoomPicture(),
                        ButtonTestRoom,
                        isLocked: !WorkshopManager.IsWorkshopWorldUnlocked(testRoom)
                    ),
                },
            }.At(Anchor.Center)
        );

        void ButtonGoToWorldSelection()
        {
            dark.Destroy();
            choice!.Destroy();
            GoBack = again;
            Add(
                new Column(padding: new(0, 0, 0, BottomMargin))
                {
                    new Widget { window }.Growing(),
                    new Panel("WhereToBuild", Tone.Meadow, close: again, width: 296)
                    {
                        new Row(gap: 8)
                        {
                            before,
                            new Column(gap: 2)
                            {
                                new Row(gap: 8, along: Align.Center) { badge, name },
                                locked,
                            }.Growing(),
                            after,
                        },
                        confirm,
                    },
                }.Fill()
            );
            ButtonChangePlace(0);
            Manager.Lookout.Fit();
            if (Game.Input.IsByKeys)
                Game.Canvas.Focus.Show(confirm);
        }

        void ButtonTestRoom()
        {
            if (!WorkshopManager.IsWorkshopWorldUnlocked(testRoom))
            {
                WorkshopManager.TellLock(choice!, WorkshopManager.BadgeOf(testRoom));
                return;
            }
            Manager.ChangeTheme(testRoom);
            start();
        }
    }

    static WorkshopManager Manager => WorkshopManager.Instance;

    /// <summary>Goes to the next or previous world. The test room isn't among them.</summary>
    void ButtonChangePlace(int step)
    {
        var theme = worlds[Math.Clamp(Manager.currentTheme.WorldId + step, 0, worlds.Count - 1)];
        if (step != 0)
            Manager.ChangeTheme(theme);
        name.Say($"WorldName{theme.WorldId}");
        before.IsEnabled = theme != worlds[0];
        after.IsEnabled = theme != worlds[^1];
        var bolt = Bolt.OfBadge(WorkshopManager.BadgeOf(theme));
        badge.Picture = Game.Pictures[
            bolt is null ? $"small_badges/{theme.Name.ToLowerInvariant()}" : "small_badges/locked"
        ];
        confirm.IsEnabled = bolt is null;
        locked.IsActiveItself = bolt is not null;
        if (bolt is not null)
            locked.Say(bolt.Words, bolt.Values);
    }
}

/// <summary>A card with the picture of a place and its name.</summary>
sealed class PlaceCard : Pressable
{
    const float LockedAlpha = 0.75f;

    /// <param name="isLocked">Whether the place is still closed. A press then tells what it needs.</param>
    public PlaceCard(string name, Image picture, Action choose, bool isLocked = false)
        : base(choose)
    {
        this.High(168);
        Add(new Image("panels/slot").Fill());
        Add(
            new Column(gap: 4, padding: 7)
            {
                new Widget { picture }
                    .High(132)
                    .Clipping(),
                new Label(name, Lettering.Bold),
            }.Fill()
        );
        if (!isLocked)
            return;
        picture.Alpha = LockedAlpha;
        Add(new Image("icons/lock").At(Anchor.TopRight, 3, 4));
    }
}

/// <summary>A picture that shows all worlds in turn.</summary>
sealed class WorldPictures : Image
{
    const float TurnSeconds = 0.15f;

    static readonly string[] pictures =
    [
        .. Worlds.All.Select(world => $"world_pictures/{world.Name.ToLowerInvariant()}"),
    ];

    public WorldPictures()
        : base(pictures[0]) => Add(new Leafing(this));

    sealed class Leafing(Image image) : Component
    {
        protected override void Start() => StartRoutine(Leaf());

        IEnumerator<Wait> Leaf()
        {
            for (var next = 1; ; next = (next + 1) % pictures.Length)
            {
                yield return Wait.RealSeconds(2);
                image.ScaleTo(Vector2.UnitY, TurnSeconds).InRealTime();
                yield return Wait.RealSeconds(TurnSeconds);
                image.Picture = Game.Pictures[pictures[next]];
                image.ScaleTo(1, TurnSeconds).InRealTime();
            }
        }
    }
}

/// <summary>A picture of the test room, with a glitch now and then.</summary>
sealed class TestRoomPicture : Image
{
    public TestRoomPicture()
        : base("test_room/rest")
    {
        Add(new Animator("test_room") { IsInRealTime = true });
        Add(new Glitches());
    }

    sealed class Glitches : Component
    {
        protected override void Start() => StartRoutine(Live());

        IEnumerator<Wait> Live()
        {
            while (true)
            {
                yield return Wait.RealSeconds(Game.Whims.Between(4f, 8f));
                Get<Animator>()!.Trigger("Glitch");
            }
        }
    }
}

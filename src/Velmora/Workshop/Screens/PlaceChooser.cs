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

    readonly Widget window;
    readonly Action start;
    readonly Action again;
    readonly Panel kinds;
    readonly Image badge = new();
    readonly Label name = new(style: Lettering.Bold.Large());
    readonly Label locked = new(style: Lettering.Note);
    readonly Button confirm;
    readonly SignButton before;
    readonly SignButton after;

    /// <param name="window">The free area above the panel, where the stage is seen.</param>
    /// <param name="start">Called when the player has chosen.</param>
    /// <param name="again">Called when the player wants none of the worlds: he shall choose once more.</param>
    /// <param name="leave">Called when the player wants none of the places.</param>
    public PlaceChooser(Widget window, Action start, Action again, Action leave)
    {
        this.window = window;
        this.start = start;
        this.again = again;
        GoBack = leave;
        confirm = new MainButton("BuildHere", start);
        before = new SignButton("left", () => ButtonChangePlace(-1));
        after = new SignButton("right", () => ButtonChangePlace(1));
        kinds = new Panel("WhereToBuild", Tone.Meadow, close: leave, width: 296, widest: 580)
        {
            new Halves
            {
                new PlaceCard("BuildInWorld", new WorldPictures(), ButtonGoToWorldSelection),
                new PlaceCard("TestRoom", new TestRoomPicture(), ButtonTestRoom, IsTestRoomLocked),
            },
        };
        Add(new Backdrop().Fill());
        Add(kinds.At(Anchor.Center));
    }

    /// <summary>
    /// Closes the open panel. From the worlds the player comes back to the first choice, and from there to the beaver's
    /// lists.
    /// </summary>
    public Action GoBack { get; private set; }

    static bool IsTestRoomLocked => !WorkshopManager.IsWorkshopWorldUnlocked(testRoom);

    static WorkshopManager Manager => WorkshopManager.Instance;

    void ButtonTestRoom()
    {
        if (IsTestRoomLocked)
        {
            WorkshopManager.TellLock(kinds, WorkshopManager.BadgeOf(testRoom));
            return;
        }
        Manager.ChangeTheme(testRoom);
        start();
    }

    /// <summary>Replaces the first choice by a panel for the worlds. It lies low, so that the stage is seen.</summary>
    void ButtonGoToWorldSelection()
    {
        DestroyChildren();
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

    /// <summary>Goes to the next or previous world. The test room isn't among them.</summary>
    void ButtonChangePlace(int step)
    {
        var theme = worlds[Math.Clamp(Manager.currentTheme.WorldId + step, 0, worlds.Count - 1)];
        if (step != 0)
            Manager.ChangeTheme(theme);
        name.Say(theme.TextKey);
        before.IsEnabled = theme != worlds[0];
        after.IsEnabled = theme != worlds[^1];
        var bolt = Bolt.OfBadge(WorkshopManager.BadgeOf(theme));
        badge.Picture = Game.Pictures[bolt is null ? theme.SmallBadge : "small_badges/locked"];
        confirm.IsEnabled = bolt is null;
        locked.IsActiveItself = bolt is not null;
        if (bolt is not null)
            locked.Say(bolt.Words, bolt.Values);
    }
}

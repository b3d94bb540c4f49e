using Velmora.Shops;
using Velmora.UI;

namespace Velmora.Dungeon;

/// <summary>
/// The screen after a run that ended before the last room. It shows how far the hero has got, and how his rooms count
/// for the next unlock.
/// </summary>
public sealed class ScreenDungeonEnd : Screen<ScreenDungeonEnd>
{
    RoomPath path = null!;
    Label textRoom = null!;
    Label textPrizes = null!;
    Label textRooms = null!;
    PrizeRow prizes = null!;

    protected override bool HidesHud => true;
    protected override bool ComesUnasked => true;

    static DungeonManager Dungeon => DungeonManager.Instance;

    protected override Widget Build()
    {
        var info = new ContainerDungeonContentInfo();
        return new Panel("RunOver", Tone.Berry, width: 312, widest: 440)
        {
            new Plate(gap: 6, padding: new(10, 10, 10, 4))
            {
                new Row(gap: 2, across: Align.End)
                {
                    new Label(style: Lettering.Plate.Large()).In(out textRoom),
                    new Label(style: Lettering.Clock) { Text = $"/{Descent.NumberOfStages}" },
                },
                new RoomPath().Growing().In(out path),
            },
            new Row(gap: 8)
            {
                new Label(style: Lettering.Heading.FromStart()).In(out textPrizes).Growing(),
                new Label(style: Lettering.Bold).In(out textRooms),
            }.Read(),
            new PrizeRow(info).In(out prizes),
            new MainButton("PlayAgain", ButtonRestart) { WantsCalm = true },
            new Row(gap: 8)
            {
                new TownButton(ButtonMenu, "Town").Growing(),
                new Button("Accessories", ButtonAccessoriesStore, Tone.Plum, "icons/ring").Growing(),
            },
            info.Floating(),
        };
    }

    protected override void OnEnabled() => DungeonTicketSystem.Instance.StartCountdown(this);

    public override void Show(float delay)
    {
        textRoom.Number = Dungeon.Descent.Room;
        if (Dungeon.Progress.UnlockedAllContent)
            textPrizes.Say("DungeonPrizes", DungeonContent.All.Count, DungeonContent.All.Count);
        else
            textPrizes.Say("NextPrize");
        textRooms.IsActiveItself = Dungeon.Descent.CurrentRoom > 0;
        textRooms.Say("RoomsOfRun", Dungeon.Descent.CurrentRoom);
        prizes.Show(Dungeon.qtyRoomsClearedWhenStartedRun);
        base.Show(delay);
        Game.Canvas.ArrangeNow();
        path.Show(Dungeon.Descent.Room);
        prizes.Center();
    }

    protected override void EndShow() => prizes.GrowBar();

    /// <summary>The player must choose a button.</summary>
    public override void Back() { }

    public void ButtonRestart()
    {
        if (Screens.Animating)
            return;
        Screens.Hide(this);
        ScreenDungeonDepth.Instance.Play(() => Leave(Dungeon.Begin));
    }

    public void ButtonMenu()
    {
        if (Screens.Animating)
            return;
        Screens.Hide(this);
        Leave(() => LocationManager.Instance.MoveToTown());
    }

    public void ButtonAccessoriesStore()
    {
        if (!Screens.Animating)
            Screens.Open<ScreenAccessoriesShop>();
    }

    /// <summary>Revives the hero unseen, and then starts the way.</summary>
    static void Leave(Action move)
    {
        var hero = GameManager.Instance.player;
        hero.Reset();
        hero.Object.IsActiveItself = false;
        move();
    }
}

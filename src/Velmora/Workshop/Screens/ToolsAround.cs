using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>
/// The tools in a tall window, above and below the stage. They show either pieces or brushes, or the panel of the
/// selected piece in their place.
/// </summary>
sealed class ToolsAround : Toolbox
{
    readonly Widget pieces;
    readonly Widget brushes;
    readonly Image piecesChosen = Chosen();
    readonly Image brushesChosen = Chosen();

    public ToolsAround(Widget window, Action exit, Action save, Action test)
        : base(isBeside: false, test)
    {
        var theme = Manager.currentTheme;
        ToPieces.Add(piecesChosen);
        Shelf = new Column
        {
            new Palette(theme, isBeside: false).In(out pieces),
            new BrushRow(theme).In(out brushes),
            new Tray
            {
                new SignButton("back", exit).Sized(44, 44),
                ToPieces,
                new Button(null, TakeBrush, Tone.Plum, BrushRow.IconOf(theme, WorkshopObject.Type.FloorInteractable))
                {
                    brushesChosen,
                },
                Test.Growing(),
                new Button(null, save, Tone.Plum, "workshop_icons/save"),
            },
        };
        Add(
            new Column
            {
                new Tray { Sizes.Growing() },
                new Widget { window }.Growing(),
                Drawer,
                Shelf,
            }.Fill()
        );
        Bench.BrushChanged += ShowShelf;
        ShowShelf();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Bench.BrushChanged -= ShowShelf;
    }

    static Image Chosen() => new Image("panels/chosen").Fill(-4).Floating();

    void TakeBrush() => Bench.Brush ??= WorkshopObject.Type.FloorDecorative;

    void ShowShelf()
    {
        var paints = Bench.Brush is not null;
        piecesChosen.IsActiveItself = !paints;
        pieces.IsActiveItself = !paints;
        brushesChosen.IsActiveItself = paints;
        brushes.IsActiveItself = paints;
    }

    protected override void MakeRoom(bool isOpen) => Shelf.IsActiveItself = !isOpen;
}

using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>
/// All pieces for a place, in several lists. Beside the stage it is a sheet with a tab for each list, below the stage
/// one long row.
/// </summary>
public sealed class Palette : Column
{
    const int Columns = 3;
    const float PieceGap = 4;

    /// <summary>
    /// The gap in the long row. With a smaller one, a sliver of the sixth piece would show in a usual tall window.
    /// </summary>
    const float RowGap = 6;

    static readonly (WorkshopObject.Category Category, string Icon, string Name)[] lists =
    [
        (WorkshopObject.Category.Enemy, "workshop_icons/tab-creatures", "Creatures"),
        (WorkshopObject.Category.Puzzle, "workshop_icons/tab-puzzles", "Puzzles"),
        (WorkshopObject.Category.Decoration, "workshop_icons/tab-scenery", "Scenery"),
        (WorkshopObject.Category.Mechanic, "workshop_icons/tab-machines", "Machines"),
    ];

    /// <summary>The heading or the first piece of each list.</summary>
    readonly List<Widget> beginnings = [];
    readonly Scroll scroll;
    readonly Tabs? tabs;

    /// <param name="isBeside">Whether the palette stands beside the stage. Otherwise it lies below.</param>
    public Palette(WorkshopTheme theme, bool isBeside)
    {
        var toStage = isBeside ? Vector2.UnitX : Vector2.UnitY;
        var shown = lists
            .Select(list => (list.Icon, list.Name, Pieces: PiecesOf(theme, list.Category, toStage)))
            .Where(list => list.Pieces.Count > 0)
            .ToList();
        if (isBeside)
        {
            Add(tabs = new Tabs(null, [.. shown.Select(list => list.Icon)]));
            scroll = AddSheet(shown.Select(list => (list.Name, list.Pieces)));
            tabs.Changed += index => scroll.Offset = Math.Min(scroll.LargestOffset, PlaceOf(beginnings[index]));
        }
        else
            scroll = AddRow(shown.Select(list => list.Pieces));
    }

    /// <summary>Adds the sheet beside the stage, with a heading for each list.</summary>
    Scroll AddSheet(IEnumerable<(string Name, List<Widget> Pieces)> shown)
    {
        var sheet = new LongList(new Column(gap: PieceGap, padding: 7));
        foreach (var (name, pieces) in shown)
        {
            beginnings.Add(new Label(name, Lettering.Heading.FromStart()).High(14));
            sheet.Add(beginnings[^1]);
            var grid = new Grid(Columns, gap: PieceGap);
            pieces.ForEach(grid.Add);
            sheet.Add(grid);
        }
        Add(sheet);
        return sheet.Scroll;
    }

    /// <summary>Adds the row below the stage, in which all lists follow each other.</summary>
    Scroll AddRow(IEnumerable<List<Widget>> shown)
    {
        var row = new Scroll(new Row(gap: RowGap), isAcross: true);
        foreach (var pieces in shown)
        {
            beginnings.Add(pieces[0]);
            pieces.ForEach(row.Add);
        }
        Add(
            new Row(gap: PieceGap, padding: (6, 5))
            {
                new Image("panels/panel").Fill().Floating(),
                row,
                new SignButton("right", ShowNext).High(48),
            }.High(60)
        );
        return row;
    }

    /// <summary>Scrolls to the next list, and from the last one back to the first.</summary>
    void ShowNext()
    {
        var next = beginnings.FindIndex(beginning => PlaceOf(beginning) > scroll.Offset + 1);
        scroll.Offset =
            next < 0 || scroll.Offset >= scroll.LargestOffset
                ? 0
                : Math.Min(scroll.LargestOffset, PlaceOf(beginnings[next]));
    }

    /// <summary>Returns the distance from the beginning of the palette.</summary>
    float PlaceOf(Widget piece)
    {
        Game.Canvas.ArrangeNow();
        var corner = piece.ToScene(piece.Corner);
        var content = scroll.Content;
        var start = content.ToScene(content.Corner);
        return tabs is null ? corner.X - start.X : start.Y + content.Height - corner.Y - piece.Height;
    }

    static List<Widget> PiecesOf(WorkshopTheme theme, WorkshopObject.Category category, Vector2 toStage) =>
        [
            .. WorkshopCatalogue
                .Written.Objects.Where(piece => piece.category == category && theme.Offers(piece))
                .Select(piece => new ButtonWorkshopObject(piece, theme, toStage)),
        ];
}

using System.Numerics;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Text;

namespace Velmora.Tools.Sheets;

/// <summary>Draws panels below each other, each with rows of figures and their names.</summary>
/// <param name="width">The picture's width in art pixels.</param>
sealed class Board(Game game, int width, int zoom = 2)
{
    const int Margin = 5;
    const int HeadHeight = 15;

    // The drawing order: figures lie above their panel, and names above all.
    const int PanelOrder = 1;
    const int FigureOrder = 2;
    const int TextOrder = 3;

    /// <summary>Art pixels between two figures.</summary>
    public const int Gap = 6;

    /// <summary>Pixels for the name below a figure, at any zoom.</summary>
    public const int NameRoom = 18;

    static readonly Color background = Color.Parse("#4c3361");
    static readonly Color line = Color.Parse("#2a203e");
    static readonly Color head = Color.Parse("#724e7d");
    static readonly Color meadow = Color.Parse("#86c04f");
    static readonly TextStyle titleStyle = new(Letters.Bold, Color.White) { Outline = line, IsCapitals = true };

    readonly int nameHeight = NameRoom / zoom;

    /// <summary>The names are scaled so that they can be read at any zoom.</summary>
    readonly TextStyle nameStyle = new(Letters.SmallBold, Color.White)
    {
        Outline = line,
        IsCapitals = true,
        Scale = Math.Max(1, 2 / zoom),
    };

    /// <summary>Draws the panels and figures that the board has so far, one after the other.</summary>
    readonly List<Action<DrawList>> pieces = [];
    readonly Dictionary<(string Words, TextStyle Style), TextPicture> texts = [];
    float bottom = Margin;

    /// <summary>The width of a board on which so many figures of one width stand side by side.</summary>
    public static int WidthFor(int figures, int figureWidth) => figures * (figureWidth + Gap) + Gap + 2 * Margin;

    public void Add(string title, params IEnumerable<Figure> figures)
    {
        var top = bottom;
        var place = top + HeadHeight + Gap;
        foreach (var row in Rows(figures))
        {
            var height = row.Max(cell => cell.Figure.Top);
            var depth = row.Max(cell => -cell.Figure.Bottom);
            place += height;
            foreach (var (x, figure) in row)
                AddFigure(figure, x, place, depth);
            place += depth + nameHeight + Gap;
        }
        bottom = place;
        AddPanel(title, top, bottom - top);
        bottom += Margin;
    }

    public Shot Draw() => Offscreen.Draw(width * zoom, (int)MathF.Ceiling(bottom) * zoom, Draw);

    void Draw(Frame frame)
    {
        game.Enter();
        frame.Palettes = game.Palettes;
        frame.Background = background;
        frame.SetCanvas(zoom);
        foreach (var piece in pieces)
            piece(frame.Interface);
    }

    /// <summary>Puts figures side by side, in as many rows as they need.</summary>
    IEnumerable<List<(float X, Figure Figure)>> Rows(IEnumerable<Figure> figures)
    {
        const float left = Margin + Gap;
        var row = new List<(float, Figure)>();
        var x = left;
        foreach (var figure in figures)
        {
            var cell = MathF.Max(figure.Right - figure.Left, TextOf(figure.Name, nameStyle).Size.X) + Gap;
            if (row.Count > 0 && x + cell > width - Margin)
            {
                yield return row;
                row = [];
                x = left;
            }
            row.Add((x, figure));
            x += cell;
        }
        if (row.Count > 0)
            yield return row;
    }

    /// <param name="depth">How far the row's lowest figure reaches below y. The names stand under it.</param>
    void AddFigure(Figure figure, float x, float y, float depth)
    {
        var point = new Vector2(MathF.Ceiling(x - figure.Left), MathF.Round(y));
        var name = TextOf(figure.Name, nameStyle);
        pieces.Add(list =>
        {
            foreach (var part in figure.Parts)
                list.Add(part.Picture, part.Place * PlaceOf(point), FigureOrder, part.Look);
            name.Draw(list, PlaceOf(new Vector2(x, MathF.Ceiling(y + depth) + nameHeight)), TextOrder, Look.Plain);
        });
    }

    void AddPanel(string title, float top, float height)
    {
        pieces.Add(list =>
        {
            Fill(list, Margin - 1, top - 1, width - 2 * Margin + 2, height + 2, line);
            Fill(list, Margin, top, width - 2 * Margin, HeadHeight - 1, head);
            Fill(list, Margin, top + HeadHeight, width - 2 * Margin, height - HeadHeight, meadow);
            TextOf(title, titleStyle)
                .Draw(list, PlaceOf(new Vector2(Margin + 4, top + HeadHeight)), TextOrder, Look.Plain);
        });
    }

    void Fill(DrawList list, float x, float y, float across, float down, Color color) =>
        list.AddRectangle(new Vector2(across, down), PlaceOf(new Vector2(x, y + down)), PanelOrder, new Look(color));

    /// <summary>Converts a point on the sheet to the canvas, which counts from its middle and upwards.</summary>
    Matrix3x2 PlaceOf(Vector2 point) =>
        Matrix3x2.CreateTranslation(point.X - width / 2f, MathF.Ceiling(bottom) / 2 - MathF.Round(point.Y));

    TextPicture TextOf(string words, TextStyle style)
    {
        if (!texts.TryGetValue((words, style), out var text))
            texts[(words, style)] = text = new TextPicture(style) { Text = words };
        return text;
    }
}

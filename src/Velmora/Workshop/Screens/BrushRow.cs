using Velmora.UI;
using Velmora.World.Landscapes;

namespace Velmora.Workshop;

/// <summary>The brushes for painting the ground.</summary>
public sealed class BrushRow : Row
{
    static readonly WorkshopObject.Type[] kinds =
    [
        WorkshopObject.Type.FloorDecorative,
        WorkshopObject.Type.FloorInteractable,
    ];

    public BrushRow(WorkshopTheme theme)
        : base(gap: 6, padding: 6)
    {
        Add(new Image("panels/panel").Fill(new Insets(0, 0, 0, -1)).Floating());
        foreach (var kind in kinds)
            Add(new ButtonWorkshopObjectTerrain(kind, theme).Growing());
    }

    /// <param name="kind">The kind of ground that the brush paints.</param>
    internal static string IconOf(WorkshopTheme theme, WorkshopObject.Type kind) =>
        $"workshop_icons/brush-{theme.ArtName}-" + (kind == WorkshopObject.Type.FloorDecorative ? "detail" : "barrier");
}

/// <summary>A button that takes a brush. The player paints with it until he takes something else.</summary>
public sealed class ButtonWorkshopObjectTerrain : Slot
{
    readonly Workbench bench = WorkshopManager.Instance.Bench;
    readonly WorkshopObject.Type kind;

    public ButtonWorkshopObjectTerrain(WorkshopObject.Type kind, WorkshopTheme theme)
    {
        this.kind = kind;
        Add(new Ground(kind, theme).Fill(5));
        Add(new Image(BrushRow.IconOf(theme, kind)).At(Anchor.TopRight, -6, -5));
        this.High(46);
        bench.BrushChanged += Show;
        Show();
    }

    protected override void OnDestroyed() => bench.BrushChanged -= Show;

    protected override void OnClicked()
    {
        base.OnClicked();
        bench.Brush = IsChosen ? null : kind;
    }

    void Show() => IsChosen = bench.Brush == kind;
}

/// <summary>A sample of painted ground.</summary>
sealed class Ground : Widget
{
    const int Tile = Frame.ArtPixels;

    readonly Picture[] shades;

    public Ground(WorkshopObject.Type kind, WorkshopTheme theme)
    {
        Clips = true;
        var world = theme.ArtName;
        string[] sets =
            kind == WorkshopObject.Type.FloorDecorative
                ? [Squares.DetailOf(world, 0), Squares.DetailOf(world, 1)]
                : [Squares.BarrierOf(world)];
        shades = [.. sets.Select((set, variant) => EdgeSet.Sample(Game.Pictures[set], variant))];
    }

    protected override void Draw(Brush brush)
    {
        for (var x = 0; x * Tile < Size.X; x++)
        for (var y = 0; y * Tile < Size.Y; y++)
        {
            var shade = shades[(x + y) % shades.Length];
            brush.Picture(shade, Corner + new Vector2(x + 0.5f, y + 0.5f) * Tile, Pose.Rest, new Look(Color.White));
        }
    }
}

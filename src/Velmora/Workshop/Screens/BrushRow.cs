using Velmora.UI;
using Velmora.World.Landscapes;

namespace Velmora.Workshop;

/// <summary>The brushes for painting the ground.</summary>
public sealed class BrushRow : Row
{
    public BrushRow(WorkshopTheme theme)
        : base(gap: 6, padding: 6)
    {
        Add(new Image("panels/panel").Fill(new Insets(0, 0, 0, -1)).Floating());
        foreach (
            var brush in (WorkshopObject.Type[])
                [WorkshopObject.Type.FloorDecorative, WorkshopObject.Type.FloorInteractable]
        )
            Add(new ButtonWorkshopObjectTerrain(brush, theme).Growing());
    }

    internal static string IconOf(
        WorkshopTheme theme,
        WorkshopObject.Type brush = WorkshopObject.Type.FloorInteractable
    ) =>
        $"workshop_icons/brush-{theme.Name.ToLowerInvariant()}-"
        + (brush == WorkshopObject.Type.FloorDecorative ? "detail" : "barrier");
}

/// <summary>A button that takes a brush. The player paints with it until he takes something else.</summary>
public sealed class ButtonWorkshopObjectTerrain : Slot
{
    readonly Workbench bench = WorkshopManager.Instance.Bench;
    readonly WorkshopObject.Type brush;

    public ButtonWorkshopObjectTerrain(WorkshopObject.Type brush, WorkshopTheme theme)
    {
        this.brush = brush;
        Add(new Ground(brush, theme).Fill(5));
        Add(new Image(BrushRow.IconOf(theme, brush)).At(Anchor.TopRight, -6, -5));
        this.High(46);
        bench.BrushChanged += Show;
        Show();
    }

    protected override void OnDestroyed() => bench.BrushChanged -= Show;

    protected override void OnClicked()
    {
        base.OnClicked();
        bench.Brush = IsChosen ? null : brush;
    }

    void Show() => IsChosen = bench.Brush == brush;
}

/// <summary>A sample of painted ground.</summary>
sealed class Ground : Widget
{
    const int Tile = Frame.ArtPixels;

    readonly Picture[] shades;

    public Ground(WorkshopObject.Type brush, WorkshopTheme theme)
    {
        Clips = true;
        var kind = theme.Name.ToLowerInvariant();
        string[] sets =
            brush == WorkshopObject.Type.FloorDecorative
                ? [Squares.DetailOf(kind, 0), Squares.DetailOf(kind, 1)]
                : [Squares.BarrierOf(kind)];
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

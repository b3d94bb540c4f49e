namespace Velmora.Painter.Core;

/// <summary>
/// Flat colour on figures, without light or line of its own: eyes, patterns, letters, finished pictures.
/// </summary>
public static class Marks
{
    /// <summary>Fills a region with flat colour, without light or line: marks, eyes, seams.</summary>
    public static Area Fill(this Figure fig, Region region, Ramp ramp, int step = Line, Area? only = null)
    {
        var area = fig.Mask(region);
        if (only is not null)
            area &= only;
        fig.Paint(area, ramp, step);
        return area;
    }

    public static Area Fill(this Figure fig, Region region, Tone tone, Area? only = null) =>
        fig.Fill(region, tone.Ramp, tone.Step, only);

    /// <summary>
    /// Fills a region with flat colour, but only on surfaces: neither beside the figure nor on its lines.
    /// </summary>
    public static void Mark(this Figure fig, Region region, Ramp ramp, int step = Line) =>
        fig.Fill(region, ramp, step, fig.Surfaces);

    /// <summary>Recolours a region and keeps its light.</summary>
    /// <param name="ramp">The new ramp; without one only the light changes.</param>
    /// <param name="only">The ramps that may change.</param>
    public static void Tint(this Figure fig, Region region, Ramp? ramp = null, int lighter = 0, Ramp[]? only = null)
    {
        foreach (var (x, y) in (fig.Mask(region) & fig.Surfaces).Places)
        {
            var (old, step) = fig[x, y];
            if (only is null || only.Contains(old))
                fig[x, y] = (ramp ?? old, Clamp(step + lighter, Palette.Shade, Shine));
        }
    }

    public static void Paint(this Figure fig, Area area, Ramp ramp, int step) => fig.Change(area, _ => (ramp, step));

    public static void Paint(this Figure fig, Area area, Tone tone) => fig.Change(area, _ => tone);

    public static void Paint(this Figure fig, Area area, Ramp ramp, Func<double, double, int> step) =>
        fig.Change(area, dot => (ramp, step(dot.X, dot.Y)));

    /// <summary>Changes the steps and keeps the ramps.</summary>
    public static void Shade(this Figure fig, Area area, int step) => fig.Change(area, dot => (dot.Ramp, step));

    public static void Shade(this Figure fig, Area area, Func<double, double, int> step) =>
        fig.Change(area, dot => (dot.Ramp, step(dot.X, dot.Y)));

    /// <summary>Repaints each pixel with a tone that depends on its place and old tone.</summary>
    public static void Change(this Figure fig, Area area, Func<Dot, Tone> tone)
    {
        foreach (var (x, y) in area.Places)
            fig[x, y] = tone(fig.DotAt(x, y));
    }

    public static void Erase(this Figure fig, Area area) => fig.Change(area, dot => (Ramp.None, dot.Step));

    /// <summary>Draws an even line through points.</summary>
    /// <param name="width">Half the line's width.</param>
    public static void Stroke(
        this Figure fig,
        IEnumerable<(double X, double Y)> points,
        Ramp ramp,
        int step,
        double width = 0.5,
        Area? only = null
    ) => fig.Fill(Tube([.. points.Select(point => (point.X, point.Y, width))]), ramp, step, only);

    /// <summary>Puts a finished picture into a figure, its middle at x, y; it gets no light and no line.</summary>
    public static void Paste(this Figure fig, Picture picture, double x, double y)
    {
        picture = picture.Trimmed();
        fig.Copy(picture, x - picture.Width / 2.0, y - picture.Height / 2.0);
    }

    /// <summary>Puts a finished picture into a figure, its pivot at x, y; it gets no light and no line.</summary>
    public static void Put(this Figure fig, Picture picture, double x, double y)
    {
        var pivot = picture.Pivot!.Value;
        fig.Copy(picture, x - pivot.X, y - pivot.Y);
    }

    static void Copy(this Figure fig, Picture picture, double x, double y)
    {
        var (left, top) = ((int)(fig.Left + x), (int)(fig.Top + y));
        for (var j = Max(0, -top); j < Min(picture.Height, fig.Height - top); j++)
        for (var i = Max(0, -left); i < Min(picture.Width, fig.Width - left); i++)
            if (picture[i, j].A > 200 && ToneOf(picture[i, j]) is { } tone)
                fig[left + i, top + j] = tone;
    }
}

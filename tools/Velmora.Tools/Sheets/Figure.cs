using System.Numerics;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;

namespace Velmora.Tools.Sheets;

/// <summary>Pictures on top of each other that stand on the same point, as in the game.</summary>
sealed record Figure(string Name, params IReadOnlyList<FigurePart> Parts)
{
    public Figure(string name, Picture picture)
        : this(name, new FigurePart(picture)) { }

    public Figure(string name, Shot shot)
        : this(
            name,
            new Picture
            {
                Name = "",
                Sheet = new Sheet(shot.Width, shot.Height, () => shot.Pixels),
                Source = new PixelArea(0, 0, shot.Width, shot.Height),
                Size = new Vector2(shot.Width, shot.Height),
                Pivot = new Vector2(0, shot.Height),
            }
        ) { }

    /// <summary>The figure's left edge, in art pixels from the point where it stands.</summary>
    public float Left => Corners.Min(corner => corner.X);

    /// <summary>The figure's right edge, in art pixels from the point where it stands.</summary>
    public float Right => Corners.Max(corner => corner.X);

    /// <summary>The figure's upper edge, in art pixels above the point where it stands.</summary>
    public float Top => Corners.Max(corner => corner.Y);

    /// <summary>The figure's lower edge, in art pixels above the point where it stands.</summary>
    public float Bottom => Corners.Min(corner => corner.Y);

    IEnumerable<Vector2> Corners => Parts.SelectMany(part => part.Corners);

    /// <summary>The figure in plain black, to check that its outline alone tells it from others.</summary>
    public Figure Silhouette => this with { Parts = [.. Parts.Select(part => part with { Look = new(Color.Black) })] };

    /// <summary>Names only the first of some figures, because the others follow beside it.</summary>
    public static IEnumerable<Figure> Series(string name, IEnumerable<Figure> figures) =>
        figures.Select((figure, number) => figure with { Name = number == 0 ? name : "" });

    /// <summary>Every picture of a clip, each once.</summary>
    public static IEnumerable<FigurePart> PicturesOf(Subject subject, Clip clip) =>
        clip
            .Steps.Where(step => step.Pose.Alpha > 0)
            .Select(step => new FigurePart(subject.Pictures[step.Picture]) { Pose = step.Pose })
            .Distinct();
}

sealed record FigurePart(Picture Picture)
{
    public Pose Pose { get; init; } = Pose.Rest;
    public Look Look { get; init; } = Look.Plain;

    /// <summary>The picture's corners in art pixels from the point where the figure stands, y upwards.</summary>
    public IEnumerable<Vector2> Corners =>
        from x in new[] { 0, Picture.Source.Width }
        from y in new[] { 0, Picture.Source.Height }
        let corner = Picture.Trim + new Vector2(x, y) - Picture.Pivot
        select Vector2.Transform(corner with { Y = -corner.Y }, Place);

    public Matrix3x2 Place =>
        Matrix3x2.CreateScale(Pose.Scale)
        * Matrix3x2.CreateRotation(float.DegreesToRadians(Pose.Turn))
        * Matrix3x2.CreateTranslation(Pose.Shift);
}

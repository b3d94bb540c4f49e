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

    /// <summary>
    /// The figure's left edge in art pixels from the point where it stands. The other edges are measured alike, with y
    /// upwards.
    /// </summary>
    public float Left => Parts.Min(part => part.Left);
    public float Right => Parts.Max(part => part.Right);
    public float Top => Parts.Max(part => part.Top);
    public float Bottom => Parts.Min(part => part.Bottom);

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

    public float Left => (Picture.Trim.X - Picture.Pivot.X) * Pose.Scale.X + Pose.Shift.X;
    public float Right => Left + Picture.Source.Width * Pose.Scale.X;
    public float Top => (Picture.Pivot.Y - Picture.Trim.Y) * Pose.Scale.Y + Pose.Shift.Y;
    public float Bottom => Top - Picture.Source.Height * Pose.Scale.Y;

    public Matrix3x2 Place =>
        Matrix3x2.CreateScale(Pose.Scale)
        * Matrix3x2.CreateRotation(float.DegreesToRadians(Pose.Turn))
        * Matrix3x2.CreateTranslation(Pose.Shift);
}

namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>How a creature is squashed or stretched in a pose. Faces follow, but are never distorted.</summary>
readonly record struct Build(double Wide, double Tall)
{
    public static readonly Build Rest = new(1, 1);
    public static readonly Build Settle = new(1.04, 0.95);
    public static readonly Build Squash = new(1.12, 0.85);
    public static readonly Build Stretch = new(0.93, 1.09);

    /// <summary>A figure on the canvas that all creatures of the dungeon share.</summary>
    public Figure Figure() => Standing(80, 72, 64, 38, wide: Wide, tall: Tall);

    public void Stamp(Figure fig, double x, double y, string[] rows, Inks? inks = null) =>
        fig.Stamp(x * Wide, y * Tall, rows, inks);
}

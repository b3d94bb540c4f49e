namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// Pictures for a short film about a magpie that tries on higher and higher hats, until a mole walks away with one.
/// </summary>
sealed class FilmOfHat : ISubjects
{
    public void AddTo(Album album)
    {
        Add("magpie", () => album["magpie/rest"]);
        Add("magpie-blink", () => album["magpie/blink"]);
        Add("mirror", Mirror);
        foreach (var (number, height) in new[] { 10, 18, 28, 40 }.Index())
            Add($"hat-{number + 1}", () => Hat(height));
        Add("mole", () => album["mole/rise"]);
        Add("mole-blink", () => album["mole/blink"]);
        Add("cloud", Films.Cloud);

        void Add(string name, Func<Picture> draw) => Films.AddOld(album, $"film_hat/{name}", draw);
    }

    static Picture Mirror()
    {
        var fig = Standing(56, 84, 80);
        // legs, frame, glass, and a streak of light
        foreach (var side in Sides)
            fig.Part(Tube((side * 12, 0, 2), (side * 12, -30, 2)), Wood);
        fig.Part(Ellipse(0, -42, 18, 32), Wood, glossy: true, contact: 1);
        fig.Part(Ellipse(0, -42, 14, 28), Steel, flat: Light);
        fig.Fill(Polygon([(-8, -36), (2, -62), (6, -60), (-4, -32)]), Steel, Shine);
        return fig.Image();
    }

    /// <summary>A top hat, placed by its brim.</summary>
    static Picture Hat(int height)
    {
        var fig = Standing(40, 56, 50);
        fig.Part(Box(-9, -height - 2, 9, -1, 1.6), Ink, glossy: true);
        fig.Fill(Box(-9, -6, 9, -3), Cream, Base);
        fig.Part(Ellipse(0, -1, 15, 3), Ink, glossy: true, contact: 1);
        return fig.Image();
    }
}

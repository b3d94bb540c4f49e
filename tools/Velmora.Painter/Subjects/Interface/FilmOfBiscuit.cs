namespace Velmora.Painter.Subjects.Interface;

/// <summary>Pictures for a short film about the last biscuit, for which a dog, a cat and a slime reach.</summary>
sealed class FilmOfBiscuit : ISubjects
{
    public void AddTo(Album album)
    {
        foreach (var hero in new[] { "dog", "cat" })
        {
            Add(hero, () => Hero(hero, "side", "side"));
            Add($"{hero}-blink", () => Hero(hero, "side-blink", "side-blink"));
            Add($"{hero}-reach", () => Hero(hero, "side-hop-3", "side-hop-3"));
            Add($"{hero}-hurt", () => Hero(hero, "side", "side-hurt"));
        }
        Add("slime", () => album["blue_slime/rest"]);
        Add("slime-squash", () => album["blue_slime/squash"]);
        Add("slime-stretch", () => album["blue_slime/stretch"]);
        Add("biscuit", Biscuit);
        Add("crumbs", Crumbs);
        Add("stump", () => album["stump/stump"]);
        Add("cloud", Films.Cloud);

        void Add(string name, Func<Picture> draw) => Films.AddOld(album, $"film_biscuit/{name}", draw);
        Picture Hero(string hero, string body, string head) =>
            Picture.Layered(album[$"{hero}_body/{body}"], album[$"{hero}_head/{head}"]);
    }

    static Picture Biscuit()
    {
        var fig = Standing(24, 24, 20);
        fig.Part(Ellipse(0, -7, 7.5), Straw, glossy: true);
        // chocolate chips
        foreach (var (x, y) in new[] { (-3, -10), (2, -8), (-2, -4), (4, -4) })
            fig.Mark(Ellipse(x, y, 1.3), Wood, Line);
        return fig.Image();
    }

    static Picture Crumbs()
    {
        var fig = Standing(30, 14, 10);
        foreach (var (x, radius) in new[] { (-9, 2.4), (0, 3), (9, 2.2) })
            fig.Part(Ellipse(x, -3, radius), Straw, glossy: true);
        return fig.Image();
    }
}

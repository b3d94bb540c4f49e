namespace Velmora.Painter.Subjects.Building;

/// <summary>The faces of <see cref="Votes"/>, so small that they fit on a stage's card.</summary>
sealed class VotesOnCards : ISubjects
{
    static readonly Inks inks = new()
    {
        ['q'] = (Water, Line),
        ['w'] = (Water, Base),
        ['a'] = (Water, Light),
        ['e'] = (Ember, Line),
        ['x'] = (Violet, Line),
        ['z'] = (Violet, Shade),
    };

    public void AddTo(Album album)
    {
        album.Add(
            "votes/challenging-small",
            () =>
                Small(
                    "...eeeee...",
                    ".eeOOOoee..",
                    ".eBBBBBBBe.",
                    "ebRRbbbbbBe",
                    "eBBBBBBBBBe",
                    "eoKKooooKKe",
                    "eoooooooooe",
                    "eoKWKWKWKoe",
                    ".eWKWKWKWe.",
                    ".eeoooooee.",
                    "...eeeee..."
                )
        );
        album.Add(
            "votes/boring-small",
            () =>
                Small(
                    "...qqqqq...",
                    ".qqaaawwqq.",
                    ".qaawwwwwq.",
                    "qaawwwwwwwq",
                    "qKKKwwwKKKq",
                    "qwwwwwwwwwq",
                    "qwwqqqqqwwq",
                    "qwwqbbbqwwq",
                    ".qwqbbbqwq.",
                    ".qqqqqqqqq.",
                    "...qqqqq..."
                )
        );
        album.Add(
            "votes/chaotic-small",
            () =>
                Small(
                    "...xxxxx...",
                    ".xxVVVvvxx.",
                    ".xVVvvvvvx.",
                    "xVKvKvKvKvx",
                    "xvvKvvvKvvx",
                    "xvKvKvKvKvx",
                    "xvvvvvvvvvx",
                    "xvvKvKvKvzx",
                    ".xKvKvKvzx.",
                    ".xxvzzzzxx.",
                    "...xxxxx..."
                )
        );
        album.Add(
            "votes/fun-small",
            () =>
                Small(
                    "...GGGGG...",
                    ".GGYYYyyGG.",
                    ".GYYyyyyyG.",
                    "GYyKyyyKyyG",
                    "GyKyKyKyKyG",
                    "GyyyyyyyyyG",
                    "GyWWWWWWWyG",
                    "GyGbbbbbGyG",
                    ".GyGbbbGyG.",
                    ".GGgGGGgGG.",
                    "...GGGGG..."
                )
        );
    }

    static Picture Small(params string[] rows)
    {
        var fig = new Figure(11, 11);
        fig.Stamp(0, 0, rows, inks);
        return fig.Image();
    }
}

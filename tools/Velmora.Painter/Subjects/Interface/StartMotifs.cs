namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// Pictures for the rooms from which a hero can set out: each shows somebody or something from its world, so that
/// players recognise the room. Hard stages are shown at dusk.
/// </summary>
sealed class StartMotifs : ISubjects
{
    const int Width = 48;
    const int Height = 45;

    /// <summary>Heads begin here, because the room's number covers the lower half.</summary>
    const int Top = 8;

    /// <summary>The side of a boss's portrait, which shows no more of him than his face.</summary>
    const int Portrait = 54;

    static readonly (string World, string Ground, string[] Motifs)[] worlds =
    [
        (
            "forest",
            "ground/grass-0",
            [
                "blue_slime/rest",
                "sleepy_mushroom/awake",
                "mole/claw",
                "seed_shooter/down",
                "acorn_slime/rest",
                "red_slime/rest",
            ]
        ),
        (
            "toy",
            "felt/cloth-1",
            [
                "toy_drum/toy_drum",
                "toy_hopper/rest",
                "toy_ball/toy_ball",
                "toy_robot/rest",
                "spinning_top/front",
                "toy_shooter/down",
            ]
        ),
        (
            "music",
            "lacquer/floor",
            ["note/note", "wig_slime/rest", "trumpet/front", "vinyl_shooter/left", "ballerina/rest", "drum/drum"]
        ),
    ];

    /// <summary>Where the upper left corner of each boss's face lies on his picture.</summary>
    static readonly (string World, string Boss, int X, int Y)[] bosses =
    [
        ("forest", "root_king/rest", 34, 37),
        ("toy", "wind_up_lord/rise", 4, 0),
        ("music", "maestro/rest", 27, 14),
    ];

    public void AddTo(Album album)
    {
        foreach (var (world, boss, x, y) in bosses)
        foreach (var end in new[] { "", "-hard" })
            album.Add(
                $"start_motifs/{world}-boss{end}",
                // Laid on an empty picture, it forgets the boss's feet: the room places it by its middle.
                () =>
                    Picture.Layered(
                        new(Portrait, Portrait),
                        album[boss].Trimmed().Crop(x, y, x + Portrait, y + Portrait)
                    )
            );
        foreach (var (world, ground, motifs) in worlds)
        foreach (var (number, motif) in motifs.Index())
        {
            album.Add($"start_motifs/{world}-{number}", () => View(dye: null));
            album.Add($"start_motifs/{world}-{number}-hard", () => View(WorldPictures.Dusk));

            Picture View(Func<Picture, Picture>? dye)
            {
                var scene = new Scene(album, Width, Height, dye);
                scene.Tile((_, _) => ground, 0, 0);
                var shown = album[motif].Trimmed();
                scene.Lay(shown, (Width - shown.Width) / 2, Top);
                return scene.Image();
            }
        }
    }
}

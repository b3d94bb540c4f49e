using Velmora.Painter.Subjects.Characters;
using Velmora.Painter.Subjects.Characters.Townsfolk;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// Pictures for a short film about a snail who lets everybody in out of the rain, and gets home sooner.
/// </summary>
sealed class FilmOfSnail : ISubjects
{
    public void AddTo(Album album)
    {
        foreach (var step in new[] { 1, 2, 3 })
            Add($"snail-{step}", () => Snail($"side-{step}"));
        Add("shell", () => Shell(Snail("down-1"), isOpen: false));
        Add("shell-open", () => Shell(Snail("down-1"), isOpen: true));
        Add("sheep", () => Wet(new Sheep()));
        Add("chameleon", () => Wet(new Chameleon()));
        Add(
            "dog",
            () =>
                Heroes
                    .Bare(isDog: true, View.Front, new() { Face = Face.Hurt, Ear = -1 })
                    .At(Layers.Middle, Layers.Ground)
        );
        Add("feet", () => Feet(0));
        Add("feet-2", () => Feet(1));
        Add("rain", Rain);
        Add("dust", Films.Puff);
        Add("cloud", Films.Cloud);

        // The snail is recoloured, because straw would be too pale on paper.
        Picture Snail(string pose) => album[$"mount_snail_straw/{pose}"].Swapped((Straw, Chestnut));
        void Add(string name, Func<Picture> draw) => Films.AddOld(album, $"film_snail/{name}", draw);
    }

    static Picture Wet(Townsperson person) =>
        Neighbours.Stand(
            person,
            new()
            {
                Face = Face.Hurt,
                Ear = -1,
                LeftHand = (3, -4),
                RightHand = (-3, -4),
            }
        );

    /// <summary>The shell with a door, behind which the snail is.</summary>
    static Picture Shell(Picture shell, bool isOpen)
    {
        var fig = new Figure(shell.Width, shell.Height, origin: shell.Pivot!.Value);
        fig.ArchedDoor(0, -1, 11, 16, frame: Wood);
        if (isOpen)
            fig.Fill(Opening(0, -1, 11, 16, 0), Ink, Line);
        return Picture.Layered(shell, fig.Image());
    }

    /// <summary>The feet of the snail's guests, two of each; every other foot is lifted.</summary>
    static Picture Feet(int lifted)
    {
        var fig = Standing(56, 24, 22);
        foreach (var (i, ramp) in new[] { SkinAmber, Wood, Chestnut, SkinAmber, Wood, Chestnut }.Index())
        {
            var x = i * 6 - 15;
            var up = i % 2 == lifted ? 4 : 0;
            fig.Part(Tube((x, -16, 2), (x - up * 0.7, -3 - up, 2)), ramp);
            fig.Part(Ellipse(x + 1.6 - up * 0.7, -2 - up, 3.4, 2.2), ramp);
        }
        return fig.Image();
    }

    /// <summary>Slanting rain, which the film lets fall by one period again and again.</summary>
    static Picture Rain()
    {
        const int period = 20;
        var fig = Standing(128, 68, 64);
        for (var i = 0; i < 15; i++)
        for (var y = -3.0 * period; y < 0; y += period)
        {
            var x = i * 8 - 56;
            var top = y + Mod(i * 7, period);
            fig.Fill(Within(Tube((x, top, 0.8), (x - 2, top + 7, 0.8)), Above(0)), Path, Line);
        }
        return fig.Image();
    }
}

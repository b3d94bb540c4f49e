namespace Velmora.Painter.Subjects.Friends;

/// <summary>The pass with which a player restores his game on another device: a ticket with a key.</summary>
sealed class Pass : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("pass/ticket", Ticket);
        album.Add("pass/key", Key);
        album.Add("pass/tear", Tear);
    }

    /// <summary>A golden ticket, perforated on both sides, with a violet strip for its name.</summary>
    static Picture Ticket()
    {
        const int wide = 40;
        const int head = 31;

        // Height of one tooth of the perforation, which repeats.
        const int tooth = 8;
        const int high = head + tooth + 9;
        int[] bite = [0, 1, 3, 5, 6, 5, 3, 1];

        int Inset(int y) => y < 5 || y >= high - 5 ? Max(0, 3 - Min(y, high - 1 - y)) : bite[(y - 5) % tooth];
        return new Picture(
            wide,
            high,
            (x, y) =>
            {
                var side = Min(x, wide - 1 - x) - Inset(y);
                var depth = Min(side, Min(y, high - 1 - y));
                return depth switch
                {
                    < 0 => Rgba.Clear,
                    0 => Colour(Gold, Line),
                    1 => Colour(Gold, y < high / 2 ? Light : Base),
                    2 => Colour(Gold, Base),
                    3 => Colour(Gold, Shade),
                    _ when y < 6 => Colour(Violet, Light),
                    _ when y < head - 2 => Colour(Violet, Base),
                    _ when y < head => Colour(Violet, Shade),
                    _ => Colour(Cream, Light),
                };
            }
        ).Sliced(12, head, 12, 9);
    }

    static Picture Key()
    {
        var fig = new Figure(48, 88, origin: (22, 22));
        // the shaft with two teeth and a collar
        fig.Part(Box(-3.6, 16, 3.6, 60, 1.6), Gold, glossy: true);
        fig.Part(Box(2, 40, 16, 47, 1.4), Gold, glossy: true);
        fig.Part(Box(2, 50, 12, 57, 1.4), Gold, glossy: true);
        fig.Part(Ellipse(0, 21, 7, 3.4), Gold, glossy: true, contact: 1);
        // the bow, with a paw in it
        fig.Part(Ellipse(0, 0, 20), Gold, glossy: true, contact: 1);
        fig.Part(Ellipse(0, 0, 14.4), Violet, flat: Shade, outline: Gold);
        fig.Part(Ellipse(0, 5, 6.4, 4.8), Gold, glossy: true, seam: Seam.Shade);
        foreach (var (x, y) in new[] { (-7.6, -1.6), (-3, -6), (3, -6), (7.6, -1.6) })
            fig.Part(Ellipse(x, y, 2.2, 2.8), Gold, seam: Seam.Shade);
        return fig.Image();
    }

    /// <summary>The dashed line between the ticket's key and its signs; it repeats downwards.</summary>
    static Picture Tear() => new(2, 8, (_, y) => y < 4 ? Colour(Cream, Shade) : Rgba.Clear);
}

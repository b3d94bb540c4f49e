namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// Pictures for the cards from which the player chooses a boost: the boost's icon at double size, in front of rays in
/// its colour.
/// </summary>
sealed class Boosts : ISubjects
{
    const int Width = 108;
    const int Height = 76;

    static readonly (string Name, Ramp Ramp)[] boosts = [("critical", Berry), ("evasion", Sky), ("shield", Gold)];

    public void AddTo(Album album)
    {
        foreach (var (name, ramp) in boosts)
            album.Add($"boosts/{name}", () => Draw(album[$"icons/{name}"], ramp));
    }

    static Picture Draw(Picture icon, Ramp ramp)
    {
        var fig = new Figure(Width, Height, origin: (Width / 2, Height / 2));
        fig.Paint(
            ~fig.Drawn,
            ramp,
            (x, y) =>
                Hypot(x, y) < 26 ? Light
                : Mod(Atan2(y, x) / PI * 180 + 9, 36) < 18 ? Base
                : Shade
        );
        var picture = fig.Image();
        icon = icon.Trimmed();
        var doubled = new Picture(icon.Width * 2, icon.Height * 2, (x, y) => icon[x / 2, y / 2]);
        picture.Add(doubled, (Width - doubled.Width) / 2, (Height - doubled.Height) / 2);
        return picture;
    }
}

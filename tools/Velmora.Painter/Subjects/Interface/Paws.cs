namespace Velmora.Painter.Subjects.Interface;

/// <summary>Paw prints that drift by while the game loads.</summary>
sealed class Paws : ISubjects
{
    static readonly string[] Print =
    [
        "......##....##......",
        ".....####..####.....",
        ".....####..####.....",
        ".....####..####.....",
        ".##...##....##...##.",
        "####............####",
        "####.....##.....####",
        "####...######...####",
        ".##...########...##.",
        ".....##########.....",
        "....############....",
        "....############....",
        "....############....",
        ".....####..####.....",
    ];

    public void AddTo(Album album) => album.Add("paw/paw", Paw);

    static Picture Paw()
    {
        var fig = new Figure(20, 14);
        fig.Stamp(0, 0, Print, new Inks { ['#'] = (Plum, 1) });
        return fig.Image();
    }
}

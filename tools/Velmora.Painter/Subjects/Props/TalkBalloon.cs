namespace Velmora.Painter.Subjects.Props;

/// <summary>Over a thing that has something to say. Its tip points to it.</summary>
sealed class TalkBalloon : ISubjects
{
    public void AddTo(Album album) => album.Add("talk/balloon", Draw);

    static Picture Draw()
    {
        var fig = new Figure(20, 18);
        fig.Stamp(
            0,
            0,
            [
                "...KKKKKKKKKKKKKK...",
                ".KKWWWWWWWWWWWWWWKK.",
                ".KWWWWWWWWWWWWWWWWK.",
                "KWWWWWWWWWWWWWWWWWWK",
                "KWWWKKWWWKKWWWKKWWWK",
                "KWWWKKWWWKKWWWKKWWWK",
                "KWWWWWWWWWWWWWWWWWWK",
                "KSWWWWWWWWWWWWWWWWSK",
                ".KSWWWWWWWWWWWWWWSK.",
                ".KKSSSWWWWWWWWSSSKK.",
                "...KKKKWWWWWWKKKK...",
                "......KKWWWWKK......",
                "........KWWK........",
                ".........KK.........",
            ],
            new() { ['K'] = (Plum, 0) }
        );
        return fig.Image().At(10, 14);
    }
}

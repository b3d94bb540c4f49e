namespace Velmora.Painter.Subjects.Props;

/// <summary>A speech bubble over a thing with which the hero can talk. Its tip points to the thing.</summary>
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
            new() { ['K'] = (Plum, Line) }
        );
        return fig.Image().At(10, 14);
    }
}

namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A straw target full of arrows.</summary>
sealed class StrawTarget : ISubjects
{
    public void AddTo(Album album) => album.Add("straw_target/straw_target", Draw);

    static Picture Draw()
    {
        var fig = Standing(64, 72, 66);
        // both legs of the stand
        foreach (var x in new[] { -17, 17 })
            fig.Part(Tube((x * 0.4, -44, 2.2), (x, -1.5, 2.2)), Wood);
        // the roll of straw, seen a little from its side
        fig.Part(Ellipse(2, -32, 20, 21), Straw, light: -0.5);
        fig.Part(Ellipse(0, -32, 20, 21), Straw);
        // the rings
        foreach (
            var (size, ramp, step) in new[]
            {
                (16, Cream, Light),
                (11.5, Berry, Base),
                (7, Cream, Light),
                (3, Berry, Base),
            }
        )
            fig.Fill(Ellipse(0, -32, size, size * 1.05), ramp, step);
        // the arrows: where each has hit, and which way it sticks out
        foreach (
            var (x, y, right, down) in new[]
            {
                (-3, -34, -15, -9),
                (7, -25, -13, -3),
                (4, -43, -12, -10),
                (-9, -21, -14, 1),
            }
        )
        {
            fig.Part(Tube((x, y, 1), (x + right, y + down, 1)), Wood);
            var feathers = Tube((x + right * 0.8, y + down * 0.8, 2.2), (x + right * 1.2, y + down * 1.2, 2.4));
            fig.Part(feathers, Sky);
        }
        return fig.Image();
    }
}

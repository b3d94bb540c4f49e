namespace Velmora.Painter.Subjects.Props;

/// <summary>
/// A football, cream with dark patches. It turns around its middle, which lies 9 pixels above the ground.
/// </summary>
sealed class Football : ISubjects
{
    public void AddTo(Album album) => album.Add("football/football", Draw);

    static Picture Draw()
    {
        var fig = new Figure(32, 32, origin: (16, 16));
        var ball = fig.Part(Ellipse(0, 0, 9), Cream, light: 0.1);
        fig.Stamp(-3, -3, ["..kk..", "kkkkkk", "kkkkkk", ".kkkk.", ".kkkk."]);
        for (var angle = -90; angle < 270; angle += 72)
        {
            var seam = OnEllipse(0, 0, 4, 4, angle);
            var end = OnEllipse(0, 0, 7, 7, angle);
            var patch = OnEllipse(0, 0, 8.8, 8.8, angle);
            fig.Fill(Tube((seam.X, seam.Y, 0.4), (end.X, end.Y, 0.4)), Cream, Shade, ball);
            fig.Fill(Ellipse(patch.X, patch.Y, 2.9, 2.4), Ink, Shade, ball);
        }
        return fig.Image().At(16, 16);
    }
}

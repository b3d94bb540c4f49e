namespace Velmora.Painter.Subjects.Town;

/// <summary>A washing line with shirts and trousers by turns.</summary>
sealed class WashingLine : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("washing_line/still", () => Laundry(swing: 0));
        album.Add("washing_line/windy", () => Laundry(swing: 2));
    }

    /// <param name="swing">How many pixels the wind pushes the hems aside.</param>
    static Picture Laundry(double swing)
    {
        var fig = Standing(96, 56, 52);
        foreach (var x in new[] { -41, 41 })
            fig.Part(Box(x - 1.5, -46, x + 1.5, 0, 0.8), Wood);
        fig.Part(Tube([.. Evenly(0, 1, 11).Select(t => (-40 + t * 80, -42 + 5 * Sin(t * PI), 0.6))]), Path);
        foreach (var (x, ramp) in new[] { (-28, Sky), (-8, Gold), (10, Petal), (27, Leaf) })
        {
            var y = -40 + 4 * Sin((x + 40) / 80.0 * PI);
            fig.Part(ramp is Sky or Petal ? Shirt(x, y, swing) : Trousers(x, y, swing), ramp);
            foreach (var peg in new[] { -4, 4 })
                fig.Stamp(x + peg, y - 1, ["*", "*"], new() { ['*'] = (Cream, Shine) });
        }
        return fig.Image();
    }

    static Shape Shirt(double x, double y, double swing) =>
        Polygon(
            [
                (x - 8, y + 2),
                (x - 4, y),
                (x + 4, y),
                (x + 8, y + 2),
                (x + 7 + swing, y + 8),
                (x + 5 + swing / 2, y + 7),
                (x + 5 + swing, y + 17),
                (x - 5 + swing, y + 17),
                (x - 5 + swing / 2, y + 7),
                (x - 7 + swing, y + 8),
            ],
            1.2
        );

    static Shape Trousers(double x, double y, double swing) =>
        Polygon(
            [
                (x - 5, y),
                (x + 5, y),
                (x + 6 + swing, y + 16),
                (x + 1 + swing, y + 16),
                (x, y + 7),
                (x - 1 + swing, y + 16),
                (x - 6 + swing, y + 16),
            ],
            1.2
        );
}

namespace Velmora.Painter.Subjects.Fair;

/// <summary>The big wheel of the fair. Slimes carry its passengers.</summary>
sealed class BigWheel : ISubjects
{
    /// <summary>
    /// Pictures of the wheel until each seat has reached the place of the next one; then they repeat.
    /// </summary>
    const int Turns = 5;
    const int Seats = 8;

    public void AddTo(Album album)
    {
        foreach (var turn in Enumerable.Range(0, Turns))
            album.Add($"big_wheel/turn-{turn + 1}", () => Draw(turn));
    }

    static Picture Draw(int frame)
    {
        const double hub = -116;
        const double rim = 82;
        var (fig, lights) = Dusk.Pair(212, 220);
        var start = frame * 360.0 / Seats / Turns;
        // the stand
        foreach (var side in Sides)
            fig.Part(Tube((side * 4, hub, 3), (side * 50, -4, 5)), Berry);
        fig.Part(Box(-64, -6, 64, 1, 2), Ink);
        for (var spoke = 0; spoke < Seats; spoke++)
        {
            var (x, y) = OnEllipse(0, hub, rim, rim, start + spoke * 360.0 / Seats);
            fig.Part(Tube((0, hub, 1.6), (x, y, 1.6)), Stone);
            lights.Lamps(
                Enumerable.Range(2, 4).Select(k => (x * k / 6.4, hub + (y - hub) * k / 6.4)),
                spoke + frame,
                Ember
            );
        }
        // two rims, the hub, and a sign of light on it
        foreach (var radius in new[] { rim, rim - 12 })
            fig.Part(Arc(0, hub, radius, radius, 0, 360, 2, 49), Violet);
        fig.Part(Ellipse(0, hub, 12), Violet, glossy: true);
        lights.Stamp(-4, hub - 4, ["...YY...", "...YY...", "YYYYYYYY", ".YYYYYY.", "..YYYY..", ".YY..YY."]);
        lights.Lamps(Enumerable.Range(0, 32).Select(k => OnEllipse(0, hub, rim, rim, start + k * 11.25 + 5.6)), frame);
        Ramp[] paints = [Berry, Sky, Gold, Leaf, Ember, Violet, Sky, Petal];
        for (var seat = 0; seat < Seats; seat++)
        {
            var (x, y) = OnEllipse(0, hub, rim, rim, start + seat * 360.0 / Seats);
            PaintSeat(fig, x, y + 8, paints[seat]);
        }
        return Dusk.Lit(fig, lights);
    }

    /// <summary>Paints a seat of the wheel: a slime that carries two passengers. Seats always hang upright.</summary>
    static void PaintSeat(Figure fig, double x, double y, Ramp ramp)
    {
        // leaves, the slime, the seat in it
        fig.Part(Ellipse(x - 3.4, y - 11, 3.4, 2, turn: 18), Leaf);
        fig.Part(Ellipse(x + 3.4, y - 11, 3.4, 2, turn: -18), Leaf);
        fig.Part(Union(Ellipse(x, y, 11, 9.4), Box(x - 10.6, y, x + 10.6, y + 7, 3)), ramp);
        fig.Part(Ellipse(x, y - 2.4, 7.4, 4.4), Ink, flat: Shade);
    }
}

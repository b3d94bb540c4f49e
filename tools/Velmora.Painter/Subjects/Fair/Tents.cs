using Velmora.Painter.Subjects.Races;

namespace Velmora.Painter.Subjects.Fair;

/// <summary>The fair's tents, and small ones that are open in front.</summary>
sealed class Tents : ISubjects
{
    /// <summary>The y of a tent's eaves.</summary>
    const double Eaves = -62;

    /// <summary>The y of a tent's top.</summary>
    const double Top = -134;

    public void AddTo(Album album)
    {
        foreach (var beat in new[] { 0, 1 })
        {
            album.Add($"fair_tent/red-{beat + 1}", () => Tent(Berry, 74, beat));
            album.Add($"fair_tent/blue-{beat + 1}", () => Tent(Sky, 54, beat));
            foreach (var (name, ramp) in new[] { ("red", Berry), ("blue", Sky), ("gold", Gold) })
                album.Add($"fair_booth/{name}-{beat + 1}", () => Booth(ramp, beat));
        }
    }

    /// <summary>Half the tent's width at a height: the cloth sags between its top and the eaves.</summary>
    static double SideOfTent(double half, double y) => 3 + (half - 3) * Pow((y - Top) / (Eaves - Top), 1.5);

    /// <summary>A tent in daylight.</summary>
    internal static Figure ByDay(Ramp ramp, double half)
    {
        var fig = Dusk.Pair((int)half * 2 + 24, 160).Thing;
        var wall = fig.Part(Box(8 - half, Eaves + 4, half - 8, 0, 1), Cream, flat: Base);
        fig.Change(
            wall,
            dot => (Mod(Floor((dot.X + half) / 11), 2) == 0 ? ramp : Cream, dot.X > half * 0.4 ? Shade : Base)
        );
        var roof = fig.Part(Where((x, y) => y is > Top and < Eaves && Abs(x) < SideOfTent(half, y)), Cream, flat: Base);
        fig.Change(
            roof,
            dot =>
            {
                var across = dot.X / SideOfTent(half, dot.Y);
                var isStripe = Mod(Floor((across + 1) * 5.5), 2) == 0;
                return (
                    isStripe ? ramp : Cream,
                    across < -0.45 ? Light
                    : across > 0.5 ? Shade
                    : Base
                );
            }
        );
        // scallops along the eaves
        var scallops = (int)(half / 5);
        for (var k = 0; k < scallops; k++)
            fig.Part(
                Ellipse(-half + (k + 0.5) * 2 * half / scallops, Eaves + 2, half / scallops + 0.6, 6),
                k % 2 == 0 ? ramp : Cream,
                clip: Below(Eaves)
            );
        // the entrance, and the flag
        fig.Part(Opening(0, 0, 28, 46, 3), ramp);
        fig.Part(Tube((0, Top, 1), (0, Top - 16, 1)), Wood);
        fig.Part(Polygon([(1, Top - 16), (16, Top - 11), (1, Top - 6)], 1), Gold);
        fig.Part(Ellipse(0, Top, 4), Gold);
        return fig;
    }

    static Picture Tent(Ramp ramp, double half, int beat)
    {
        var fig = ByDay(ramp, half);
        var lights = Dusk.Pair((int)half * 2 + 24, 160).Lights;
        PaintGlow(lights, Opening(0, 0, 28, 46, 0), -10);
        lights.Lamps(
            Enumerable.Range(0, 13).Select(k => (-half + 2 + k * (2 * half - 4) / 12, Eaves + 8 - Abs(k - 6) * 0.5)),
            beat
        );
        foreach (var side in Sides)
            lights.Lamps(
                Enumerable.Range(1, 5).Select(k => Top + 4 + k * 12.0).Select(y => (side * SideOfTent(half, y), y)),
                beat
            );
        return Dusk.Lit(fig, lights);
    }

    /// <summary>A small tent, open in front and lit inside. Races show it by day.</summary>
    static Picture Booth(Ramp ramp, int beat)
    {
        var fig = FairForRunners.Pavilion(ramp);
        var lights = Standing(fig.Width, fig.Height, fig.Height - 6);
        PaintGlow(lights, Box(-21, -26, 21, 0), -6);
        lights.Lamps(Enumerable.Range(0, 8).Select(k => (-28 + k * 8.0, -27.0)), beat);
        return Dusk.Lit(fig, lights);
    }

    /// <summary>Paints light that comes from inside a tent, brighter towards the floor.</summary>
    static void PaintGlow(Figure lights, Shape opening, double low)
    {
        lights.Fill(opening, Gold, Base);
        lights.Fill(Within(opening, Ellipse(0, low, 13, 24)), Gold, Light);
        lights.Fill(Within(opening, Ellipse(0, low + 10, 11, 20)), Gold, Shine);
    }
}

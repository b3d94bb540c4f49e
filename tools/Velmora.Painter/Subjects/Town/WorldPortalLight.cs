using Velmora.Painter.Subjects.Places;
using static Velmora.Painter.Subjects.Town.WorldPortal;

namespace Velmora.Painter.Subjects.Town;

/// <summary>The light that turns inside the arch of the portal into all worlds, and the sparks that fly out.</summary>
sealed class WorldPortalLight : ISubjects
{
    /// <summary>The number of pictures in which the whirl's arms, one for each world, turn once.</summary>
    const int Turns = 12;

    public void AddTo(Album album)
    {
        // In the dark all arms look alike, so fewer pictures are enough.
        for (var i = 0; i < Turns / 2; i++)
        {
            var turn = -2.0 * i / Turns;
            album.Add($"world_portal/dark-{i + 1}", () => Dark(turn));
        }
        for (var i = 0; i < Turns; i++)
        {
            var turn = -3.0 * i / Turns;
            album.Add($"world_portal/calm-{i + 1}", () => Whirl(turn, isCalm: true));
            album.Add($"world_portal/awake-{i + 1}", () => Whirl(turn));
        }
        foreach (var (name, ramp) in new[] { ("forest", Meadow), ("toy", Ember), ("music", Violet) })
        {
            album.Add($"world_portal/spark-{name}", () => Air.Bits([".4.", "434", ".4."], ramp));
            album.Add($"world_portal/ray-{name}", () => Air.Bits(["4", "4", "3", "3", "3"], ramp));
        }
    }

    /// <summary>Distance of a point from the whirl's middle; the whole opening lies within 1.</summary>
    static double Reach(double x, double y) => Hypot(x / (HalfWidth * 1.35), (y - Top - 10) / (HalfWidth * 1.7));

    /// <summary>The whirl's arm on which a point lies, and how far across it, in one number.</summary>
    static double Arm(double x, double y, double turn) =>
        Mod(
            Atan2((y - Top - 10) / (HalfWidth * 1.7), x / (HalfWidth * 1.35)) / (2 * PI) * 3 + Reach(x, y) * 1.7 + turn,
            3
        );

    static Picture Dark(double turn)
    {
        var fig = Step();
        var sky = fig.Fill(Opening(0), Stage, Shade);
        fig.Shade(sky & fig.Mask((x, y) => Arm(x, y, turn) % 1 > 0.5), Line);
        foreach (var (x, y) in new[] { (-12, -58), (9, -64), (4, -38), (-7, -26), (15, -44) })
            fig.Stamp(x, y, ["*"], new() { ['*'] = (Stage, Shine) });
        return fig.Image();
    }

    /// <summary>The portal's light: a whirl with an arm for each world, brighter towards the middle.</summary>
    /// <param name="isCalm">Whether the light is a little darker, because nobody is near.</param>
    static Picture Whirl(double turn, bool isCalm = false)
    {
        Ramp[] worlds = [Meadow, Ember, Violet];
        var fig = Step();
        var dim = isCalm ? 1 : 0;
        fig.Change(
            fig.Fill(Opening(0), Stage, Shade),
            dot =>
            {
                var arm = Arm(dot.X, dot.Y, turn);
                var reach = Reach(dot.X, dot.Y);
                return reach < 0.2 ? (Cream, Shine - dim)
                    : reach < 0.5 && arm % 1 > 0.56 ? (Gold, Light - dim)
                    : (
                        worlds[(int)arm],
                        (arm % 1) switch
                        {
                            < 0.3 => Shade,
                            < 0.66 => Base - dim,
                            _ => Light - dim,
                        }
                    );
            }
        );
        return fig.Image();
    }
}

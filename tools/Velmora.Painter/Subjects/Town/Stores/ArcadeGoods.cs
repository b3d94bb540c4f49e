using Velmora.Painter.Subjects.Interface;

namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>Things inside the arcade besides its machines.</summary>
sealed class ArcadeGoods : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddStanding("arcade_goods/desk", Desk);
        album.Add("dance_floor", DanceFloor, "rest", "up", "down", "left", "right");
        album.Add("arcade_goods/repair", Repair);
    }

    /// <summary>The counter where tickets are exchanged for prizes.</summary>
    static Picture Desk()
    {
        var (fig, _, _) = Counter.Build(128, Stage, Violet);
        // a case with prizes on small cushions
        fig.Fill(Box(-58, -26, 58, -6), Ink, Shade);
        foreach (
            var (x, prize) in new[]
            {
                (-43, PlayIcons.Slime()),
                (-21, PlayIcons.Star(Gold)),
                (0, PrizeIcons.Trophy()),
                (23, PrizeIcons.Gift()),
                (46, GoodsIcons.Hat()),
            }
        )
        {
            fig.Part(Ellipse(x, -8, 8, 2.4), Violet, light: 0.2);
            fig.Paste(prize, x, -16);
        }
        // tubes of neon light
        foreach (var (y, ramp) in new[] { (-29, Sky), (-4, Petal) })
        {
            fig.Fill(Box(-62, y, 62, y + 2), ramp, Base);
            fig.Fill(Box(-62, y, 62, y + 1), ramp, Shine);
        }
        // sweets
        fig.Part(Box(-58, -57, -36, -40, 2), FeltMint, light: 0.3, glossy: true, contact: 2);
        foreach (
            var (x, y, ramp) in new[]
            {
                (-54, -46, Berry),
                (-49, -44, Gold),
                (-44, -46, Sky),
                (-51, -50, Leaf),
                (-45, -51, Petal),
                (-41, -43, Violet),
            }
        )
            fig.Part(Ellipse(x, y, 2.4), ramp, seam: Seam.Shade);
        fig.Part(Box(-60, -61, -34, -56, 1.5), Berry, glossy: true);
        // a strip of tickets
        for (var i = 0; i < 4; i++)
            fig.Part(Box(36 + i * 6, -44 - i % 2, 42 + i * 6, -39 - i % 2, 0.6), Gold, flat: Light);
        return fig.Image();
    }

    /// <summary>A dance game with four arrows that light up; the player hops on the right one.</summary>
    /// <param name="lit">The arrow that is lit, because somebody stands on it.</param>
    static Picture DanceFloor(string lit)
    {
        string[] up = ["...aa...", "..aaaa..", ".aaaaaa.", "aaaaaaaa", "...aa...", "...aa..."];
        string[] down = [.. up.Reverse()];
        string[] right = [.. Enumerable.Range(0, 8).Select(column => string.Concat(down.Select(row => row[column])))];
        string[] left = [.. right.Select(row => string.Concat(row.Reverse()))];
        var fig = new Figure(84, 62, origin: (42, 31));
        // the edge and the floor
        fig.Part(Box(-38, -24, 38, 27, 3), Plum);
        fig.Part(Box(-38, -27, 38, 22, 3), Plum, flat: Base);
        foreach (
            var (name, x, y, ramp, arrow) in new[]
            {
                ("up", -12.5, -25, Sky, up),
                ("down", -12.5, 5, Gold, down),
                ("left", -36, -10, Petal, left),
                ("right", 11, -10, Leaf, right),
            }
        )
        {
            var isLit = name == lit;
            fig.Part(Box(x, y, x + 25, y + 15, 1.5), ramp, flat: isLit ? Light : Shade);
            fig.Stamp(
                x + 12.5 - arrow[0].Length / 2.0,
                y + 7.5 - arrow.Length / 2.0,
                arrow,
                new() { ['a'] = (ramp, isLit ? Shine : Light) }
            );
        }
        return fig.Image();
    }

    /// <summary>The beaver, who repairs a machine from below and is mostly hidden.</summary>
    static Picture Repair()
    {
        var fig = Standing(80, 34, 28, right: 11, down: -9);
        // the tail, the legs, the feet
        var tail = fig.Part(Ellipse(12, -5, 11, 5.4, 2.4, turn: 8), Soil);
        fig.Shade(tail & fig.Mask((x, y) => Mod(Floor(x + y), 3) == 0), Shade);
        foreach (var x in new[] { -10, 0 })
        {
            fig.Part(Tube((x, -12, 3), (x, -5, 3)), Chestnut);
            fig.Part(Ellipse(x, -4, 4, 3.4, 2.4), Soil, light: 0.1);
            fig.Stamp(x - 2, -4, ["*.*"], new() { ['*'] = (Soil, Line) });
        }
        // a spanner
        fig.Part(Tube((-26, -2, 1.2), (-18, -5, 1.2)), Steel, glossy: true);
        fig.Part(Without(Ellipse(-17, -6, 3), Ellipse(-15.4, -7.4, 1.4)), Steel, glossy: true);
        return fig.Image();
    }
}

using Velmora.Painter.Subjects.Characters;
using Velmora.Painter.Subjects.Characters.Townsfolk;

namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>A nest with three sleeping young magpies. Only a nook has one, so the album doesn't.</summary>
static class MagpieNest
{
    public static Picture Draw()
    {
        var fig = Standing(112, 64, 58);
        var dice = Dice.Plain(5);
        var chick = Neighbours.Stand(new Magpie(), new() { Face = Face.Blink }).Trimmed();
        chick = chick.Crop(0, 0, chick.Width, 28);
        foreach (var (x, up) in new[] { (-24, 33), (24, 32), (0, 30) })
            fig.Paste(chick, x, -up);
        Ramp[] ramps = [Wood, Straw, Soil, Wood];
        for (var k = 0; k < 44; k++)
        {
            var row = k / 11;
            var turn = dice.Between(-0.4, 0.4);
            var (x, y) = ((k % 11 - 5) * (9.4 - row * 1.3), -19 + row * 5 + dice.Between(-1, 1));
            var (dx, dy) = (9 * Cos(turn), 9 * Sin(turn));
            fig.Part(Tube((x - dx, y - dy, 1.5), (x + dx, y + dy, 1.8)), ramps[k % 4], smooth: 1, light: -0.1);
        }
        return fig.Image();
    }
}

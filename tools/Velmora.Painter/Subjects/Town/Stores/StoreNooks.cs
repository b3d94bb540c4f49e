using Velmora.Painter.Subjects.Characters;
using Velmora.Painter.Subjects.Characters.Townsfolk;
using Velmora.Painter.Subjects.Dungeon;

namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>
/// Small chambers around a store's room that no customer enters: above and below the room for tall windows, and at both
/// sides for wide ones. Animals live there, or the shopkeeper stores things. They are dimly lit, so that the room
/// stands out.
/// </summary>
sealed class StoreNooks : ISubjects
{
    /// <summary>Pixels around the chamber, for its rim.</summary>
    const int Margin = 4;

    /// <summary>Height of the line between wall and floor above the chamber's lower edge.</summary>
    const int FloorHeight = 40;

    /// <param name="Roundness">Shape of the chamber: 2 is an ellipse; higher values are more like a box.</param>
    /// <param name="Wall">The wall's tones, from unlit to brightest.</param>
    /// <param name="Floor">The floor's tones, from unlit to brightest.</param>
    readonly record struct House(double Roundness, double Wobble, Tone Rim, Tone[] Wall, Tone[] Floor);

    const string NestOfChicks = "nest";

    /// <summary>
    /// A thing in the chamber. Its picture is placed by the middle of its foot: pixels right of the chamber's middle,
    /// and above its lower edge.
    /// </summary>
    readonly record struct Thing(string Name, int X, int Up);

    /// <summary>A light in the chamber, and how far it reaches.</summary>
    readonly record struct Lamp(int X, int Up, int Reach)
    {
        /// <summary>
        /// The brightness of a point in steps, up to the last tone of a <see cref="House"/>. On the floor, the pool of
        /// light is flat.
        /// </summary>
        public int LightAt(double x, double up) =>
            (
                up > FloorHeight
                    ? Hypot(x - X, (up - Up) * 1.2) / Reach
                    : Hypot((x - X) * 0.9, (up - FloorHeight * 0.6) * 2.6) / Reach
            ) switch
            {
                < 0.42 => 3,
                < 0.7 => 2,
                < 1 => 1,
                _ => 0,
            };
    }

    static readonly Dictionary<string, House> houses = new()
    {
        ["clothes"] = new(
            3,
            0,
            (Plum, Base),
            [(Ink, Line), (Plum, Line), (Plum, Shade), (Petal, Line)],
            [(Ink, Line), (Soil, Line), (Soil, Shade), (Path, Line)]
        ),
        ["accessories"] = new(
            2.8,
            0.2,
            (Wood, Shade),
            [(Ink, Line), (Plum, Line), (Soil, Line), (Soil, Shade)],
            [(Ink, Line), (Plum, Line), (Plum, Shade), (Plum, Base)]
        ),
        ["rides"] = new(
            3.6,
            0.08,
            (Wood, Shade),
            [(Ink, Line), (Soil, Line), (Chestnut, Shade), (Wood, Shade)],
            [(Soil, Line), (Soil, Shade), (Path, Line), (Straw, Shade)]
        ),
        ["arcade"] = new(
            24,
            0,
            (Violet, Shade),
            [(Ink, Line), (Ink, Shade), (Stage, Shade), (Stage, Base)],
            [(Ink, Line), (Stage, Shade), (Stage, Base), (Stage, Light)]
        ),
    };

    /// <param name="Side">Where the chamber lies, seen from the room.</param>
    /// <param name="Outdoors">Paints the ground and the sky where there is no chamber, but an opening to the outside.</param>
    sealed record Nook(
        string Store,
        string Side,
        (int Width, int Height) Size,
        Lamp[] Lamps,
        Thing[] Things,
        Action<Figure, Area>? Outdoors = null
    );

    static readonly (int Width, int Height) wide = (264, 104);
    static readonly (int Width, int Height) low = (264, 80);
    static readonly (int Width, int Height) tall = (104, 156);

    static readonly Nook[] nooks =
    [
        new(
            "accessories",
            "above",
            wide,
            [new(-84, 60, 84), new(78, 60, 84)],
            [
                new("firefly_jar/glow-1", -84, 52),
                new("firefly_jar/glow-2", 78, 52),
                new("jewel_goods/heap", -58, 12),
                new("chest/ajar", 58, 16),
                new(NestOfChicks, 4, 10),
            ]
        ),
        new(
            "accessories",
            "below",
            wide,
            [new(-74, 40, 80), new(46, 50, 96)],
            [
                new("crystals/crystals", -88, 30),
                new("toadstools/violet", -58, 18),
                new("jewel_goods/dome-ring", 62, 24),
                new("mole/peek", 20, 14),
                new("toadstools/young", 92, 24),
            ]
        ),
        new(
            "accessories",
            "left",
            tall,
            [new(0, 96, 96)],
            [new("firefly_jar/glow-3", 20, 92), new("wooden_owl/peeks", -16, 34), new("prize_chest_gem/ajar", 16, 14)]
        ),
        new(
            "accessories",
            "right",
            tall,
            [new(-6, 80, 96)],
            [new("firefly_jar/glow-1", -18, 94), new("treasure_table/front", 4, 28), new("chest/shut", -14, 12)]
        ),
        new(
            "arcade",
            "above",
            wide,
            [new(36, 52, 92)],
            [
                new("arcade_machine/off-green", -98, 18),
                new("arcade_machine/off-red", -46, 18),
                new("arcade_machine/lit-1", 36, 18),
                new("blue_slime/back-rest", 34, 6),
                new("gift_box/gift_box", 94, 18),
            ]
        ),
        new(
            "arcade",
            "below",
            wide,
            [new(0, 60, 110)],
            [
                new("plush_root_king/front", -52, 22),
                new("plush_wind_up_lord/front", -8, 22),
                new("plush_maestro/front", 36, 22),
                new("gift_box/gift_box", -98, 22),
                new("loudspeaker/idle", 92, 22),
            ]
        ),
        new("arcade", "left", tall, [new(0, 118, 84)], [new("neon_sign/heart", 0, 94), new("toy_robot/asleep", 0, 16)]),
        new(
            "arcade",
            "right",
            tall,
            [new(0, 118, 84)],
            [new("neon_sign/star", 0, 94), new("rocking_horse/side", 0, 18)]
        ),
        new(
            "rides",
            "above",
            wide,
            [new(70, 56, 110)],
            [
                new("stable_goods/hay", -88, 28),
                new("stable_goods/hay", -50, 20),
                new("stable_goods/hay", -70, 46),
                new("stable_goods/snail", 14, 14),
                new("lantern/lantern", 70, 26),
            ]
        ),
        new(
            "rides",
            "below",
            low,
            [],
            [
                .. Enumerable.Range(-4, 9).Select(number => new Thing("fence/10", number * 32, 46)),
                new("stable_goods/hay", -92, 42),
                new("stable_goods/tortoise", 6, 13),
                new("stable_goods/hurdle", 74, 11),
            ],
            TrainingGround.Paint
        ),
        new(
            "clothes",
            "above",
            wide,
            [new(-40, 54, 110)],
            [
                new("chest_of_drawers/front", -84, 28),
                new("acorn_lamp/front", -50, 26),
                new("patchwork_bed/front", 0, 8),
                new("nightcap_ghost/rest", 62, 22),
            ]
        ),
        new(
            "clothes",
            "below",
            wide,
            [new(20, 56, 110)],
            [
                new("clothes_goods/spool", -78, 20),
                new("clothes_goods/rail", 0, 20),
                new("moth/shut", 10, 56),
                new("acorn_lamp/front", 70, 24),
            ]
        ),
        new(
            "clothes",
            "left",
            tall,
            [new(0, 80, 96)],
            [new("star_globe/1", 2, 30), new("clothes_goods/spool-gold", -20, 12)]
        ),
        new(
            "clothes",
            "right",
            tall,
            [new(0, 70, 96)],
            [new("writing_desk/front", 0, 30), new("nightcap_cushion/front", 8, 12)]
        ),
    ];

    public void AddTo(Album album)
    {
        foreach (var nook in nooks)
            album.Add($"{nook.Store}_room_nooks/{nook.Side}", () => Draw(album, nook));
    }

    static Picture Draw(Album album, Nook nook)
    {
        var (house, (width, height), lamps, things) = (houses[nook.Store], nook.Size, nook.Lamps, nook.Things);
        var fig = new Figure(width + 2 * Margin, height + 2 * Margin, origin: (Margin + width / 2, Margin + height));
        var wobble = new Hills(width + things.Length, 30);
        var inside = fig.Mask(
                (x, y) =>
                    Pow(Abs(x / width * 2), house.Roundness) + Pow(Abs(y / height * 2 + 1), house.Roundness)
                    < 1 - house.Wobble * (1 + wobble.At(x, y)) / 2
            )
            .Smoothed();
        if (nook.Outdoors is { } paint)
            paint(fig, inside);
        else
            PaintChamber(fig, inside, house, lamps);
        foreach (var thing in things.OrderByDescending(thing => thing.Up))
        {
            var picture = (thing.Name == NestOfChicks ? Nest() : album[thing.Name]).Trimmed();
            var lights = lamps.Select(lamp =>
                ((double)(lamp.X - thing.X), (double)(thing.Up - lamp.Up), lamp.Reach * 0.5)
            );
            if (nook.Outdoors is null)
                picture = Gloom.Darken(picture.At(picture.Width / 2.0, picture.Height), [Gold, Petal], [.. lights]);
            fig.Paste(picture, thing.X, -thing.Up - picture.Height / 2.0);
        }
        // Outdoors, a fence goes on behind the rim.
        if (nook.Outdoors is not null)
            fig.Change(~inside, static _ => (Ramp.None, Line));
        var ring = inside.Beside() & ~inside;
        fig.Paint(ring, Ink, Line);
        fig.Paint((inside | ring).Beside() & ~inside & ~ring, house.Rim);
        return fig.Image().At(Margin + width / 2.0, Margin + height / 2.0);
    }

    static void PaintChamber(Figure fig, Area inside, House house, Lamp[] lamps)
    {
        int Light(double x, double up) => lamps.Max(lamp => lamp.LightAt(x, up));
        fig.Change(inside, dot => (-dot.Y > FloorHeight ? house.Wall : house.Floor)[Light(dot.X, -dot.Y)]);
        // The line at the wall's foot, and the shadow of the upper rim.
        fig.Change(inside & fig.Mask((_, y) => Abs(y + FloorHeight) < 1), _ => house.Wall[0]);
        fig.Change(inside & (~inside).Shifted(0, 5), _ => house.Wall[0]);
    }

    /// <summary>A nest with three sleeping young magpies.</summary>
    static Picture Nest()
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

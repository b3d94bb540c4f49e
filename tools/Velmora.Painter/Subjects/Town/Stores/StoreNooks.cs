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

    /// <summary>The look of all chambers of a store.</summary>
    /// <param name="Roundness">Shape of the chamber: 2 is an ellipse; higher values are more like a box.</param>
    /// <param name="Wobble">How uneven the chamber's edge is: 0 is smooth.</param>
    /// <param name="Wall">The wall's tones, from unlit to brightest.</param>
    /// <param name="Floor">The floor's tones, from unlit to brightest.</param>
    readonly record struct House(double Roundness, double Wobble, Tone Rim, Tone[] Wall, Tone[] Floor);

    static readonly Dictionary<string, House> houses = new()
    {
        ["clothes"] = new(
            Roundness: 3,
            Wobble: 0,
            Rim: (Plum, Base),
            Wall: [(Ink, Line), (Plum, Line), (Plum, Shade), (Petal, Line)],
            Floor: [(Plum, Line), (Soil, Line), (Soil, Shade), (Path, Line)]
        ),
        ["accessories"] = new(
            Roundness: 2.8,
            Wobble: 0.2,
            Rim: (Wood, Shade),
            Wall: [(Ink, Line), (Plum, Line), (Soil, Line), (Soil, Shade)],
            Floor: [(Ink, Line), (Plum, Line), (Plum, Shade), (Plum, Base)]
        ),
        ["rides"] = new(
            Roundness: 3.6,
            Wobble: 0.08,
            Rim: (Wood, Shade),
            Wall: [(Ink, Line), (Soil, Line), (Chestnut, Shade), (Wood, Shade)],
            Floor: [(Soil, Line), (Soil, Shade), (Path, Line), (Straw, Shade)]
        ),
        ["arcade"] = new(
            Roundness: 24,
            Wobble: 0,
            Rim: (Violet, Shade),
            Wall: [(Ink, Line), (Ink, Shade), (Stage, Shade), (Stage, Base)],
            Floor: [(Ink, Line), (Stage, Shade), (Stage, Base), (Stage, Light)]
        ),
    };

    public void AddTo(Album album)
    {
        foreach (var nook in Nook.All)
            album.Add($"{nook.Store}_room_nooks/{nook.Side}", () => Draw(album, nook));
    }

    static Picture Draw(Album album, Nook nook)
    {
        var house = houses[nook.Store];
        var (width, height) = nook.Size;
        var fig = new Figure(width + 2 * Margin, height + 2 * Margin, origin: (Margin + width / 2, Margin + height));
        var inside = ShapeOf(fig, nook, house);
        if (nook.Outdoors is { } paintGround)
        {
            paintGround(fig, inside);
            PutThings(thing => thing.Draw(album).Trimmed());
            // A fence goes on behind the rim.
            fig.Change(~inside, static _ => (Ramp.None, Line));
        }
        else
        {
            PaintChamber(fig, inside, house, nook.Lamps);
            PutThings(thing => Dim(thing.Draw(album).Trimmed(), thing, nook.Lamps));
        }
        var ring = inside.Beside() & ~inside;
        fig.Paint(ring, Ink, Line);
        fig.Paint((inside | ring).Beside() & ~inside & ~ring, house.Rim);
        return fig.Image().At(Margin + width / 2.0, Margin + height / 2.0);

        void PutThings(Func<Nook.Thing, Picture> draw)
        {
            foreach (var thing in nook.Things.OrderByDescending(thing => thing.Up))
            {
                var picture = draw(thing);
                var (x, y) = (thing.X, -thing.Up - picture.Height / 2.0);
                PaintShadow(fig, picture, x, y, house.Floor);
                fig.Paste(picture, x, y);
            }
        }
    }

    static Area ShapeOf(Figure fig, Nook nook, House house)
    {
        var (width, height) = nook.Size;
        var wobble = new Hills(width + nook.Things.Length, 30);
        return fig.Mask(
                (x, y) =>
                    Pow(Abs(x / width * 2), house.Roundness) + Pow(Abs(y / height * 2 + 1), house.Roundness)
                    < 1 - house.Wobble * (1 + wobble.At(x, y)) / 2
            )
            .Smoothed();
    }

    static void PaintChamber(Figure fig, Area inside, House house, Nook.Lamp[] lamps)
    {
        int Light(double x, double up) => lamps.Max(lamp => lamp.LightAt(x, up));
        fig.Change(inside, dot => (-dot.Y > Nook.FloorHeight ? house.Wall : house.Floor)[Light(dot.X, -dot.Y)]);
        // The line at the wall's foot, and the shadow of the upper rim.
        fig.Change(inside & fig.Mask((_, y) => Abs(y + Nook.FloorHeight) < 1), _ => house.Wall[0]);
        fig.Change(inside & (~inside).Shifted(0, 5), _ => house.Wall[0]);
    }

    /// <summary>
    /// Paints the shadow that belongs to a thing's picture: the floor gets its next darker tone, and all else is a step
    /// darker. Where no light falls, there is no shadow.
    /// </summary>
    static void PaintShadow(Figure fig, Picture thing, double x, double y, Tone[] floor)
    {
        var (left, top) = ((int)(fig.Left + x - thing.Width / 2.0), (int)(fig.Top + y - thing.Height / 2.0));
        var shadow = new Area(thing.Width, thing.Height, (i, j) => thing[i, j].A is > 0 and < 255);
        fig.Change(
            new(fig.Width, fig.Height, (column, row) => shadow[column - left, row - top]),
            dot =>
                Array.IndexOf(floor, new Tone(dot.Ramp, dot.Step)) is >= 0 and var light ? floor[Max(0, light - 1)]
                : dot.Step > Palette.Shade ? (dot.Ramp, dot.Step - 1)
                : (dot.Ramp, dot.Step)
        );
    }

    /// <summary>Darkens a thing's picture where the chamber's lights don't reach it.</summary>
    static Picture Dim(Picture picture, Nook.Thing thing, Nook.Lamp[] lamps)
    {
        var lights = lamps.Select(lamp => ((double)(lamp.X - thing.X), (double)(thing.Up - lamp.Up), lamp.Reach * 0.5));
        return Gloom.Darken(picture.At(picture.Width / 2.0, picture.Height), [Gold, Petal], [.. lights]);
    }
}

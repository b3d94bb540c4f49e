/*
 * Draws small scenes offscreen and compares single pixels, whole rows or whole pictures with
 * colours worked out by hand. A test hands a callback to Offscreen.Draw for one shot, or several
 * to Offscreen.Film for one shot each; the callback fills the frame's World and Interface lists.
 * Film is used where a later frame must show what an earlier one left behind, such as a backdrop
 * or a changed sheet. Letters turns text into pictures and shots back into text. Expected colours
 * are eight lowercase hex digits, red first and alpha last.
 */
using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Tests.Drawing;

public class RendererTests
{
    /// <summary>
    /// Shrinks a picture from one unit a pixel to the size of an art pixel in the world. It stands
    /// left of a translation in each product, so that the translation is still counted in world
    /// units.
    /// </summary>
    static readonly Matrix3x2 Art = Matrix3x2.CreateScale(1f / Frame.ArtPixels);

    [Fact]
    public void A_look_flashes_tints_fades_glows_and_swaps_colours()
    {
        // Entry 255 is the only one filled, and the red pixel must come out as its blue. Asking
        // again with the same table must give the same row, not a second one.
        var palettes = new Palettes();
        var table = new Color[256];
        table[255] = Color.Parse("#0000ff");
        var swapped = palettes.Row(table);
        Assert.Equal(swapped, palettes.Row(table));

        // Worked from red ff0000 on 333333: half a flash goes halfway to white, ff8080. The tint
        // multiplies, so its green finds nothing to colour. Half alpha mixes 127.5 + 25.5 = 153,
        // or 99, in red and 25.5, or 19, in the others. Glow adds the background instead of
        // covering it, ff3333. The last case shows the order: the palette swaps to blue first,
        // then the flash lightens that blue.
        Assert.Equal("ff0000ff", Seen(Look.Plain));
        Assert.Equal("ff8080ff", Seen(Look.Plain with { Flash = 0.5f }));
        Assert.Equal("800000ff", Seen(new Look(Color.Parse("#80ff00"))));
        Assert.Equal("991919ff", Seen(new Look(Color.White.WithAlpha(0.5f))));
        Assert.Equal("ff3333ff", Seen(Look.Plain with { Glow = true }));
        Assert.Equal("0000ffff", Seen(Look.Plain with { Palette = swapped }));
        Assert.Equal("8080ffff", Seen(Look.Plain with { Palette = swapped, Flash = 0.5f }));

        string Seen(Look look) =>
            Offscreen.Draw(
                1,
                1,
                frame =>
                {
                    // The grey background is what makes alpha and glow visible: on black, a
                    // glowing red would look like a plain one.
                    frame.Background = Color.Parse("#333333");
                    frame.Palettes = palettes;
                    frame.Interface.Add(Letters.Picture("r"), Matrix3x2.CreateTranslation(-0.5f, -0.5f), 0, look);
                }
            )[0, 0];
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Wherever_the_camera_stands_every_art_pixel_is_equally_large(int zoom)
    {
        // One row of 32 pixels, red and green in turn, so that each art pixel differs from its
        // neighbours.
        var tile = Letters.Picture(string.Concat(Enumerable.Repeat("rg", 16)));
        // The camera moves by 1/64 a frame, half an art pixel, so that every second frame stands
        // between two art pixels.
        var draws = Enumerable.Range(0, 64).Select<int, Action<Frame>>(step => frame => Draw(frame, step / 64f));

        foreach (var shot in Offscreen.Film(50 * zoom, 1, [.. draws]))
        {
            // Cuts the row at each change of colour: "rrggrr" becomes "rr", "gg", "rr". The first
            // and last stripes may be cut off by the picture's edge and are left out. A gap
            // between two tiles would show as a stripe of the wrong length.
            var stripes = Letters.Read(shot).Replace("rg", "r g").Replace("gr", "g r").Split(' ');
            Assert.All(stripes[1..^1], stripe => Assert.Equal(zoom, stripe.Length));
        }

        void Draw(Frame frame, float camera)
        {
            // The shot is one pixel high, so half its height in the world is half a screen pixel:
            // 0.5 / (ArtPixels * zoom).
            frame.LookAt(new Vector2(100 + camera, 0), 0.5f / (Frame.ArtPixels * zoom));
            // Five tiles reach from 98 to 103, more than the camera sees on its way from 100 to
            // 101. Each is lowered by half an art pixel, so that its single row lies around y = 0,
            // where the camera looks.
            for (var x = 98; x < 103; x++)
                frame.World.Add(tile, Art * Matrix3x2.CreateTranslation(x, -1f / 64), 0, Look.Plain);
        }
    }

    [Fact]
    public void Between_two_zooms_the_larger_one_is_scaled_down()
    {
        var shot = Offscreen.Draw(
            30,
            30,
            frame =>
            {
                // At 1.5 the 30 pixels make a canvas of 20 units with its origin in the middle.
                // The rectangle fills the lower left quarter, which is columns 0 to 14 and rows 15
                // to 29 of the shot.
                frame.SetCanvas(1.5f);
                frame.Interface.AddRectangle(new Vector2(10, 10), Matrix3x2.CreateTranslation(-10, -10), 0, Look.Plain);
            }
        );

        // The view rounds 1.5 up to the whole zoom 2. The four points below lie inside, inside,
        // right of the rectangle and above it; they keep a pixel away from its edges, where
        // scaling may blend colours.
        Assert.Equal(2, new View(new Vector2(30, 30), Vector2.Zero, 1.5f).Zoom);
        Assert.Equal(
            ["ffffffff", "ffffffff", "000000ff", "000000ff"],
            [shot[1, 16], shot[13, 28], shot[16, 16], shot[1, 13]]
        );
    }

    [Fact]
    public void Lights_brighten_the_dark_in_whole_art_pixels()
    {
        const int zoom = 3;
        var shot = Offscreen.Draw(
            96 * zoom,
            96 * zoom,
            frame =>
            {
                // The camera stands at 0.3, which is 9.6 art pixels, so the grid of the light
                // can't match the screen by chance. Half a height of 1.5 makes 96 art pixels fill
                // 288 screen pixels, three each.
                frame.LookAt(new Vector2(0.3f, 0), 1.5f);
                frame.Ambient = Color.Parse("#000033");
                frame.World.AddLight(Vector2.Zero, 1, Color.Parse("#ff0000"));
                frame.World.AddRectangle(
                    new Vector2(128, 96),
                    Art * Matrix3x2.CreateTranslation(-2, -1.5f),
                    0,
                    Look.Plain
                );
                // Two art pixels square in the lower left, away from the light, and white only
                // because it is unlit.
                frame.World.AddRectangle(
                    new Vector2(2, 2),
                    Art * Matrix3x2.CreateTranslation(-1, -1),
                    0,
                    Look.Plain with
                    {
                        Unlit = true,
                    }
                );
            }
        );
        // The middle row runs through the centre of the light. The steps are the columns whose
        // colour differs from the one to their left.
        var row = Enumerable.Range(0, shot.Width).Select(x => shot[x, 48 * zoom]).ToList();
        var steps = row.Index()
            .Where(at => at.Index > 0 && at.Item != row[at.Index - 1])
            .Select(at => at.Index)
            .ToList();

        // Column 0 lies at -1.2, beyond the light's radius of 1, and shows only the ambient
        // colour. Column 115 is the light's centre, 1.2 units from the left edge. The point (21,
        // 236) lies in the unlit square.
        Assert.Equal(["000033ff", "ff0031ff", "ffffffff"], [row[0], row[(int)(1.2f * 32 * zoom)], shot[21, 236]]);
        // Darkness and two steps of light, the innermost a little warmer. Within a step the card may round a colour up
        // or down.
        Assert.Equal(3, row.Select(color => (Convert.ToInt32(color[..2], 16) + 10) * 6 / 255).Distinct().Count());
        // Colours may change only at the borders of art pixels, so all steps leave the same
        // remainder when divided by the zoom.
        Assert.All(steps, at => Assert.Equal(steps[0] % zoom, at % zoom));
    }

    [Fact]
    public void A_changed_sheet_is_seen_changed()
    {
        var picture = Letters.Picture("rrr\nrrr");
        Action<Frame> draw = frame =>
            frame.Interface.Add(picture, Matrix3x2.CreateTranslation(-1.5f, -1), 0, Look.Plain);

        // The first frame draws the sheet unchanged, so the second can only be right if the change
        // reaches a sheet that was already in use.
        var shots = Offscreen.Film(
            3,
            2,
            draw,
            frame =>
            {
                // A pixel takes four bytes, so this is pixel 4, the middle of the second row in a
                // sheet three wide. The marked area must name the same pixel.
                Color.White.WriteTo(picture.Sheet.Pixels.AsSpan(4 * 4));
                picture.Sheet.MarkChanged(new PixelArea(1, 1, 1, 1));
                draw(frame);
            }
        );

        Assert.Equal(["rrr\nrrr", "rrr\nrwr"], shots.Select(Letters.Read));
    }

    [Fact]
    public void The_backdrop_stays_until_nobody_wants_it()
    {
        var shots = Offscreen.Film(
            16,
            16,
            Frame("#ff0000", true),
            Frame("#0000ff", true),
            Frame("#0000ff", false),
            Frame("#00ff00", true)
        );

        // The second frame has a blue world but still shows the red backdrop of the first. The
        // third asks for none and shows its own world, which also drops the old one: the fourth
        // takes a new backdrop, in green.
        Assert.Equal(["ff0000ff", "ff0000ff", "0000ffff", "00ff00ff"], shots.Select(shot => shot[8, 8]));

        static Action<Frame> Frame(string world, bool hasBackdrop) =>
            frame =>
            {
                frame.Background = Color.Parse(world);
                if (hasBackdrop)
                    frame.Interface.AddBackdrop(0, Look.Plain);
            };
    }

    [Fact]
    public void Lights_that_meet_keep_their_rims()
    {
        // Each light is filmed alone and then both together. They stand 2.4 apart with a radius of
        // 2, so they overlap in the middle, where the result must be the brighter of the two and
        // not their sum.
        var shots = Offscreen.Film(160, 96, Lit(-1.2f), Lit(1.2f), Lit(-1.2f, 1.2f));

        for (var x = 0; x < 160; x++)
        for (var y = 0; y < 96; y++)
            Assert.Equal(Brighter(shots[0][x, y], shots[1][x, y]), shots[2][x, y]);

        // Hex digits of equal length sort like the numbers they stand for, so comparing the
        // strings is enough.
        static string Brighter(string one, string other) => string.CompareOrdinal(one, other) > 0 ? one : other;

        static Action<Frame> Lit(params float[] lights) =>
            frame =>
            {
                frame.Ambient = Color.Parse("#333333");
                frame.World.AddRectangle(
                    new Vector2(160, 96),
                    Art * Matrix3x2.CreateTranslation(-2.5f, -1.5f),
                    0,
                    Look.Plain
                );
                foreach (var x in lights)
                    frame.World.AddLight(new Vector2(x, 0), 2, Color.White);
            };
    }

    [Fact]
    public void The_world_is_seen_beside_a_backdrop_and_through_it()
    {
        var shots = Offscreen.Film(
            16,
            16,
            Frame("#ff0000", width: 16, alpha: 1),
            Frame("#0000ff", width: 16, alpha: 1),
            Frame("#0000ff", width: 8, alpha: 1),
            Frame("#0000ff", width: 16, alpha: 0.5f)
        );

        // Column 12 lies right of the middle. In the third frame the clip ends at column 8, so the
        // blue world shows there, yet the backdrop is still wanted and stays red. The fourth frame
        // lays it at half strength over blue: 80007f.
        Assert.Equal(["ff0000ff", "ff0000ff", "0000ffff", "80007fff"], shots.Select(shot => shot[12, 8]));

        static Action<Frame> Frame(string world, float width, float alpha) =>
            frame =>
            {
                var everywhere = Matrix3x2.CreateTranslation(-8, -8);
                frame.World.AddRectangle(new(16), everywhere, 0, new Look(Color.Parse(world)));
                frame.Interface.PushClip(new(width, 16), everywhere);
                frame.Interface.AddBackdrop(0, new Look(Color.White.WithAlpha(alpha)));
                frame.Interface.PopClip();
            };
    }

    [Fact]
    public void Everything_together_looks_as_stored_bit_for_bit()
    {
        var tree = Letters.Picture("  gg  \n gggg \nggyggg\n ggyg \n  rr  \n  rr  ");
        var panel = Letters.Picture("ybby\nbwwb\nbwwb\nybby", new Margins(1, 1, 1, 1));

        // The callback depends on nothing but its frame, so both shots must be equal to the last
        // byte; a difference means that one frame leaves something behind for the next. The stored
        // picture is compared less strictly, with a few pixels allowed to differ.
        var shots = Offscreen.Film(180, 320, Draw, Draw);

        Assert.Equal(shots[0].Pixels, shots[1].Pixels);
        shots[0].ShouldLookLike("everything");

        void Draw(Frame frame)
        {
            frame.Background = Color.Parse("#86c04f");
            frame.LookAt(new Vector2(0.37f, 0.21f), 2.1f);
            frame.Ambient = Color.Parse("#6670a0");
            frame.World.AddLight(new Vector2(-0.4f, 0.3f), 1.2f, Color.Parse("#ffeeaa"));
            frame.World.AddRectangle(
                new Vector2(200, 200),
                Art * Matrix3x2.CreateTranslation(-3, -3),
                -99,
                new Look(Color.Parse("#86c04f"))
            );
            // Six rows of four trees, with remainders that mix the looks: trees 5, 10, 15 and 20
            // are turned by as many radians, 3 and 14 glow, every sixth is unlit, and the flash
            // runs from 0 to a half. The layer falls by one with each row, from 0 to -5, and stays
            // above the ground at -99.
            for (var i = 0; i < 24; i++)
                frame.World.Add(
                    tree,
                    Matrix3x2.CreateScale(3)
                        * Matrix3x2.CreateRotation(i % 5 == 0 ? i : 0)
                        * Art
                        * Matrix3x2.CreateTranslation(i % 4 * 0.71f - 1.2f, i / 4 * 0.6f - 1.6f),
                    -i / 4,
                    Look.Plain with
                    {
                        Flash = i % 7 / 12f,
                        Unlit = i % 6 == 0,
                        Glow = i % 11 == 3,
                    }
                );

            frame.SetCanvas(1.5f);
            frame.Interface.AddStretched(
                panel,
                new Vector2(80, 31),
                Matrix3x2.CreateTranslation(-40, -100),
                0,
                Look.Plain
            );
            frame.Interface.AddFilled(
                tree,
                Fill.Clockwise,
                0.6f,
                Matrix3x2.CreateScale(4) * Matrix3x2.CreateTranslation(-12, -96),
                0,
                Look.Plain
            );
        }
    }
}

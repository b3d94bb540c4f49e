/*
 * Draws small pictures through a draw list and compares the result as text, in which each letter
 * is a pixel, a dot is an empty one and rows run from top to bottom. Letters makes the pictures
 * and does the drawing, and each test fills the list in a callback. Scene coordinates grow
 * upwards, so y = 0 is the last row of the text.
 */
using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Tests.Drawing;

public class DrawListTests
{
    static readonly Matrix3x2 Here = Matrix3x2.Identity;

    [Fact]
    public void Lower_orders_lie_behind_and_equals_as_they_came()
    {
        // From back to front the orders are -50,000, 6, 7, 7 and 100,000. At x = 3 both gg and rr
        // have order 7, and the r wins because it was added later.
        var picture = Letters.Draw(
            5,
            1,
            list =>
            {
                Add(4, 100_000, "b");
                Add(2, 7, "gg");
                Add(3, 7, "rr");
                Add(1, -50_000, "yyyy");
                Add(0, 6, "www");

                void Add(float x, int order, string row) =>
                    list.Add(Letters.Picture(row), Matrix3x2.CreateTranslation(x, 0), order, Look.Plain);
            }
        );

        Assert.Equal("wwgrb", picture);
    }

    [Fact]
    public void A_stretched_picture_keeps_its_corners_and_repeats_the_rest()
    {
        // With margins of 1, a width of 7 leaves 5 pixels between the corners, filled by repeating
        // the middle: gb becomes gbgbg. At 2 by 2 there is room for the four corners only.
        var panel = Letters.Picture("rgby\nwrgw\nwgrw\nybgr", new Margins(1, 1, 1, 1));

        Assert.Equal(
            "rgbgbgy\nwrgrgrw\nwgrgrgw\nwrgrgrw\nybgbgbr",
            Letters.Draw(7, 5, list => list.AddStretched(panel, new Vector2(7, 5), Here, 0, Look.Plain))
        );
        Assert.Equal(
            "...\nry.\nyr.",
            Letters.Draw(3, 3, list => list.AddStretched(panel, new Vector2(2, 2), Here, 0, Look.Plain))
        );
    }

    [Fact]
    public void A_stretched_picture_repeats_its_empty_rim_and_not_its_neighbours_on_the_sheet()
    {
        // The cut reaches one row above and one below the letters. These rows have to stay empty
        // in the result.
        var slide = Letters.Picture("rg\nwb").Cut(new PixelArea(0, -1, 2, 4));

        Assert.Equal(
            "....\nrgrg\nwbwb\n....",
            Letters.Draw(4, 4, list => list.AddStretched(slide, new Vector2(4, 4), Here, 0, Look.Plain))
        );
    }

    [Fact]
    public void A_tiled_picture_scrolls()
    {
        var clouds = Letters.Picture("rgb\nwww");

        // The shift of 1 moves the pattern one pixel to the right, so the middle row starts with b
        // instead of r.
        Assert.Equal(
            "wwwwwww\nbrgbrgb\nwwwwwww",
            Letters.Draw(7, 3, list => list.AddTiled(clouds, new Vector2(7, 3), new Vector2(1, 1), Here, 0, Look.Plain))
        );
    }

    /// <summary>
    /// Slashes stand for line breaks. Turning fills start at the top centre: a clockwise quarter
    /// shows the upper right, three quarters leave just the upper left empty.
    /// </summary>
    [Theory]
    [InlineData(Fill.FromLeft, 0.25f, "r.../r.../r.../r...")]
    [InlineData(Fill.FromRight, 0.5f, "..rr/..rr/..rr/..rr")]
    [InlineData(Fill.FromBottom, 0.75f, "..../rrrr/rrrr/rrrr")]
    [InlineData(Fill.FromTop, 0.25f, "rrrr/..../..../....")]
    [InlineData(Fill.Clockwise, 0.25f, "..rr/..rr/..../....")]
    [InlineData(Fill.Clockwise, 0.75f, "..rr/..rr/rrrr/rrrr")]
    [InlineData(Fill.CounterClockwise, 0.25f, "rr../rr../..../....")]
    [InlineData(Fill.Clockwise, 1f, "rrrr/rrrr/rrrr/rrrr")]
    public void A_filled_picture_appears_by_and_by(Fill fill, float amount, string expected)
    {
        var square = Letters.Picture("rrrr\nrrrr\nrrrr\nrrrr");

        var picture = Letters.Draw(4, 4, list => list.AddFilled(square, fill, amount, Here, 0, Look.Plain));

        Assert.Equal(expected.Replace('/', '\n'), picture);
    }

    [Fact]
    public void Clips_cut_turned_pictures_too_and_end()
    {
        var picture = Letters.Picture("rgby\nbyrg\ngryb\nybgr");
        // The rotation about the origin puts the picture to the left of x = 0, and the translation
        // brings it back to columns 0 to 3.
        var turned = Matrix3x2.CreateRotation(float.DegreesToRadians(90)) * Matrix3x2.CreateTranslation(4, 0);

        var seen = Letters.Draw(
            6,
            4,
            list =>
            {
                // Nested clips leave only what they share. The first covers x from 1 to 4 and y
                // from 0 to 3, the second begins at y = 1, so three columns and two rows remain.
                list.PushClip(new Vector2(3, 3), Matrix3x2.CreateTranslation(1, 0));
                list.PushClip(new Vector2(9, 9), Matrix3x2.CreateTranslation(0, 1));
                list.Add(picture, turned, 0, Look.Plain);
                list.PopClip();
                list.PopClip();
                // Drawn after both clips are popped, so the whole bar shows in column 5, outside
                // either the first clip's columns or the shared part.
                list.AddRectangle(new Vector2(1, 4), Matrix3x2.CreateTranslation(5, 0), 0, Look.Plain);
            }
        );

        Assert.Equal(".....w\n.ryg.w\n.yrb.w\n.....w", seen);
    }
}

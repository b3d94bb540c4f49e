namespace Velmora.Painter.Subjects.Places.Toy;

/// <summary>Two shelves of the playroom's bookcase. Books in one row look alike, to keep the picture calm.</summary>
static class PlayroomBookcase
{
    static readonly Ramp[] books = [Sky, Berry, Leaf, Violet, Ember, Water];

    public static Picture Draw(Dice dice)
    {
        const double half = 144;
        var fig = Standing(300, 204, 198);
        // the case
        fig.Part(Box(-half, -198, half, 0, 2), Wood, flat: Base);
        foreach (var foot in new[] { -16, -106 })
        {
            var hole = fig.Fill(Box(10 - half, foot - 78, half - 10, foot), Violet, Line);
            for (var x = 12 - half; x < half - 40; )
            {
                x = PutBooks(fig, dice, x, half - 12, foot);
                if (dice.Next() < 0.5 && x < half - 56)
                    x = PutToy(fig, dice, x, foot);
            }
            fig.Part(Box(8 - half, foot, half - 8, foot + 8, 1), Wood, light: 0.2, contact: 3);
            fig.Darken(hole & fig.Mask(Box(-half, foot - 78, half, foot - 73)));
        }
        // light on its edge
        fig.Fill(Box(2 - half, -196, 4 - half, -2), Wood, Light);
        foreach (var foot in new[] { -16, -106 })
            Worn.RubEdge(fig, 20 - half, half - 20, foot + 1, Wood);
        return fig.Image();
    }

    /// <returns>The x at which the next thing may stand.</returns>
    static double PutBooks(Figure fig, Dice dice, double x, double end, double foot)
    {
        var ramp = dice.Pick(books);
        var (width, height) = (dice.Whole(13, 21), dice.Whole(52, 70));
        for (var count = dice.Whole(3, 6); count > 0 && x + width <= end; count--)
        {
            fig.Part(Box(x, foot - height, x + width, foot, 1.6), ramp, flat: Base, smooth: 0);
            fig.Fill(Box(x, foot - height + 1, x + 2, foot), ramp, Light);
            fig.Fill(Box(x + width - 2, foot - height + 1, x + width, foot), ramp, Shade);
            foreach (var band in new[] { 9, 13 })
                fig.Fill(Box(x + 2, foot - height + band, x + width - 2, foot - height + band + 2), ramp, Light);
            x += width + 1;
        }
        return x;
    }

    static double PutToy(Figure fig, Dice dice, double x, double foot)
    {
        if (dice.Next() < 0.5)
        {
            // a ball
            fig.Part(Ellipse(x + 22, foot - 17, 17), dice.Pick(books), glossy: true);
            return x + 44;
        }
        // a building block
        fig.Part(Box(x + 5, foot - 30, x + 35, foot, 2), dice.Pick(books));
        fig.Print("star", x + 20, foot - 15, step: Base);
        return x + 42;
    }
}

namespace Velmora.Painter.Subjects.House;

/// <summary>Shelves with three boards full of books, toys or instruments.</summary>
sealed class Shelves : ISubjects
{
    static readonly Ramp[] colours = [Berry, Sky, Leaf, Gold, Violet, Ember, Cream];

    public void AddTo(Album album)
    {
        album.AddPiece("bookshelf", Books);
        album.AddPiece("toy_shelf", Toys);
        album.AddPiece("record_shelf", Records);
    }

    /// <param name="fill">Fills a board, given its number and its upper edge.</param>
    static void PaintShelf(Figure fig, Ramp wood, Action<int, double> fill)
    {
        fig.Part(Box(-30, -54, 30, 0, 2), wood);
        for (var board = 0; board < 3; board++)
        {
            var top = -50 + board * 17;
            fig.Fill(Box(-27, top, 27, top + 13), wood, Line);
            fig.Fill(Box(-27, top + 13, 27, top + 14), wood, Light);
            fill(board, top);
        }
        fig.Part(Box(-32, -57, 32, -52, 1.5), wood, light: 0.25, contact: 1);
    }

    static void PaintBooks(Figure fig, Dice dice, double top)
    {
        for (var x = -26.0; x < 22; )
        {
            var (width, height) = (dice.Pick([3, 4, 5]), dice.Whole(8, 12));
            var ramp = dice.Pick(colours);
            if (dice.Next() < 0.14)
            {
                // Now and then a ball stands between the books.
                fig.Part(Ellipse(x + 5, top + 8.6, 4.6, 4.4), dice.Pick([Gold, Petal]), glossy: true);
                x += 11;
                continue;
            }
            fig.Fill(Box(x, top + 13 - height, x + width, top + 13), ramp, Base);
            fig.Fill(Box(x, top + 13 - height, x + 1, top + 13), ramp, Light);
            fig.Fill(Box(x, top + 15 - height, x + width, top + 16 - height), ramp, Shade);
            x += dice.Next() < 0.2 ? width + 1 : width;
        }
    }

    static void Books(Figure fig)
    {
        PaintShelf(fig, Wood, (board, top) => PaintBooks(fig, new Dice(board), top));
        // a potted plant on top
        fig.Part(Polygon([(-24, -62), (-14, -62), (-16, -56), (-22, -56)], 1), Ember);
        fig.Part(Union(Ellipse(-22, -64, 4, 3), Ellipse(-16, -64, 4, 3)), Leaf);
    }

    static void Toys(Figure fig)
    {
        PaintShelf(
            fig,
            Sky,
            (board, top) =>
            {
                if (board == 1)
                    PaintBooks(fig, new Dice(6), top);
                else
                    foreach (var (i, x) in new[] { -20, -7, 6, 19 }.Index())
                    {
                        var ramp = new[] { Berry, Gold, Leaf, Violet }[(i + board) % 4];
                        if ((i + board) % 3 == 0)
                            fig.Part(Ellipse(x, top + 7.6, 5), ramp, glossy: true);
                        else if ((i + board) % 3 == 1)
                            BlockSeats.Block(fig, x - 5, top + 3, x + 5, top + 13, ramp);
                        else
                            fig.Part(Polygon([(x - 5, top + 13), (x + 5, top + 13), (x, top + 3)], 1), ramp);
                    }
            }
        );
        // a ball on top
        fig.Part(Ellipse(18, -60, 5, 4.6), Berry);
    }

    static void Records(Figure fig)
    {
        PaintShelf(
            fig,
            Plum,
            (board, top) =>
            {
                if (board == 0)
                    foreach (var (x, ramp) in new[] { (-18, Berry), (0, Gold), (18, Sky) })
                    {
                        // records on their stands
                        fig.Part(Ellipse(x, top + 7, 6), Ink, flat: Base);
                        fig.Part(Ellipse(x, top + 7, 2.4), ramp, seam: Seam.Shade);
                    }
                else if (board == 1)
                    for (var i = 0; i < 14; i++)
                    {
                        var ramp = new[] { Berry, Sky, Gold, Violet, Petal }[i % 5];
                        fig.Fill(Box(-26 + i * 3.7, top + 2, -23.4 + i * 3.7, top + 13), ramp, Base);
                        fig.Fill(Box(-26 + i * 3.7, top + 2, -25 + i * 3.7, top + 13), ramp, Light);
                    }
                else
                    foreach (var x in new[] { -17, 13 })
                    {
                        fig.Part(Union(Ellipse(x, top + 8, 6.4, 5), Ellipse(x + 6, top + 7.4, 5, 4)), Ember);
                        fig.Part(Box(x + 9, top + 6, x + 15, top + 8.4, 0.6), Soil);
                    }
            }
        );
        // a golden bell on top
        fig.Part(Polygon([(12, -57), (22, -57), (19, -65), (15, -65)], 1), Gold, glossy: true);
    }
}

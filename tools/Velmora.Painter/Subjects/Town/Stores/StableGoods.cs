namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>Things inside the hedgehog's store for rides: its counter, the animals for sale, and their gear.</summary>
sealed class StableGoods : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddStanding("stable_goods/desk", StableDesk.Desk);
        album.AddStanding("stable_goods/snail", () => StableAnimals.Snail(Straw));
        album.AddStanding("stable_goods/boar", StableAnimals.Boar);
        album.AddStanding("stable_goods/tortoise", StableAnimals.Tortoise);
        foreach (var (animal, draw) in StableAnimals.Stalls)
            album.AddStanding($"stable_goods/stall-{animal}", draw);
        album.Add("stable_goods/rosettes", Rosettes);
        album.AddStanding("stable_goods/hay", StableDesk.Bale);
        album.AddStanding("stable_goods/carrots", Carrots);
        album.AddStanding("stable_goods/hurdle", Hurdle);
        album.AddStanding("stable_goods/saddles", Saddles);
    }

    /// <summary>Rosettes that the animals have won.</summary>
    static Picture Rosettes()
    {
        string[] one = [".w", "ww", ".w", ".w", ".w"];
        string[] two = ["ww", ".w", "ww", "w.", "ww"];
        string[] three = ["ww", ".w", "ww", ".w", "ww"];
        var fig = new Figure(84, 40, origin: (42, 16));
        // the rail on which they hang
        fig.Part(Tube((-36, -10, 1.6), (36, -10, 1.6)), Wood, light: 0.2);
        foreach (var (x, y, ramp, place) in new[] { (-25, 3, Sky, two), (0, 5, Berry, one), (25, 3, Leaf, three) })
        {
            foreach (var side in Sides)
                fig.Part(
                    Polygon(
                        [
                            (x, y),
                            (x + side * 6, y),
                            (x + side * 8, y + 15),
                            (x + side * 4.4, y + 12.4),
                            (x + side * 2, y + 15),
                        ],
                        1.4
                    ),
                    ramp,
                    light: -0.1
                );
            var petals = Enumerable.Range(0, 8).Select(k => OnEllipse(x, y, 6.4, 6.4, k * 45));
            fig.Part(
                Union([Ellipse(x, y, 7.4), .. petals.Select(petal => Ellipse(petal.X, petal.Y, 3))]),
                ramp,
                contact: 1
            );
            fig.Part(Ellipse(x, y, 5), Cream, flat: Light, seam: Seam.Shade);
            fig.Stamp(x - 1, y - 2, place, new() { ['w'] = (ramp, Shade) });
        }
        return fig.Image();
    }

    static Picture Carrots()
    {
        var fig = Standing(36, 46, 42);
        foreach (var (x, lean) in new[] { (-5, -3), (1, 1), (6, 4) })
        {
            var top = x + lean;
            // leaves and carrot
            fig.Part(
                Union(
                    Tube((top, -26, 0.9), (x + lean * 1.6 - 1, -32, 0.9)),
                    Tube((top, -26, 0.9), (x + lean * 1.6 + 3, -31, 0.9))
                ),
                Leaf
            );
            fig.Part(Tube((top, -24, 3), (x, -14, 2.4)), Ember, contact: 1);
        }
        // the bucket
        fig.Part(Polygon([(-11, -17), (11, -17), (8, 0), (-8, 0)], 2.4), Steel, glossy: true, contact: 1);
        fig.Part(Tube((-11, -17, 1.3), (11, -17, 1.3)), Steel, light: 0.2);
        return fig.Image();
    }

    static Picture Hurdle()
    {
        var fig = Standing(52, 36, 32);
        // posts on their feet
        foreach (var x in new[] { -18, 18 })
        {
            fig.Part(Box(x - 2, -22, x + 2, 0, 0.8), Cream, light: 0.2);
            fig.Part(Box(x - 4, -3, x + 4, 0, 0.8), Wood);
        }
        // the striped bar, and a lower one
        var bar = fig.Part(Box(-20, -19, 20, -14, 1), Cream, flat: Light, contact: 1);
        fig.Paint(bar & fig.Mask((x, _) => Mod(Floor((x + 20) / 8), 2) == 0), Berry, Base);
        fig.Part(Box(-18, -10, 18, -7, 0.6), Cream, flat: Base);
        return fig.Image();
    }

    /// <summary>Saddles in sizes for different mounts.</summary>
    static Picture Saddles()
    {
        var fig = Standing(76, 64, 58);
        // the rack's posts and feet
        foreach (var x in new[] { -28, 28 })
        {
            fig.Part(Tube((x, -40, 2), (x, -2, 2)), Wood);
            fig.Part(Tube((x - 5, -1.8, 1.8), (x + 5, -1.8, 1.8)), Wood);
        }
        foreach (var (y, left, right) in new[] { (-40, Berry, Sky), (-17, Leaf, Violet) })
        {
            fig.Part(Tube((-30, y, 2), (30, y, 2)), Wood, light: 0.2);
            foreach (var (x, ramp) in new[] { (-14, left), (14, right) })
            {
                // the flap, the seat with its horn, the buckle
                fig.Part(Polygon([(x - 8, y - 2), (x + 8, y - 2), (x + 6, y + 12), (x - 6, y + 12)], 2.4), Chestnut);
                fig.Part(
                    Union(Ellipse(x, y - 2, 12, 4.6), Tube((x + 9, y - 5, 2.2), (x + 11, y - 9, 1.8))),
                    ramp,
                    contact: 1
                );
                fig.Stamp(x - 1, y + 7, ["yy", "yy"]);
            }
        }
        return fig.Image();
    }
}

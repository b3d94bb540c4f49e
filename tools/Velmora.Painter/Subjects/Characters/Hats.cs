namespace Velmora.Painter.Subjects.Characters;

/// <summary>Paints hats on a head whose middle is (0, 0). A cat's ears come through every hat.</summary>
static class Hats
{
    /// <summary>Paints a hat on the head of an animal.</summary>
    public delegate void Hat(Figure fig, View view, Animal animal, Skin skin);

    public static void Straw(Figure fig, View view, Animal animal, Skin skin)
    {
        var x = Middle(view);
        fig.Part(Ellipse(x, -6.6, 16.4, 3.4, 2.3), Ramp.Straw, contact: 2);
        Patch band = (Below(-9), Berry);
        fig.Part(Ellipse(x, -10.4, 9.4, 6.4, 2.6), Ramp.Straw, clip: Above(-6.4), patches: [band], contact: 1);
        PaintEars(fig, view, animal, skin);
    }

    public static void Wizard(Figure fig, View view, Animal animal, Skin skin)
    {
        var x = Middle(view);
        fig.Part(Ellipse(x, -6.8, 15, 3.2, 2.3), Violet, contact: 2);
        fig.Part(
            Tube((x, -9, 8), (x + 1.4, -13, 4.6), (x + 5, -16, 2.6), (x + 9.6, -15.4, 1.5)),
            Violet,
            clip: Above(-6.6),
            patches: [(Below(-8.8), Gold)],
            contact: 1
        );
        if (view != View.Back)
            fig.Stamp(x - 2, -14, [".Y..", "YYY.", ".Y.."]);
        PaintEars(fig, view, animal, skin);
    }

    /// <summary>A red winter cap with white fur; its bobble hangs over one ear.</summary>
    public static void FeastCap(Figure fig, View view, Animal animal, Skin skin)
    {
        var middle = Middle(view);
        var tip = Tube((middle + 3, -13, 4), (middle + 10, -13.4, 3.4), (middle + 14.4, -9.6, 2.3));
        fig.Part(
            Union(Ellipse(middle, -8.5, 11.6, 7.6, 2.3), tip),
            Berry,
            clip: Where((x, y) => y < -5.5 || x > middle + 11)
        );
        // The fur doesn't use the ramp of paws and muzzles, so that a black cat's cap stays white.
        PaintFur(Ellipse(middle, -6.2, 13.2, 2.5, 3), contact: 2);
        PaintEars(fig, view, animal, skin);
        PaintFur(Ellipse(middle + 15.4, -6.6, 2.9), contact: 0);

        void PaintFur(Shape shape, int contact) =>
            fig.Part(shape, FeltButter, light: 0.15, contact: contact, patches: [(shape, FeltButter, 2)]);
    }

    static int Middle(View view) => view == View.Side ? 1 : 0;

    /// <summary>Paints a cat's ears, which come through the hat. A dog's hang below it.</summary>
    static void PaintEars(Figure fig, View view, Animal animal, Skin skin)
    {
        if (animal is not Cat)
            return;
        if (view == View.Side)
        {
            Patch inner = (Polygon([(4.4, -7), (7, -12.6), (8, -12.6), (10.4, -5.6)], 2), skin.EarLining);
            fig.Part(Polygon([(2.2, -7), (6.6, -14.8), (8.4, -14.8), (12, -5.2)], 3), skin.Ear, patches: [inner]);
            return;
        }
        var outer = Polygon([(4.4, -7.6), (8.8, -15), (11, -15), (13.2, -5.6)], 3);
        var lining = Polygon([(6.6, -8), (9.6, -12.6), (10.6, -12.6), (12, -6.4)], 2);
        var lined = view == View.Front;
        fig.Part(outer, skin.Ear, patches: lined ? [(lining, skin.EarLining)] : []);
        fig.Part(Mirrored(outer), skin.Ear, patches: lined ? [(Mirrored(lining), skin.EarLining)] : []);
    }
}

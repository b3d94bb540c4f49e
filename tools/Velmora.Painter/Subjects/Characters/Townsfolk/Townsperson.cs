namespace Velmora.Painter.Subjects.Characters.Townsfolk;

/// <summary>
/// Base class of the townspeople, who are seen from the front. Each has a head, a tail and a tool of the trade, on the
/// body that heroes have.
/// </summary>
abstract class Townsperson : Animal
{
    /// <summary>The row of the head's middle, before the figure is scaled.</summary>
    public const int HeadMiddle = 20;

    public abstract Skin Skin { get; }
    public abstract Outfit Outfit { get; }

    /// <summary>In portraits: the figure's scale, and the row of the head's middle.</summary>
    public virtual (double Scale, double Head) Portrait => (1.72, 31);

    /// <summary>Scale of the figure in the town: some townspeople are smaller.</summary>
    public virtual double Scale => 1;

    /// <summary>Paints the tool of the person's trade over the clothes.</summary>
    public abstract void PaintTool(Figure fig);

    /// <summary>Draws the whole figure, layer by layer like a hero.</summary>
    public Picture Draw(Pose pose, int width, int height, double scale, (double X, double Y) origin)
    {
        return Picture.Layered(
            Layer(fig => Body.Paint(fig, this, View.Front, Skin, pose)),
            Layer(fig => Outfit.PaintPants(fig, pose)),
            Layer(fig => Outfit.PaintShoes(fig, pose)),
            Layer(fig =>
            {
                Outfit.PaintShirt(fig, pose);
                fig.Dy = pose.Sink;
                PaintTool(fig);
            }),
            Layer(fig =>
            {
                fig.Dy = HeadMiddle + pose.Sink;
                PaintHead(fig, View.Front, Skin, pose.Face, pose.Ear);
            })
        );

        Picture Layer(Action<Figure> paint)
        {
            var fig = new Figure(width, height, scale, origin) { Dx = Layers.Middle };
            paint(fig);
            return fig.Image();
        }
    }

    protected static bool IsGlad(Face face) => face is Face.Joy or Face.Happy or Face.Oh;

    protected static bool IsTroubled(Face face) => face is Face.Hurt or Face.Sad or Face.Fierce;

    /// <summary>The meaning of a stamp's letters: t and T nose, m lips.</summary>
    protected static Inks TownInks(Ramp lips = Cream) =>
        new()
        {
            ['m'] = (lips, Line),
            ['n'] = (Ink, Shade),
            ['t'] = (Petal, Base),
            ['T'] = (Petal, Shade),
            ['r'] = (Berry, Base),
        };

    protected static void PaintEar(Figure fig, Ramp fur, Shape outer, Shape inner, Ramp lining = Petal)
    {
        fig.Part(outer, fur, patches: [(inner, lining)]);
        fig.Part(Mirrored(outer), fur, patches: [(Mirrored(inner), lining)]);
    }

    /// <summary>Recolours a region in a pale ramp, at least as light as the given step.</summary>
    protected static void PaintPale(Figure fig, Region region, Ramp ramp, int darkest) =>
        fig.Change(fig.Mask(region) & fig.Surfaces, dot => (ramp, Max(dot.Step, darkest)));

    /// <summary>Paints a portrait's small nose with a glint.</summary>
    protected static void PaintLargeNose(Figure fig, Ramp ramp)
    {
        fig.Fill(Ellipse(0, 5.5, 1.3, 0.7, 2.3), ramp, Shade);
        fig.Fill(Ellipse(-0.32, 5.25, 0.44, 0.18), ramp, Light);
    }

    /// <summary>Stamps a mouth for a figure of normal size.</summary>
    protected static void PaintSmallMouth(Figure fig, Face face, double y, Ramp lips)
    {
        if (IsGlad(face))
            fig.Stamp(-3, y - 1, ["m....m", ".mrrm.", "..rr.."], TownInks(lips));
        else if (IsTroubled(face))
            fig.Stamp(-2, y, [".mm.", "m..m"], TownInks(lips));
        else
            fig.Stamp(-3, y - 1, ["m.mm.m", ".m..m."], TownInks(lips));
    }

    protected static void PaintCheeks(Figure fig, double x, double y)
    {
        if (fig.IsLarge())
        {
            fig.Blush(-x, y);
            fig.Blush(x, y);
            return;
        }
        fig.Stamp(-x - 1, y - 1.4, ["ppp", ".pp"]);
        fig.Stamp(x - 2, y - 1.4, ["ppp", "pp."]);
    }
}

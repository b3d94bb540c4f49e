using Velmora.Painter.Subjects.Characters;
using Velmora.Painter.Subjects.Characters.Townsfolk;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// Pictures for a short film about an athlete's heavy weights, which a cleaner lifts to sweep below them.
/// </summary>
sealed class FilmOfWeights : ISubjects
{
    public void AddTo(Album album)
    {
        Add("hare", () => album["hare/rest"]);
        Add("hare-blink", () => album["hare/blink"]);
        Add("hare-grips", () => Hare(Face.Hurt, hands: (3, 3), sink: 2));
        Add("hare-lifts", () => Hare(Face.Hurt, hands: (5, -23)));
        Add("hare-poses", () => Hare(Face.Joy, hands: (6, -9), ear: 1));
        Add("hare-faints", () => Hare(Face.Hurt, hands: (3, -2), ear: -2));
        Add("rat-sweeps", () => Sweeping(broom: -14));
        Add("rat-swept", () => Sweeping(broom: -23));
        Add("rat-lifts", () => Sweeping(broom: -14, isLifting: true));
        Add("rat-lifted", () => Sweeping(broom: -23, isLifting: true));
        Add("barbell", Barbell);
        Add("dust", Films.Puff);
        Add("cloud", Films.Cloud);

        void Add(string name, Func<Picture> draw) => Films.AddOld(album, $"film_weights/{name}", draw);
    }

    /// <param name="hands">How far both hands are from their place at rest, outwards and down.</param>
    static Picture Hare(Face face, (double Out, double Down) hands, double sink = 0, double ear = 0) =>
        Neighbours.Stand(
            new Hare(),
            new()
            {
                Face = face,
                Ear = ear,
                Sink = sink,
                LeftHand = (-hands.Out, hands.Down),
                RightHand = (hands.Out, hands.Down),
            }
        );

    /// <param name="broom">Where the broom touches the ground.</param>
    static Picture Sweeping(double broom, bool isLifting = false)
    {
        var rat = Neighbours.Stand(new Rat(), new() { LeftHand = (-3, -3), RightHand = isLifting ? (9, -31) : (0, 0) });
        var fig = new Figure(80, 56, origin: (Layers.Middle, Layers.Ground));
        fig.Part(Tube((-7, -20, 1.2), (broom, -8, 1.2)), Wood);
        var straw = fig.Part(Polygon([(broom - 2, -10), (broom + 3, -10), (broom + 6, 0), (broom - 7, 0)], 1), Wood);
        fig.Tint(straw & fig.Mask((x, _) => Mod(x - broom, 4) < 1), lighter: -1);
        fig.Part(Ellipse(-10.4, -9.4, 2.4, 2), Petal);
        return Picture.Layered(rat, fig.Image()).At(Layers.Middle, Layers.Ground);
    }

    static Picture Barbell()
    {
        var fig = Standing(100, 32, 28);
        fig.Part(Box(-34, -13, 34, -11, 1), Steel);
        foreach (var x in new[] { -36, 36 })
            fig.Part(Ellipse(x, -12, 12), Ink, glossy: true);
        return fig.Image();
    }
}

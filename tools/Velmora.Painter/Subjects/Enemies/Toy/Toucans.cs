namespace Velmora.Painter.Subjects.Enemies.Toy;

/// <summary>
/// Enemies: toucans with guns for beaks that stand on a clock and turn like its hands, either two back to back or a
/// single one. The game itself animates the swelling and the recoil.
/// </summary>
sealed class Toucans : ISubjects
{
    sealed record Kind(string Sheet, Ramp Feathers, Ramp Beak, Ramp Muzzle, bool IsPair = false);

    static readonly Kind pair = new("toy_shooter", Ramp.Stage, Ember, Gold, IsPair: true);
    static readonly Kind lone = new("toy_shooter_2", Water, Gold, Berry);

    /// <param name="Puff">How full the cheeks are.</param>
    /// <param name="Recoil">How far the beak is pushed back.</param>
    sealed record Pose(
        ToyMood Mood = ToyMood.Calm,
        double Puff = 0,
        double Recoil = 0,
        bool HasStars = false,
        double Tilt = 0
    );

    static readonly (string Name, Pose Pose)[] poses =
    [
        ("", new()),
        ("-windup", new(ToyMood.Angry, Puff: 1)),
        ("-shot", new(ToyMood.Angry, Recoil: 1)),
        ("-hurt", new(ToyMood.Hurt)),
        ("-dizzy", new(ToyMood.Dizzy, HasStars: true)),
        ("-dead", new(ToyMood.Dead, Tilt: -14)),
    ];

    public void AddTo(Album album)
    {
        foreach (var kind in new[] { pair, lone })
        foreach (var (name, pose) in poses)
        {
            album.Add($"{kind.Sheet}/side{name}", () => Draw(kind, pose, PaintSide));
            album.Add($"{kind.Sheet}/down{name}", () => Draw(kind, pose, PaintFront));
            // Of a pair, one toucan always looks down.
            album.Add($"{kind.Sheet}/up{name}", () => Draw(kind, pose, kind.IsPair ? PaintFront : PaintBack));
        }
    }

    static Picture Draw(Kind kind, Pose pose, Action<Figure, Kind, Pose> paint)
    {
        var fig = Standing(88, 80, 68, tilt: pose.Tilt, pivot: (0, -6));
        PaintClock(fig);
        paint(fig, kind, pose);
        if (pose.HasStars)
            fig.DizzyStars(0, -38, 13, 10);
        return fig.Image();
    }

    static void PaintClock(Figure fig)
    {
        // the clock's case, rim and face
        fig.Part(Ellipse(0, -3.4, 15.4, 5.6, 2.2), Wood);
        fig.Part(Ellipse(0, -5.6, 15.4, 5.6, 2.2), Gold, seam: Seam.None, flat: Base);
        fig.Part(Ellipse(0, -5.8, 14, 4.8, 2.2), Cream, seam: Seam.None, flat: Light);
        for (var hour = 0; hour < 12; hour++)
        {
            var (x, y) = OnEllipse(0, -5.8, 12, 3.9, hour * 30);
            fig.StampMiddle(x, y, [hour % 3 == 0 ? "KK" : "K"], new() { ['K'] = (Cream, Line) });
        }
    }

    static void PaintWing(Figure fig, Kind kind, double x, double y, int side) =>
        fig.Part(Tube((x, y, 3.2), (x + side * 2.2, y + 8, 2)), kind.Feathers, light: -0.15);

    static void PaintBelly(Figure fig, Kind kind, Pose pose, Shape? bib) =>
        fig.Part(
            Ellipse(0, -14.6, 9.6 + pose.Puff * 1.2, 9, 2.3),
            kind.Feathers,
            patches: bib is null ? [] : [(bib, Cream, 1)],
            contact: 2
        );

    // ---- from the side

    static void PaintSide(Figure fig, Kind kind, Pose pose)
    {
        if (!kind.IsPair)
        {
            // the tail with its red tip
            fig.Part(Tube((-7, -13, 2.6), (-13.4, -9.4, 2)), kind.Feathers, contact: 1);
            fig.Part(Tube((-11.4, -10.6, 1.6), (-14.4, -8.8, 1.5)), Berry, seam: Seam.Shade);
        }
        PaintBelly(fig, kind, pose, Ellipse(kind.IsPair ? 0 : 4, -12.4, 5.4, 6.2));
        foreach (var side in kind.IsPair ? Sides : [1])
        {
            if (side < 0)
                PaintWing(fig, kind, -8.4, -17, -1);
            PaintProfile(fig, kind, pose, side * (kind.IsPair ? 6 : 2), side);
        }
        if (kind.IsPair)
            PaintWing(fig, kind, 8.6, -17, 1);
        else
            PaintWing(fig, kind, -3, -15, -1);
    }

    static void PaintProfile(Figure fig, Kind kind, Pose pose, double x, int side)
    {
        const double y = -26;
        // head and crest
        fig.Part(Ellipse(x, y, 8, 7.6, 2.2), kind.Feathers, contact: 1);
        fig.Part(Polygon([(x - side, y - 6.6), (x - side * 5, y - 11.2), (x + side * 2.4, y - 7)], 1.2), kind.Feathers);
        PaintGun(
            fig,
            kind,
            (x + side * 6.4, y + 1.6, 4.2 + pose.Puff * 0.6),
            (x + side * (14.2 - pose.Recoil * 2), y + 1.4, 3.8 + pose.Puff * 0.9)
        );
        fig.Mark(Tube((x + side * 9.5, y - 3.4, 0.9), (x + side * 9.5, y + 6.2, 0.9)), kind.Beak, Shade);
        fig.Mark(Tube((x + side * 11.6, y - 2.4, 0.6), (x + side * 11.6, y - 1.2, 0.6)), kind.Beak, Shine);
        // the pale skin around the eye
        fig.Part(Ellipse(x + side * 2.2, y - 0.6, 3.9, 4), Cream, seam: Seam.None, light: 0.2, outline: kind.Feathers);
        // Brows and wrinkles point to the beak.
        var isRight = pose.Mood == ToyMood.Angry ? side < 0 : pose.Mood == ToyMood.Hurt && side > 0;
        fig.StampMiddle(x + side * 2.4, y - 0.8, ToyKit.Eye(pose.Mood, isRight));
    }

    /// <summary>Paints the gun from the side: a tube, a ring around its end, and a dark muzzle.</summary>
    static void PaintGun(
        Figure fig,
        Kind kind,
        (double X, double Y, double Radius) root,
        (double X, double Y, double Radius) end
    )
    {
        var length = Hypot(end.X - root.X, end.Y - root.Y);
        var (dx, dy) = ((end.X - root.X) / length, (end.Y - root.Y) / length);
        // the barrel and its muzzle
        fig.Part(Tube(root, end), kind.Beak, glossy: true, contact: 1);
        fig.Part(Ellipse(end.X + dx, end.Y + dy, 2, end.Radius + 1, 2.4), kind.Muzzle, glossy: true);
        fig.Part(
            Ellipse(end.X + dx * 2.2, end.Y + dy * 2.2, 1.3, end.Radius - 0.6, 2.2),
            Ink,
            flat: Line,
            seam: Seam.None,
            outline: kind.Muzzle
        );
    }

    // ---- from the front and from behind

    static void PaintFront(Figure fig, Kind kind, Pose pose)
    {
        if (kind.IsPair)
        {
            PaintRaisedGun(fig, kind, -33);
            fig.Part(Ellipse(0, -32.6, 7.8, 5.6, 2.2), kind.Feathers, contact: 1);
        }
        PaintBelly(fig, kind, pose, Ellipse(0, -12.4, 6.2, 6.8));
        foreach (var side in Sides)
            PaintWing(fig, kind, side * 9, -17, side);
        // the head
        fig.Part(Ellipse(0, -25, 9.4, 8, 2.2), kind.Feathers, contact: 1);
        if (!kind.IsPair)
            // the crest
            fig.Part(Polygon([(-2.6, -31.6), (0, -37), (2.6, -31.6)], 1.2), kind.Feathers);
        foreach (var side in Sides)
            // pale skin around the eyes
            fig.Part(Ellipse(side * 5.6, -26.4, 3.7, 4), Cream, seam: Seam.None, light: 0.2, outline: kind.Feathers);
        fig.ToyEyes(0, -27, 11.4, pose.Mood);
        var puff = pose.Puff;
        // the beak from the front, with its muzzle
        fig.Part(Ellipse(0, -20.2, 5.6 + puff * 0.5, 5.2 + puff * 0.5), kind.Beak, glossy: true, contact: 1);
        fig.Part(Ellipse(0, -19.4, 4.8 + puff * 0.4, 4.4 + puff * 0.4), kind.Muzzle, glossy: true, seam: Seam.Shade);
        fig.Part(
            Ellipse(0, -19.2, 2.7 + puff * 0.3, 2.5 + puff * 0.3),
            Ink,
            flat: Line,
            seam: Seam.None,
            outline: kind.Muzzle
        );
    }

    static void PaintBack(Figure fig, Kind kind, Pose pose)
    {
        PaintBelly(fig, kind, pose, bib: null);
        PaintRaisedGun(fig, kind, -30 + pose.Recoil * 2);
        // the back of the head
        fig.Part(Ellipse(0, -25, 9.4, 8, 2.2), kind.Feathers, contact: 1);
        foreach (var side in Sides)
            fig.Part(
                Within(Ellipse(side * 8.6, -26.6, 2.4, 3.2), Ellipse(0, -25, 10.4, 9)),
                Cream,
                seam: Seam.None,
                light: 0.2
            );
        foreach (var side in Sides)
            PaintWing(fig, kind, side * 9, -17, side);
        // the tail with its red tip
        fig.Part(Tube((0, -12, 2.8), (0, -7, 2.2)), kind.Feathers, contact: 1);
        fig.Part(Tube((0, -8.6, 1.8), (0, -6.2, 1.8)), Berry, seam: Seam.Shade);
    }

    /// <summary>Paints the gun when it points up the screen: a tube with two bands and a flared rim.</summary>
    static void PaintRaisedGun(Figure fig, Kind kind, double y)
    {
        fig.Part(Polygon([(-4.6, y), (-3.4, y - 14), (3.4, y - 14), (4.6, y)], 3), kind.Beak, glossy: true);
        // rings around the barrel, and the muzzle
        foreach (var band in new[] { 5.4, 9.6 })
            fig.Mark(Box(-6, y - band, 6, y - band + 1), kind.Beak, Shade);
        fig.Part(Tube((-3.6, y - 14, 1.7), (3.6, y - 14, 1.7)), kind.Muzzle, glossy: true, contact: 1);
    }
}

using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>
/// The boss of the Music world: a lion who conducts from a podium. The hero can't reach him, but hurts him through his
/// hands, which come out of hatches in the floor. His hard version has night colours.
/// </summary>
sealed class Maestro : ISubjects
{
    public sealed record Look(Ramp Mane, Ramp Fur, Ramp Podium, Ramp Dark, Ramp Iris)
    {
        /// <summary>Number of blows that the Maestro has taken.</summary>
        public int Blows { get; init; }

        /// <summary>Whether the Maestro looks tired, because the next blow beats him.</summary>
        public bool IsTired { get; init; }

        // The clothes that the Maestro loses, blow by blow.
        public bool HasEpaulette(int side) => Blows < (side > 0 ? 1 : 3);

        public bool HasTiedTie => Blows < 2;
        public bool HasPlasters => Blows >= 4;
        public bool HasBandage => Blows >= 5;
        public bool HasBlackEye => Blows >= 6;
    }

    public enum Arms
    {
        Resting,
        Raised,

        /// <summary>The arms are raised, but the baton is broken in half.</summary>
        Snapped,
        Conducting,
        InHatches,
        ThrownUp,
        Limp,
    }

    public enum Eyes
    {
        Staring,
        Searching,

        /// <summary>The Maestro looks down at the hero before his podium, with a raised brow.</summary>
        Down,
        Shut,
        Squeezed,
        Crossed,
    }

    public enum Wig
    {
        Sits,
        Gone,

        /// <summary>The wig has slipped over the Maestro's eyes.</summary>
        Slipped,
    }

    /// <param name="Lean">How far the head is lowered.</param>
    /// <param name="Turn">How far the head is turned to the right.</param>
    /// <param name="Wild">How far the mane stands out.</param>
    /// <param name="Gape">How far the mouth is open, up to 1.</param>
    /// <param name="Brow">How high the brows are.</param>
    /// <param name="Beat">The beat that the Maestro conducts, one of four.</param>
    /// <param name="Stars">How far the stars around his head have circled.</param>
    /// <param name="Wig">How the mane sits, which turns out to be a wig.</param>
    public sealed record Pose(
        Arms Arms,
        Eyes Eyes = Eyes.Staring,
        double Lean = 0,
        double Turn = 0,
        double Wild = 1,
        double Gape = 0,
        double Brow = 0,
        int Beat = 0,
        double? Stars = null,
        Wig Wig = Wig.Sits
    )
    {
        public double Shoulder => -36 + Lean * 0.5;
        public bool IsLimp => Arms == Arms.Limp;
        public bool HasTie => Arms is not (Arms.Limp or Arms.InHatches);
        public double Middle => -62 + Lean;
    }

    public const Ramp Coat = Berry;

    static readonly Look daily = new(Ember, Straw, Plum, Chestnut, Gold);
    static readonly Look nightly = new(Violet, Steel, Ink, Ink, Berry);

    static readonly Pose conducts = new(Arms.Conducting, Turn: -2, Wild: 1.06, Gape: 0.6, Brow: 1);
    static readonly Pose searches = new(Arms.InHatches, Eyes.Searching, 12);

    static readonly Pose peeps = new(Arms.Limp, Lean: 34, Wig: Wig.Gone);
    static readonly Pose beaten = peeps with { Wild = 0.75, Stars = 10, Wig = Wig.Slipped };

    static readonly (string Name, Pose Pose)[] poses =
    [
        ("rest", new(Arms.Resting)),
        ("rest-2", new(Arms.Resting, Lean: 1)),
        ("blink", new(Arms.Resting, Eyes.Shut)),
        ("look", new(Arms.Resting, Eyes.Down, Lean: 7)),
        ("prepare", new(Arms.Raised, Wild: 1.12, Gape: 1, Brow: 3)),
        ("conduct-1", conducts),
        ("conduct-2", conducts with { Beat = 1, Turn = 0, Gape = 0.2 }),
        ("conduct-3", conducts with { Beat = 2, Turn = 2 }),
        ("conduct-4", conducts with { Beat = 3, Turn = 0, Gape = 0.2 }),
        ("search", searches),
        ("search-2", searches with { Turn = 3, Lean = 13 }),
        ("ouch", searches with { Eyes = Eyes.Squeezed, Lean = 9, Wild = 1.2, Gape = 0.7 }),
        ("hit", new(Arms.ThrownUp, Eyes.Squeezed, -2, 4, 1.2, 0.7)),
        ("snapped", new(Arms.Snapped, Eyes.Searching, Wild: 1.12, Gape: 0.3, Brow: 4)),
        ("bald", new(Arms.Snapped, Gape: 0.6, Wig: Wig.Gone)),
        ("sink", peeps with { Lean = 16 }),
        ("peep", peeps),
        ("peep-2", peeps with { Eyes = Eyes.Shut }),
        ("beaten-1", beaten),
        ("beaten-2", beaten with { Stars = 40 }),
        ("beaten-3", beaten with { Stars = 70 }),
        ("beaten-4", beaten with { Stars = 100 }),
    ];

    public void AddTo(Album album)
    {
        foreach (var (sheet, look, bars) in new[] { ("maestro", daily, 6), ("maestro_hard", nightly, 8) })
        {
            foreach (var (name, pose) in poses)
            {
                album.Add($"{sheet}/{name}", () => Draw(pose, look));
                Wounds.Add(
                    album,
                    sheet,
                    name,
                    bars,
                    blows => Draw(pose, look with { Blows = blows, IsTired = blows == bars - 1 })
                );
            }
            // his coat, the frill at his neck, his face, and his mane
            Whirl.Add(album, sheet, 36, 76, (Coat, 0.36), (Cream, 0.44), (look.Fur, 0.58), (look.Mane, 1));
            album.Add($"{sheet}/note", () => Air.Bits(["..33", "..3.", "..2.", "222.", "221."], look.Iris));
            album.Add($"{sheet}/wig", () => MaestroMane.DrawWig(look.Mane));
            album.Add($"{sheet}/baton", DrawSplinter);
            album.AddDust(sheet, Path, 1.6);
            album.Add($"{sheet}/tuft", () => Air.Bits([".33.", "3322", ".21."], look.Mane));
            album.Add($"{sheet}_podium/podium", () => Podium.Draw(look.Podium));
        }
        album.Add("maestro_shadow/shadow", () => Picture.Shadow(120, 20, 60, 10, 54, 8).At(60, 13));
    }

    /// <summary>The canvas of the Maestro and his podium.</summary>
    public static Figure Stand() => Standing(172, 168, 158);

    /// <summary>Draws the Maestro from the mane at the back to the arms in front.</summary>
    static Picture Draw(Pose pose, Look look)
    {
        var fig = Stand();
        var hasMane = pose.Wig == Wig.Sits;
        // Without his mane the Maestro always looks tired.
        look = look with
        {
            IsTired = look.IsTired || !hasMane,
        };
        if (look.IsTired && hasMane)
            MaestroWounds.PaintWildHair(fig, pose, look);
        if (hasMane)
            MaestroMane.PaintBack(fig, pose, look.Mane);
        // ears
        foreach (var side in Sides)
        {
            var (x, y) = hasMane
                ? (pose.Turn + side * 25, pose.Middle - 27)
                : (pose.Turn + side * 20, pose.Middle - 13);
            fig.Part(Ellipse(x, y, 8.4, 8), look.Fur);
            fig.Fill(Ellipse(x + side * 0.4, y + 1, 4.8), Petal, Shade);
            fig.Fill(Ellipse(x + side * 0.8, y + 1.6, 3.8), Petal, Base);
            if (side > 0 && look.HasBandage)
                MaestroWounds.PaintBandage(fig, x, y);
        }
        MaestroCoat.PaintCoat(fig, pose.Shoulder, look);
        if (hasMane)
            MaestroMane.PaintFront(fig, pose, look.Mane);
        MaestroFace.Paint(fig, pose, look);
        if (pose.Wig == Wig.Slipped)
            MaestroMane.PaintWig(fig, pose with { Turn = 3, Lean = pose.Lean - 8 }, look.Mane);
        if (pose.HasTie)
            MaestroCoat.PaintTie(fig, pose.Shoulder - (pose.Arms is Arms.Resting or Arms.Conducting ? 2 : 0), look);
        Podium.Paint(fig, look.Podium);
        MaestroArms.Paint(fig, pose, look);
        if (pose.HasTie)
            foreach (var side in Sides)
                MaestroCoat.PaintEpaulette(fig, look, side, side * 30, pose.Shoulder - 6, 8.6, 18);
        if (pose.Stars is { } phase)
            fig.DizzyStars(0, pose.Middle - 46, 24, phase);
        return fig.Image();
    }

    /// <summary>A piece of the broken baton.</summary>
    static Picture DrawSplinter()
    {
        var fig = new Figure(20, 8, origin: (10, 4));
        fig.Part(Tube((-7, 0, 1), (7, 0, 0.9)), Cream, flat: Shine);
        return fig.Image().At(10, 4);
    }
}

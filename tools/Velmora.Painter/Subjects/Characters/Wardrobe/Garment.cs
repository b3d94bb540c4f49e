namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>
/// Base class of clothes as they are worn. They follow the wearer's joints, so they fit both heroes in every pose. Seen
/// from the front, (0, 47) is the ground between the feet. While the hero stands, these rows show: scarf 32 and 33,
/// shirt 34 to 39, trousers 41 and 42, shoes 43 to 46.
/// </summary>
abstract class Garment : Figure
{
    protected Garment(View view, Pose pose)
        : base(tilt: pose.Tilt, pivot: Pose.Chest)
    {
        View = view;
        Pose = pose;
        Limbs = Limbs.Of(view, pose);
        Dx = Layers.Middle;
    }

    public View View { get; }
    public Pose Pose { get; }
    public Limbs Limbs { get; }

    // ---- patterns: they sink with the wearer's body, as printed cloth does

    public Area Pattern(Func<double, double, bool> inside) => Mask((x, y) => inside(x - Limbs.Neck.X, y - Pose.Sink));

    public Area Rows(params int[] rows) => Pattern((_, y) => rows.Contains((int)Floor(y)));

    public Area Checks(int size = 2) => Pattern((x, y) => Mod(Floor(x / size) + Floor(y / size), 2) == 0);

    /// <summary>The gaps between rows of scales, as a pattern for cloth.</summary>
    /// <param name="wide">How many of every four pixels belong to a gap.</param>
    public Area Scales(int wide = 2) =>
        Pattern((x, y) => Mod(Floor(y), 2) == 1 && Mod(Floor(x + Floor(y / 2) * 2), 4) < wide);

    // ---- skirts, of trousers and of coats

    /// <summary>A skirt that flares below the waist, swings with the scarf and leaves the feet free.</summary>
    public Area Skirt(
        Ramp ramp,
        Ramp? trim = null,
        double top = 38,
        double hem = 42.6,
        double wide = 9.6,
        double light = 0,
        Seam seam = Seam.Line
    )
    {
        top += Pose.Sink;
        hem = Min(hem + Pose.Sink * 0.5, Limbs.Soles.Max(sole => sole.Y) - 1.2);
        var swing = Pose.Scarf * 1.2;
        var (waist, left, right) = View switch
        {
            View.Side => (-3.6, -6.4, Pose.Seated ? 7 : wide - 0.8 + swing * 1.6),
            _ => (-5.4, -wide - swing, wide + swing),
        };
        return Part(
            Polygon([(waist, top), (5.6, top), (right, hem), (left, hem)], 3),
            ramp,
            patches: trim is { } edge ? [(Below(hem - 1.5), edge)] : [],
            light: light,
            seam: seam
        );
    }

    /// <summary>Adds a thick ring around each ankle: a turned-down edge, fur, a plate.</summary>
    public void Ankles(Ramp ramp, double wide = 4, double high = 1.3, double light = 0, bool glossy = false)
    {
        if (Pose.Seated)
            return;
        foreach (var i in Limbs.Order)
        {
            var (x, y) = Limbs.Soles[i];
            Part(
                Ellipse(View == View.Side ? x + 0.8 : x, y - 1.9, wide, high, 2.6),
                ramp,
                light: light,
                glossy: glossy
            );
        }
    }
}

namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>An enemy: a squirrel's skeleton with a slingshot made from a wishbone.</summary>
sealed class BoneShooter : ISubjects
{
    enum Deed
    {
        None,
        Draw,
        Shoot,
    }

    /// <param name="Lift">How far the feet are above the ground.</param>
    /// <param name="Legs">How far the legs are thrown apart.</param>
    /// <param name="Breath">How far the head sinks.</param>
    readonly record struct Pose(Deed Deed = Deed.None, double Lift = 0, double Legs = 0, double Breath = 0);

    static readonly Dictionary<string, Pose> poses = new()
    {
        ["rest"] = new(),
        ["settle"] = new(Breath: 1),
        ["crouch"] = new(Breath: 3),
        ["hop"] = new(Lift: 4, Legs: 2, Breath: -1),
        ["draw"] = new(Deed.Draw),
        ["aim"] = new(Deed.Draw, Breath: 1),
        ["shoot"] = new(Deed.Shoot, Breath: -1),
    };

    static readonly Ramp[] hats = [Leaf, Violet, Stage, Ember];

    public void AddTo(Album album)
    {
        album.AddForEachDepth("bone_shooter", (pose, depth) => Draw(poses[pose], depth), [.. poses.Keys]);
        // The head of a hurt skeleton stays in the air while the rest falls apart for a moment.
        album.AddForEachDepth("bone_shooter", (_, depth) => Fallen(depth, head: 27, hatUp: 2), "hurt");
        album.AddForEachDepth("bone_shooter", (_, depth) => Fallen(depth, head: 15, hatUp: 1), "dead");
    }

    static Figure Canvas() => Standing(80, 72, 64, 35);

    static Picture Draw(Pose pose, int depth)
    {
        var fig = Canvas();
        var bone = Depths.Bones[depth];
        var feet = -pose.Lift;
        var body = feet + pose.Breath * 0.5;
        PaintTail(fig, bone, body);
        // legs and feet
        foreach (var side in Sides)
        {
            var x = side * (4.4 + pose.Legs);
            fig.Part(Tube((side * 3, body - 7, 1.6), (x, feet - 2, 1.8)), bone);
            fig.Part(Ellipse(x + side * 0.6 + 1, feet - 1.6, 3.6, 1.9), bone);
        }
        // the hollow chest behind the ribs
        fig.Part(Ellipse(0, body - 12, 6, 6.6), Ink, flat: Shade);
        for (var rib = 0; rib < 3; rib++)
        {
            var y = body - 15.4 + rib * 3.6;
            fig.Part(Tube((-5, y, 1.2), (0, y + 1.2, 1.3), (5, y, 1.2)), bone, seam: Seam.Shade);
        }
        var lean = pose.Deed switch
        {
            Deed.Draw => -2,
            Deed.Shoot => 2,
            _ => 0,
        };
        var head = feet + pose.Breath - 27;
        PaintHead(fig, depth, pose.Deed == Deed.Draw, lean, head);
        PaintHat(fig, hats[depth], lean, head);
        // a scarf, whose end flies behind
        fig.Part(Tube((-5, body - 16, 1.9), (6, body - 15.6, 1.9)), Berry, contact: 1);
        fig.Part(Polygon([(-5, body - 16), (-12, body - 13), (-10, body - 10), (-4, body - 13)], 1), Berry);
        PaintSlingshot(fig, pose.Deed, bone, body);
        return fig.Image();
    }

    /// <summary>Paints the squirrel's tail, made of ribs.</summary>
    static void PaintTail(Figure fig, Ramp bone, double body)
    {
        var tail = fig.Part(
            Tube(
                (-5, body - 7, 2),
                (-14, body - 8, 3.4),
                (-17, body - 17, 4),
                (-13, body - 25, 3.4),
                (-17, body - 28, 2)
            ),
            bone,
            light: -0.2
        );
        fig.Shade(tail & fig.Mask((x, y) => Mod((y - body) * 1.2 + x * 0.3, 5) < 1.3), Line);
    }

    static void PaintHead(Figure fig, int depth, bool aims, double x, double y, bool isHurt = false)
    {
        var bone = Depths.Bones[depth];
        var eye = Depths.DeadEyes[depth];
        // ears and skull
        foreach (var side in Sides)
            fig.Part(Polygon([(x + side * 4, y - 7), (x + side * 9, y - 17), (x + side * 12, y - 4)], 2), bone);
        fig.Part(Union(Ellipse(x, y, 12.6, 10, 2.3), Ellipse(x + 4, y + 5, 8, 5, 2.3)), bone, light: 0.08, contact: 2);
        // eyes; one is closed to aim
        foreach (var side in Sides)
        {
            var middle = x + 2.4 + side * 5.6;
            fig.Part(Ellipse(middle, y + 0.4, 4, 4.6, 2.2), Ink, flat: Shade);
            if (isHurt)
                fig.Stamp(middle - 2, y - 1, ["w..w", ".ww.", "w..w"], new() { ['w'] = (eye, Light) });
            else if (aims && side < 0)
                fig.Stroke([(middle - 2.4, y + 0.6), (middle + 2.4, y + 0.6)], eye, Light, 0.8);
            else
            {
                fig.Fill(Ellipse(middle + 1, y + 1, 2, 2.3), aims ? Berry : eye, aims ? Base : Light);
                fig.Stamp(middle, y - 1, ["W"]);
            }
        }
        // the nose, and two long front teeth
        fig.Fill(Polygon([(x + 4, y + 5), (x + 7.4, y + 5), (x + 5.7, y + 7)]), Ink, Line);
        fig.Part(Box(x + 3.6, y + 8.4, x + 7.8, y + 12, 1), Cream, flat: Shine);
        fig.Stroke([(x + 5.7, y + 9), (x + 5.7, y + 11)], Cream, Line, 0.4);
    }

    /// <summary>Paints an archer's hat with a red feather.</summary>
    static void PaintHat(Figure fig, Ramp hat, double x, double y)
    {
        // feather, crown, brim
        fig.Part(Tube((x - 7, y - 10, 1.3), (x - 13, y - 15, 2), (x - 14, y - 21, 1)), Berry);
        fig.Part(
            Polygon(
                [(x - 11, y - 5), (x - 11, y - 11), (x - 4, y - 15.4), (x + 4, y - 14), (x + 9, y - 9), (x + 9, y - 5)],
                3
            ),
            hat
        );
        fig.Part(
            Polygon(
                [
                    (x - 14, y - 7.4),
                    (x - 11, y - 8),
                    (x + 8, y - 8),
                    (x + 17, y - 5.4),
                    (x + 8, y - 3.8),
                    (x - 11, y - 3.8),
                ],
                1.5
            ),
            hat,
            light: 0.2,
            contact: 1
        );
    }

    static void PaintSlingshot(Figure fig, Deed deed, Ramp bone, double body)
    {
        var (x, y) = deed == Deed.None ? (14.0, body - 8) : (18, body - 15);
        // A fork of cream would vanish before bones of that colour.
        var wood = bone == Cream ? Path : Cream;
        // the arm, and the fork in its hand
        fig.Part(Tube((5, body - 14, 1.5), (x, y, 1.6)), bone);
        fig.Part(
            Union(
                Tube((x, y + 3, 1.5), (x, y - 3, 1.5), (x - 3.6, y - 9, 1.3)),
                Tube((x, y - 3, 1.5), (x + 3.6, y - 9, 1.3))
            ),
            wood
        );
        (double X, double Y) pull = deed switch
        {
            Deed.Draw => (-1, y - 5),
            Deed.Shoot => (x + 5, y - 6),
            _ => (x, y - 6),
        };
        // the other arm draws the band, or has just let it go
        if (deed != Deed.None)
            fig.Part(
                deed == Deed.Draw
                    ? Tube((-4, body - 14, 1.5), (pull.X - 2, pull.Y + 2, 1.6))
                    : Tube((-4, body - 14, 1.5), (-10, body - 10, 1.6)),
                bone
            );
        // the band, and the stone in it
        foreach (var fork in new[] { x - 3.6, x + 3.6 })
            fig.Stroke([(fork, y - 9.6), pull], Berry, Shade, 0.6);
        if (deed == Deed.Draw)
            fig.Part(Ellipse(pull.X, pull.Y, 3.6), Steel, glossy: true);
    }

    /// <summary>A skeleton that has fallen apart into a heap of bones, with its head above them.</summary>
    /// <param name="head">The height of the head's middle above the ground.</param>
    /// <param name="hatUp">How far the hat has been thrown up from the head.</param>
    static Picture Fallen(int depth, double head, double hatUp)
    {
        var fig = Canvas();
        PaintBones(fig, Depths.Bones[depth]);
        PaintHead(fig, depth, aims: false, 1, -head, isHurt: true);
        PaintHat(fig, hats[depth], 1, -head - hatUp);
        return fig.Image();
    }

    static void PaintBones(Figure fig, Ramp bone)
    {
        (double X0, double Y0, double X1, double Y1)[] lying = [(-9, -3, 2, -2), (2, -7, 10, -3), (-5, -9, 3, -6)];
        foreach (var (x0, y0, x1, y1) in lying)
        {
            fig.Part(Tube((x0, y0, 1.6), (x1, y1, 1.6)), bone);
            fig.Part(Union(Ellipse(x0, y0 - 1.2, 1.8), Ellipse(x0, y0 + 1.4, 1.8)), bone);
        }
    }
}

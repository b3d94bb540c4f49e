using Velmora.Painter.Subjects.Characters;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// Moving pictures for the tutorial: hold to keep walking; walk into an enemy to strike it, but step back from an enemy
/// with a "!". Dogs and cats have a sheet each, so that every player sees his own hero.
/// </summary>
sealed class Lessons : ISubjects
{
    const int Width = 128;
    const int Height = 72;

    /// <summary>The side of a cell, which is the length of a step.</summary>
    const int Cell = Scene.Cell;

    /// <summary>The y of the line on which the figures stand.</summary>
    const int GroundY = 56;

    /// <summary>The x of the enemy's place.</summary>
    const int EnemyX = 84;

    /// <summary>
    /// The hero's height and the ground's movement in each picture. A step takes four pictures and one of rest, while
    /// the ground moves by a cell.
    /// </summary>
    static readonly (int Lift, int Passed)[] walkSteps = [(0, 3), (4, 12), (5, 22), (0, 30), (0, Cell)];

    enum Moment
    {
        Waits,
        Ducks,
        Strikes,
        Returns,

        /// <summary>The enemy has a "!".</summary>
        IsWarned,
        Flees,
        IsAway,

        /// <summary>The enemy strikes the cell that the hero has left.</summary>
        IsMissed,
        ComesBack,
        Wins,
    }

    public void AddTo(Album album)
    {
        album.Add("tutorial/held-stick", Stick);
        album.Add("tutorial/held-key", Key);
        foreach (var (sheet, isDog) in new[] { ("tutorial", true), ("tutorial_cat", false) })
        {
            foreach (var number in Enumerable.Range(0, 2 * walkSteps.Length))
                album.Add($"{sheet}/walk-{number + 1}", () => Walk(isDog, number));
            album.Add($"{sheet}/fight-wait", () => Fight(isDog, Moment.Waits));
            album.Add($"{sheet}/fight-duck", () => Fight(isDog, Moment.Ducks));
            album.Add($"{sheet}/fight-strike", () => Fight(isDog, Moment.Strikes));
            album.Add($"{sheet}/fight-return", () => Fight(isDog, Moment.Returns));
            album.Add($"{sheet}/fight-warned", () => Fight(isDog, Moment.IsWarned));
            album.Add($"{sheet}/fight-flee", () => Fight(isDog, Moment.Flees));
            album.Add($"{sheet}/fight-away", () => Fight(isDog, Moment.IsAway));
            album.Add($"{sheet}/fight-missed", () => Fight(isDog, Moment.IsMissed));
            album.Add($"{sheet}/fight-back", () => Fight(isDog, Moment.ComesBack));
            album.Add($"{sheet}/fight-win", () => Fight(isDog, Moment.Wins));
        }
    }

    /// <summary>The hero walks while the ground moves by. The game lays the pressed control over it.</summary>
    static Picture Walk(bool isDog, int step)
    {
        var phase = step % walkSteps.Length;
        var (lift, passed) = walkSteps[phase];
        var isOtherFoot = step >= walkSteps.Length;
        var scene = Landscape(passed + (isOtherFoot ? Cell : 0));
        var isResting = phase == walkSteps.Length - 1;
        var pose = isResting ? new Pose() : Hop.Of(View.Side, phase + (isOtherFoot ? 4 : 0));
        Stand(scene, Heroes.Bare(isDog, View.Side, pose).Flipped(), 48, lift, shadow: 14);
        return Framed(scene);
    }

    static Picture Fight(bool isDog, Moment moment)
    {
        var scene = Landscape(passed: 0);
        var (x, pose) = moment switch
        {
            Moment.Ducks => (40, new Pose { Sink = 1, Ear = -0.2 }),
            Moment.Strikes => (54, Hop.Of(View.Side, 2)),
            Moment.Returns => (46, Hop.Of(View.Side, 3)),
            Moment.Flees => (30, Hop.Of(View.Side, 2)),
            Moment.IsAway or Moment.IsMissed => (18, new Pose()),
            Moment.ComesBack => (30, Hop.Of(View.Side, 1)),
            Moment.Wins => (42, new Pose { Face = Face.Happy }),
            _ => (42, new Pose()),
        };
        if (moment == Moment.Wins)
            Stand(scene, Props.Treasures.Coin().Image().At(12, 23), EnemyX, lift: 5, shadow: 8);
        else
            DrawEnemy(scene, moment);
        var lift = moment is Moment.Strikes or Moment.Flees or Moment.ComesBack ? 3 : 0;
        Stand(scene, Heroes.Bare(isDog, View.Side, pose).Flipped(), x, lift, shadow: 14);
        if (moment is Moment.IsWarned or Moment.Flees or Moment.IsAway)
            scene.DrawMiddle(EnemyMarks.Balloon(), EnemyX, GroundY - 40);
        if (moment == Moment.Strikes)
            scene.DrawMiddle(HeroMarks.Slash(0, 1).Trimmed().Flipped(), 76, GroundY - 16);
        return Framed(scene);
    }

    static void DrawEnemy(Canvas scene, Moment moment)
    {
        var isHit = moment is Moment.Strikes or Moment.Returns;
        var x = moment switch
        {
            Moment.Strikes => EnemyX + 6,
            Moment.IsMissed => EnemyX - 28,
            _ => EnemyX,
        };
        var lift = moment == Moment.IsMissed ? 3 : 0;
        Stand(scene, Slimes.Red(isHit ? "hurt" : "rest").Flipped(), x, lift, shadow: 16);
    }

    // ---- the scene

    /// <summary>A path through a meadow.</summary>
    /// <param name="passed">How many pixels the ground has moved to the left.</param>
    static Canvas Landscape(int passed)
    {
        var canvas = new Canvas(Width, Height);
        canvas.Block(0, 0, Width, Height, Colour(Meadow, Base));
        canvas.Row(0, 40, Width, Colour(Meadow, Shade));
        canvas.Row(0, 41, Width, Colour(Path, Shade), 2);
        canvas.Row(0, 43, Width, Colour(Path, Base), 19);
        canvas.Row(0, 60, Width, Colour(Path, Light), 2);
        canvas.Row(0, 62, Width, Colour(Meadow, Shade));
        const int period = 2 * Cell;
        for (var x = -passed % period; x < Width; x += period)
        {
            canvas.Row(x + 6, 47, 9, Colour(Path, Light), 2);
            canvas.Row(x + 40, 55, 11, Colour(Path, Light), 2);
            foreach (var (right, down) in new[] { (22, 14), (50, 30), (12, 67), (44, 66) })
                canvas.Dots(
                    [(x + right, down), (x + right + 1, down + 1), (x + right + 2, down + 1), (x + right + 3, down)],
                    Colour(Meadow, Shade)
                );
            foreach (var (right, down, ramp) in new[] { (10, 28, White), (34, 9, Petal), (60, 12, Gold) })
                canvas.Block(x + right, down, 2, 2, Colour(ramp, ramp == White ? Line : Light));
        }
        return canvas;
    }

    /// <param name="lift">How high above the ground the figure is.</param>
    /// <param name="shadow">Half the shadow's width.</param>
    static void Stand(Canvas scene, Picture picture, int x, int lift, int shadow)
    {
        scene.Fill(
            scene.Mask((i, j) => Hypot((i - x + 0.5) / shadow, (j - GroundY + 1.5) / 4) < 1),
            Colour(Path, Shade)
        );
        var pivot = picture.Pivot ?? (picture.Width / 2.0, picture.Height);
        scene.Draw(picture, x - (int)pivot.X, GroundY - lift - (int)pivot.Y);
    }

    static Picture Framed(Canvas scene)
    {
        var whole = scene.Box(0, 0, Width, Height, Canvas.Soft);
        var inner = whole & scene.Box(1, 1, Width - 2, Height - 2, Canvas.Soft);
        scene.Fill(whole & ~inner, Colour(Plum, Line));
        var picture = scene.Image();
        return new(Width, Height, (x, y) => whole[x, y] ? picture[x, y] : Rgba.Clear);
    }

    // ---- controls

    /// <summary>The stick, pushed to the right.</summary>
    static Picture Stick()
    {
        const int middle = 16;
        var canvas = new Canvas(2 * middle, 2 * middle);
        Area Disc(int x, double radius) => canvas.Mask((i, j) => Hypot(i - x + 0.5, j - middle + 0.5) <= radius);

        canvas.Fill(Disc(middle, 16), Colour(Plum, Line));
        canvas.Fill(Disc(middle, 15), Colour(Plum, Shade));
        canvas.Fill(Disc(middle, 13), Colour(Plum, Line));
        canvas.Fill(Disc(middle + 7, 9), Colour(Cream, Line));
        canvas.Fill(Disc(middle + 7, 8), Colour(Cream, Base));
        canvas.Fill(Disc(middle + 6, 6), Colour(Cream, Light));
        return canvas.Image();
    }

    static Picture Key()
    {
        var canvas = new Canvas(Controls.KeyWidth, Controls.KeyHeight);
        Controls.DrawKey(canvas, "right", 0, 0, isDown: true);
        return canvas.Image();
    }
}

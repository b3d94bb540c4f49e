namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>Paints a pair of shoes on a hero's feet.</summary>
sealed class Shoes(View view, Pose pose) : Garment(view, pose)
{
    /// <param name="patches">Repaints regions of the shoe whose middle is given.</param>
    /// <param name="higher">How many pixels the shoes reach up the leg.</param>
    /// <param name="wider">Additional width, for clumsy shoes.</param>
    public void Pair(
        Ramp ramp,
        Func<(double X, double Y), Patch[]>? patches = null,
        double higher = 0,
        double wider = 0,
        bool glossy = false
    )
    {
        foreach (var i in Limbs.Order)
        {
            var (x, y) = Limbs.Soles[i];
            var shoe = Limbs.Feet[i];
            if (wider > 0)
                shoe = Union(shoe, Ellipse(View == View.Side ? x - 0.8 : x, y + 0.2, 3.9 + wider, 2.7, 2.4));
            if (higher > 0)
                shoe = Union(shoe, Box(x - 3.2, y - 1.4 - higher, x + 3.2, y + 1));
            Part(
                shoe,
                ramp,
                clip: Below(Pose.Seated ? y - 9 : y - 1.4 - higher),
                glossy: glossy,
                patches: patches?.Invoke((x, y)),
                light: View == View.Side && i == 1 ? -0.25 : 0
            );
        }
        if (Pose.Seated)
            return;
        // no line between shoe and leg
        var top = Limbs.Soles.Min(sole => sole.Y) - 1.4 - higher;
        this.Erase(Mask(dot => dot.Step == Line && dot.Y < top));
    }

    /// <summary>The front of a shoe, for laces and buckles. It is empty when seen from behind.</summary>
    public Region Toes((double X, double Y) sole, double half = 1, double top = -1.4, double bottom = 0.6)
    {
        var x = View == View.Side ? sole.X - 1.4 : sole.X;
        return View == View.Back ? Where((_, _) => false) : Box(x - half, sole.Y + top, x + half, sole.Y + bottom);
    }
}

namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>Paints trousers on a hero. Little of them shows, so they must be recognisable by colour and hem.</summary>
sealed class Pants(View view, Pose pose) : Garment(view, pose)
{
    /// <param name="shorter">How many rows of fur show above the feet.</param>
    public void Legs(Ramp ramp, double shorter = 0)
    {
        Clothes.PaintPants(this, ramp, View, Pose);
        if (shorter > 0)
            EachLeg((leg, sole) => this.Erase(leg & Mask(Below(sole.Y - 1.4 - shorter))));
    }

    /// <summary>Recolours the last row above the shoes.</summary>
    public void Hem(Ramp? ramp = null, int lighter = 0) =>
        EachLeg((leg, sole) => this.Tint(leg & Mask(Below(sole.Y - 2.4)), ramp, lighter));

    /// <summary>Adds a stripe down the outside of each leg.</summary>
    /// <param name="every">1 for a stripe, 2 for dots.</param>
    public void SideStripe(Ramp ramp, int step = Base, int every = 1)
    {
        var there = Pattern((_, y) => Mod(Floor(y), every) == 0) & Surfaces;
        if (View == View.Side)
            this.Fill(Box(Limbs.Soles[0].X + 1.4, 30, Limbs.Soles[0].X + 3.4, 44), ramp, step, there);
        else
            foreach (var side in Sides)
                this.Fill(Box(side * 4, 30, side * 6, 44), ramp, step, there);
    }

    void EachLeg(Action<Area, (double X, double Y)> change)
    {
        foreach (var (leg, sole) in Limbs.Legs.Zip(Limbs.Soles))
            change(Mask(leg), sole);
    }
}

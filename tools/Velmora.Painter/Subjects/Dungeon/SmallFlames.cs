namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>Small flames, which burn on barrels and posts at the depth of fire.</summary>
static class SmallFlames
{
    /// <param name="foot">The y on which the flames stand.</param>
    public static void PaintFlames(this Figure fig, double foot, params (double X, double High)[] flames)
    {
        foreach (var (x, high) in flames)
        {
            fig.Part(Tube((x, foot, 3), (x + 1, foot - high, 1)), Ember, flat: Base);
            fig.Fill(Tube((x, foot, 1.4), (x, foot - high * 0.5, 0.6)), Gold, Light);
        }
    }
}

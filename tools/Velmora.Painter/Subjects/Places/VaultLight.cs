namespace Velmora.Painter.Subjects.Places;

/// <summary>The light in the vault of a boss: on the floor, and a beam from above.</summary>
static class VaultLight
{
    /// <summary>
    /// The light on the vault's floor: gold around the chest in the middle of the upper end, fire around the torches in
    /// both corners, and the darkness between them, each in steps.
    /// </summary>
    public static Picture LightBelow()
    {
        const int wide = 9 * Edges.Tile;
        const int high = 4 * Edges.Tile;
        // the column of the left torch, and the row at which chest and torches stand
        const int torch = Edges.Tile / 2;
        const int foot = 26;
        // how far the chest's light reaches, and that of the torches
        const int shine = 92;
        const int glow = 68;
        // how gently the dark's rim turns from one pool of light to the other
        const double soft = 14;
        Rgba[] gold = [Colour(Gold, Light, 150), Colour(Gold, Light, 105), Colour(Gold, Light, 55)];
        Rgba[] fire = [Colour(Ember, Base, 120), Colour(Ember, Base, 85), Colour(Ember, Base, 45)];
        Rgba[] dark = [Rgba.Clear, Colour(Soil, Line, 44), Colour(Soil, Line, 84), Colour(Plum, Line, 118)];
        return new(
            wide,
            high,
            (x, y) =>
            {
                // Pools of light are wider than high, because the floor is seen from above at an angle.
                double Away(double middle) => Hypot(x + 0.5 - middle, (y + 0.5 - foot) * 1.7);
                var chest = Away(wide / 2.0);
                var flame = Min(Away(torch), Away(wide - torch));
                if (chest < shine)
                    return gold[(int)(chest / shine * gold.Length)];
                if (flame < glow)
                    return fire[(int)(flame / glow * fire.Length)];
                // Where two pools of light meet, the rim of the dark passes smoothly from one to the other.
                var depth = -soft * Log(Exp((shine - chest) / soft) + Exp((glow - flame) / soft));
                return dark[Clamp((int)(depth / 22), 0, dark.Length - 1)];
            }
        );
    }

    /// <summary>A beam of daylight through a crack in the roof. It has a fixed place on the floor.</summary>
    public static Picture Beam()
    {
        const int strength = 12;
        const int floor = 170;
        // the beam's middle at the roof and on the floor, and half the size of the oval that it lights there
        const int from = 14;
        const int middle = 112;
        const int wide = 58;
        const int high = 25;
        return new Picture(
            middle + wide + 1,
            floor + high + 1,
            (x, y) =>
            {
                // The beam comes from the upper left, as all light does, and widens on its way down.
                var along = Min((y + 0.5) / floor, 1);
                var across = x + 0.5 - (from + along * (middle - from));
                var half = 8 + along * (wide - 8);
                bool IsLit(double share) =>
                    y < floor
                        ? Abs(across) < half * share
                        : Hypot(across / (wide * share), (y + 0.5 - floor) / (high * share)) < 1;
                var lit = (IsLit(1) ? 1 : 0) + (IsLit(0.6) ? 1 : 0);
                var fresh =
                    along > 0.45 ? 3
                    : along > 0.2 ? 2
                    : 1;
                return lit == 0 ? Rgba.Clear : Colour(Gold, Light, lit * strength * fresh / 2);
            }
        ).At(middle, floor);
    }
}

using Velmora.World.Landscapes;

namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>The light on the floor of a hollow, from all things in it that shine.</summary>
/// <param name="wobble">Makes the light's rim uneven.</param>
sealed class CaveLights(string hollow, int depth, Hills wobble)
{
    /// <summary>A light in the cave: pixels right of the middle, and above the lower edge.</summary>
    /// <param name="Reach">How far the light is seen on the floor.</param>
    readonly record struct Gleam(int X, int Up, int Reach);

    /// <summary>How far a lamp is seen on a cave's floor, by depth.</summary>
    static readonly int[] lampReach = [116, 74, 78, 84];

    /// <summary>How far the light of a glowing pool reaches, by depth: water under mushrooms, and lava.</summary>
    static readonly int[] poolReach = [0, 92, 0, 118];

    /// <summary>All lights in a hollow: wherever the game puts a lamp, a fire or a crystal.</summary>
    readonly Gleam[] gleams =
    [
        .. from scene in CaveScene.Of(Depths.Sheet("cavern", depth))
        where scene.Hollow == hollow
        from thing in scene.Things
        from light in LightsOf(thing.Name, depth)
        where light.Reach > 0
        select new Gleam(thing.X + light.X, thing.Up + light.Up, light.Reach),
    ];

    /// <summary>
    /// The brightness of a point, from 0, unlit, to 2. Where the light of two lamps meets, it becomes one pool.
    /// </summary>
    public int At(double x, double up)
    {
        var light = gleams.Sum(gleam =>
            Max(0, 1 - Hypot(x - gleam.X, (up - gleam.Up) * 1.15) / gleam.Reach + 0.015 * wobble.At(x * 2, up * 2))
        );
        return light switch
        {
            > 0.45 => 2,
            > 0.1 => 1,
            _ => 0,
        };
    }

    /// <summary>The lights of a thing, measured from the place where the thing stands.</summary>
    static Gleam[] LightsOf(string thing, int depth) =>
        thing switch
        {
            "lamp" => [new(2, 30, lampReach[depth])],
            "pool" => [new(0, 4, poolReach[depth])],
            "caps-red" or "caps-blue" => [new(0, 10, 54)],
            "nightcaps" => [new(-52, 30, 60), new(52, 30, 60)],
            "crystals-blue" or "crystals-violet" => [new(0, 12, 74)],
            "skulls" => [new(0, 32, 50)],
            "kettle" => [new(0, 8, 90)],
            "lava" => [new(0, 112, 70), new(-14, 42, 92), new(28, 36, 78)],
            // The light follows the river down its bends.
            "lava-river" =>
            [
                new(-34, 262, 74),
                new(4, 216, 72),
                new(44, 172, 76),
                new(18, 122, 72),
                new(-36, 82, 76),
                new(14, 40, 96),
            ],
            "snoring_tree" => [new(-71, 138, 104), new(80, 126, 104), new(0, -34, 136)],
            "moss_toad" => [new(64, 14, 110)],
            "root_falls" => [new(0, 54, 150), new(0, 214, 100)],
            "mother_mushroom" => [new(0, 78, 136), new(0, -58, 96)],
            "mushroom_village" => [new(0, 46, 156)],
            "mother_bat" => [new(0, 130, 120)],
            "stone_cat" => [new(0, 42, 150)],
            "cat_gate" => [new(0, 60, 140), new(0, 220, 90)],
            "light_fountain" => [new(0, 52, 156)],
            "furnace_cat" => [new(0, 14, 150)],
            "ember_dragon" => [new(0, -12, 156)],
            _ => [],
        };
}

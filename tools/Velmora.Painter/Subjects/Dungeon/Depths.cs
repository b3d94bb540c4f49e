namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// The dungeon's four depths: forest, mushrooms, stone and fire. Things in the dungeon have a sheet for each depth:
/// cat_skull, cat_skull_1, cat_skull_2 and cat_skull_3.
/// </summary>
static class Depths
{
    public const int Forest = 0;
    public const int Mushrooms = 1;
    public const int Stone = 2;
    public const int Fire = 3;
    public const int Count = 4;

    /// <summary>The bones of skeletons and skulls, by depth.</summary>
    public static readonly Ramp[] Bones = [Cream, Petal, Steel, Straw];

    /// <summary>The light in the eyes of skeletons and skulls, by depth.</summary>
    public static readonly Ramp[] DeadEyes = [Gold, Sky, Sky, Ember];

    public static string Sheet(string name, int depth) => depth == Forest ? name : $"{name}_{depth}";

    public static void AddForEachDepth(
        this Album album,
        string sheet,
        Func<string, int, Picture> draw,
        params string[] pictures
    )
    {
        foreach (var depth in Enumerable.Range(0, Count))
            album.Add(Sheet(sheet, depth), picture => draw(picture, depth), pictures);
    }
}

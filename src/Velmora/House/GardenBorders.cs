using Velmora.World.Landscapes;
using Order = Velmora.House.HouseScenery.Order;

namespace Velmora.House;

/// <summary>
/// The borders of a house's garden: along the hedge, and along the outer walls, where they leave the windows free. Most
/// plants stand beside others of their kind. All measures are in art pixels, as in the garden.
/// </summary>
sealed class GardenBorders(HouseScenery scenery, (int Left, int Top, int Right, int Bottom) garden)
{
    /// <summary>Distance between two plants.</summary>
    const int PlantDistance = 34;

    /// <summary>Width and height of the ground on which plants are of the same kind.</summary>
    const int GroupSize = 3 * PlantDistance;

    /// <summary>Distance from the hedge to the plants along it.</summary>
    const int FromHedge = 32;

    /// <summary>The rear hedge is seen from the front, so its border begins further away.</summary>
    const int FromRearHedge = 40;

    /// <summary>Distance from the house to the plants along its outer walls.</summary>
    const int FromWall = 28;

    /// <summary>Distance from the middle of the way to the plants beside it.</summary>
    const int BesideWay = 56;

    /// <summary>How much of a border stays free above the middle of a side window.</summary>
    const int AboveWindow = 40;

    /// <summary>How much of a border stays free below the middle of a side window, in its light.</summary>
    const int BelowWindow = 70;

    /// <summary>Number of plants' pictures.</summary>
    const int Kinds = 6;

    /// <summary>Share of the places where something grows.</summary>
    const float SharePlanted = 0.8f;

    /// <summary>Share of the plants that differ from their neighbours.</summary>
    const float ShareStrays = 0.25f;

    /// <summary>How much plants are out of line.</summary>
    const int MostShiftX = 12;

    /// <inheritdoc cref="MostShiftX"/>
    const int MostShiftY = 8;

    /// <summary>The plants that hide nothing behind them.</summary>
    static readonly int[] lowPlants = [0, 3, 5];

    /// <summary>
    /// Pictures that take turns where boulders lie, with a shrub between them. The first one stands for the kind.
    /// </summary>
    static readonly int[] boulders = [5, 6, 0, 7];

    /// <summary>What chance decides for each plant. Another number gives another garden.</summary>
    enum Question
    {
        IsPlanted = 9,
        GroupKind,
        ShiftX,
        ShiftY,
        IsStray,
        StrayKind,
    }

    readonly TileMap borders = scenery.AddMap("Borders", Order.Flat);

    static float Roll(int x, int y, Question question) => Chance.Of(x, y, (int)question);

    /// <summary>Plants the borders along the hedge, from back to front.</summary>
    /// <param name="way">The middle of the way to the house, which stays free.</param>
    public void PlantAlongHedge(int way)
    {
        var first = garden.Left + FromHedge;
        var last = garden.Right - FromHedge;
        var top = garden.Top + FromRearHedge;
        for (var x = first; x < last; x += PlantDistance)
            Plant(x, top);
        for (var y = top + PlantDistance; y < garden.Bottom - PlantDistance; y += PlantDistance)
        {
            Plant(first, y);
            Plant(last, y);
        }
        for (var x = first; x < last; x += PlantDistance)
            if (Math.Abs(x - way) > BesideWay)
                Plant(x, garden.Bottom - FromHedge / 2, lowPlants);
    }

    /// <summary>Plants the borders along the house's left and right wall.</summary>
    public void PlantAlongWalls(HouseRoom leftRoom, HouseRoom rightRoom)
    {
        PlantAlongWall(leftRoom, HouseScenery.EdgesOf(leftRoom).Left - FromWall);
        PlantAlongWall(rightRoom, HouseScenery.EdgesOf(rightRoom).Right + FromWall);
    }

    void PlantAlongWall(HouseRoom room, int x)
    {
        for (var y = PlantDistance; y < HouseScenery.BottomOf(room); y += PlantDistance)
            if (y is < HouseSurroundings.SideWindow - AboveWindow or > HouseSurroundings.SideWindow + BelowWindow)
                Plant(x, y);
    }

    /// <param name="only">The pictures that are allowed here; null for all.</param>
    void Plant(int x, int y, int[]? only = null)
    {
        if (Roll(x, y, Question.IsPlanted) >= SharePlanted)
            return;
        var kind =
            Roll(x, y, Question.IsStray) < ShareStrays
                ? Roll(x, y, Question.StrayKind)
                : Roll((x - garden.Left) / GroupSize, (y - garden.Top) / GroupSize, Question.GroupKind);
        var picture = only?[(int)(kind * only.Length)] ?? (int)(kind * Kinds);
        if (picture == boulders[0])
            picture = boulders[(x - garden.Left + y - garden.Top) / PlantDistance % boulders.Length];
        HouseScenery.Lay(
            borders,
            $"house_border/{picture}",
            x + (int)(Roll(x, y, Question.ShiftX) * MostShiftX) - MostShiftX / 2,
            y + (int)(Roll(x, y, Question.ShiftY) * MostShiftY) - MostShiftY / 2
        );
    }
}

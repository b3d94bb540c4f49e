using Velmora.World;

namespace Velmora.Workshop;

/// <summary>A place in which players build: the test room, or a world.</summary>
/// <param name="world">The number of the place, as <see cref="WorldNumber"/> counts.</param>
/// <param name="Name">The name of the place in maps.</param>
public sealed record WorkshopTheme(int world, string Name)
{
    internal const string TestRoom = "TestRoom";

    public bool IsTestRoom => Name == TestRoom;

    /// <summary>The world's place in the campaign, from 0; −1 for the test room.</summary>
    public int WorldId => world - WorldNumber.First;

    /// <summary>
    /// Whether the lists for this place show a piece. Puzzles are available in all later worlds, too.
    /// </summary>
    public bool Offers(WorkshopObject piece) =>
        !piece.hidden && (IsTestRoom || piece.world == world || piece.world < world && IsForLaterWorlds(piece));

    static bool IsForLaterWorlds(WorkshopObject piece) =>
        piece.isEverywhere || piece.category == WorkshopObject.Category.Puzzle;

    /// <summary>The line of a map's head that names this place.</summary>
    internal string Head => $"{(IsTestRoom ? "landscape" : "world")}  {Name}";
}

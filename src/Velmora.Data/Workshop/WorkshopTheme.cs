namespace Velmora.Workshop;

/// <summary>A place in which players build: the test room, or a world.</summary>
/// <param name="world">As LocationManager.World counts; the test room is 1.</param>
/// <param name="Name">As maps call it.</param>
public sealed record WorkshopTheme(int world, string Name)
{
    internal const string TestRoom = "TestRoom";

    public bool IsTestRoom => Name == TestRoom;

    /// <summary>Its place among the worlds that are travelled; −1 for the test room.</summary>
    public int WorldId => world - 2;

    /// <summary>Whether those who build here find a piece in their lists. Puzzles are good for all later worlds.</summary>
    public bool Offers(WorkshopObject piece) =>
        !piece.hidden
        && (
            IsTestRoom
            || piece.world == world
            || piece.world < world && (piece.isEverywhere || piece.category == WorkshopObject.Category.Puzzle)
        );

    /// <summary>What a map's head says of it.</summary>
    internal string Head => $"{(IsTestRoom ? "landscape" : "world")}  {Name}";
}

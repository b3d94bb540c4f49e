using System.Text;
using static Velmora.House.DecorationItem;

namespace Velmora.House;

/// <summary>
/// A decoration in a room. It is stored by its numbers, because this version of the game may not know it yet.
/// </summary>
/// <param name="posIndex">The lower left cell.</param>
public readonly record struct HousePiece(Category category, int id, Vector2Int posIndex, Direction rotation);

/// <summary>
/// The contents of a room: the numbers of its floor and wall, and its decorations in the order in which they were
/// placed.
/// </summary>
public sealed record RoomLayout(int Floor, int Wall, IReadOnlyList<HousePiece> Pieces)
{
    public static RoomLayout Empty { get; } = new(Floor: 1, Wall: 1, []);
}

/// <summary>
/// A house as it is stored and sent, such as "0-0|1;1;0,1,6,3,2/3,1,3,2,1/&amp;". The text has the size, written twice,
/// and then each room with its floor, its wall and its pieces: category, number, column, row, rotation.
/// </summary>
public sealed record HouseLayout(int Size, IReadOnlyList<RoomLayout> Rooms)
{
    /// <summary>The house that every player has at first.</summary>
    public const string Default = "0-0|1;1;0,1,6,3,2/1,1,5,2,1/3,1,3,2,1/0,1,5,3,2/&";

    /// <summary>
    /// The most characters that a house may have. With a carpet and a piece on each cell of all rooms it has 9,000.
    /// </summary>
    const int Longest = 10_000;

    /// <summary>The numbers of a piece: category, number, column, row, rotation.</summary>
    const int PieceNumbers = 5;

    /// <summary>
    /// Reads as much of a text as possible. Old texts have the size only once, and others may hold anything: what is no
    /// number is left out.
    /// </summary>
    public static HouseLayout Read(string text)
    {
        var (head, rooms) = text.IndexOf('|') is >= 0 and var end ? (text[..end], text[(end + 1)..]) : (text, "");
        var size = SavedList.Number(head.Split('-')[0]) ?? 0;
        return new(Math.Clamp(size, 0, HousePlan.Rooms.Count - 1), [.. SavedList.Split(rooms, '&').Select(ReadRoom)]);
    }

    /// <summary>
    /// Whether the text is a house of which nothing is left out in reading, so that every player sees the same house.
    /// </summary>
    public static bool IsWhole(string text) => text.Length <= Longest && Read(text).ToString() == text;

    static RoomLayout ReadRoom(string text)
    {
        var parts = text.Split(';', 3);
        return new(
            SavedList.Number(parts[0]) ?? RoomLayout.Empty.Floor,
            SavedList.Number(parts.ElementAtOrDefault(1)) ?? RoomLayout.Empty.Wall,
            [
                .. SavedList
                    .Entries(parts.ElementAtOrDefault(2) ?? "", parts: PieceNumbers, static _ => { })
                    .Select(piece => new HousePiece(
                        (Category)piece[0],
                        piece[1],
                        new(piece[2], piece[3]),
                        (Direction)Math.Clamp(piece[4], (int)Direction.Left, (int)Direction.Down)
                    )),
            ]
        );
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        var numbers = CultureInfo.InvariantCulture;
        text.Append(numbers, $"{Size}-{Size}|");
        foreach (var room in Rooms)
        {
            text.Append(numbers, $"{room.Floor};{room.Wall};");
            foreach (var (category, id, cell, rotation) in room.Pieces)
                text.Append(numbers, $"{(int)category},{id},{cell.x},{cell.y},{(int)rotation}/");
            text.Append('&');
        }
        return text.ToString();
    }
}

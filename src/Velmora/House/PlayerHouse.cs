using Velmora.Online;
using Velmora.TownLife;
using Velmora.UI;

namespace Velmora.House;

/// <summary>
/// A house with all its rooms. Each room is a place of its own, and the hero is in one of them. The house is moved so
/// that this room's cells match those of the scene.
/// </summary>
public sealed class PlayerHouse : Component
{
    /// <summary>How many pieces of furniture are put into the house in one step of the game.</summary>
    const int PiecesAStep = 30;

    HouseSurroundings surroundings = null!;

    /// <summary>Number of added rooms: 0 is a house with one room, 3 one with all rooms.</summary>
    public required int Size { get; init; }

    /// <summary>The other player who owns the house; null for the player's own.</summary>
    public FriendHouseInfo? Owner { get; init; }

    /// <summary>Whether the player is on a tour through random houses.</summary>
    public bool IsOnTour { get; init; }

    /// <summary>The owner of a visited house, if there is room for him.</summary>
    public PlayerFriend? playerFriend { get; set; }

    /// <summary>The rooms of the house. The first one has the front door.</summary>
    public PlayerHouseRoom[] rooms { get; private set; } = [];

    /// <summary>
    /// Whether such a piece stands in one of the rooms. A trophy there isn't locked, though the player has no other
    /// one.
    /// </summary>
    public bool Has(DecorationItem item) =>
        Array.Exists(rooms, room => room.addedItems.Exists(piece => piece.decorationItem == item));

    public int currentRoomIndex { get; private set; }
    public PlayerHouseRoom CurrentRoom => rooms[currentRoomIndex];

    protected override void OnCreated()
    {
        rooms = [.. HousePlan.RoomsOf(Size).Select(plan => PlayerHouseRoom.Build(this, plan))];
        surroundings = HouseSurroundings.Put(Object, Size);
        Costume.OfThisSeason.PutOn(surroundings.Object);
    }

    /// <summary>
    /// Puts all furniture into its rooms, some of it in each step, because full rooms take longer than a frame.
    /// </summary>
    /// <param name="withoutPlace">Receives the pieces that fit nowhere.</param>
    public IEnumerator<Wait> Furnish(HouseLayout layout, List<HousePiece> withoutPlace)
    {
        withoutPlace.AddRange(layout.Rooms.Skip(rooms.Length).SelectMany(room => room.Pieces));
        var placed = 0;
        foreach (var (number, room) in rooms.Index())
        {
            // Nobody has furnished a newly added room yet.
            var wanted = layout.Rooms.ElementAtOrDefault(number) ?? RoomLayout.Empty;
            room.Floor.Load(wanted.Floor);
            room.Wall.Load(wanted.Wall);
            foreach (var piece in wanted.Pieces)
                if (!room.TryPlace(piece))
                    withoutPlace.Add(piece);
                else if (++placed % PiecesAStep == 0)
                    yield return Wait.NextStep;
        }
    }

    /// <summary>Puts all furniture into its rooms in a single step.</summary>
    /// <returns>The pieces that fit nowhere.</returns>
    public List<HousePiece> FurnishAtOnce(HouseLayout layout)
    {
        var withoutPlace = new List<HousePiece>();
        for (var steps = Furnish(layout, withoutPlace); steps.MoveNext(); ) { }
        return withoutPlace;
    }

    /// <summary>The layout of the house as it is now.</summary>
    public HouseLayout Layout => new(Size, [.. rooms.Select(room => room.Layout)]);

    /// <returns>How far the whole house has moved.</returns>
    public Vector2 SetCurrentRoom(int roomIndex)
    {
        var before = Object.LocalPosition;
        currentRoomIndex = roomIndex;
        Object.LocalPosition = -CurrentRoom.Object.LocalPosition;
        return Object.LocalPosition - before;
    }

    /// <summary>Dims the other rooms while the player furnishes the one in which he is.</summary>
    public void SetEditMode(bool enabled)
    {
        foreach (var room in rooms)
            room.Picture.SetActiveEditRoom(!enabled || room == CurrentRoom);
        surroundings.Dim(enabled);
    }

    /// <summary>Removes the house, because the hero goes out or visits another house.</summary>
    public void Leave()
    {
        Rest();
        if (Owner is null)
            HouseEditorManager.Instance.LeaveHouse(this);
        Object.Destroy();
    }

    /// <summary>Hides the house for a while, because the hero will be back soon.</summary>
    public void Rest()
    {
        ScreenManager.Instance.Hide(ScreenHouse.Instance);
        Object.IsActiveItself = false;
    }
}

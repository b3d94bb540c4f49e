using Velmora.Online;
using Velmora.TownLife;
using Velmora.UI;

namespace Velmora.House;

/// <summary>
/// A house with all its rooms. Each is a place of its own, and he is in one of them: the house always lies so that its cells
/// are those of the scene.
/// </summary>
public sealed class PlayerHouse : Component
{
    const int PiecesAStep = 30;

    HouseSurroundings surroundings = null!;

    /// <summary>0 has one room, 3 has all.</summary>
    public required int Size { get; init; }

    /// <summary>Somebody else, whom he visits; none at home.</summary>
    public FriendHouseInfo? Owner { get; init; }

    /// <summary>Chance has led him here, and leads on.</summary>
    public bool IsOnTour { get; init; }

    /// <summary>The owner, if there is room for him.</summary>
    public PlayerFriend? playerFriend { get; set; }

    /// <summary>The first one has the way out.</summary>
    public PlayerHouseRoom[] rooms { get; private set; } = [];

    public int currentRoomIndex { get; private set; }
    public PlayerHouseRoom CurrentRoom => rooms[currentRoomIndex];

    protected override void OnCreated()
    {
        rooms = [.. HousePlan.RoomsOf(Size).Select(plan => PlayerHouseRoom.Build(this, plan))];
        surroundings = HouseSurroundings.Put(Object, Size);
        Costume.OfThisSeason.PutOn(surroundings.Object);
    }

    /// <summary>Puts everything into its rooms, a little in each step: full ones take longer than a frame.</summary>
    /// <param name="left">Gets what fits nowhere.</param>
    public IEnumerator<Wait> Furnish(HouseLayout layout, List<HousePiece> left)
    {
        left.AddRange(layout.Rooms.Skip(rooms.Length).SelectMany(room => room.Pieces));
        var placed = 0;
        foreach (var (number, room) in rooms.Index())
        {
            // Nobody has furnished the latest yet.
            var wanted = layout.Rooms.ElementAtOrDefault(number) ?? RoomLayout.Empty;
            room.Floor.Load(wanted.Floor);
            room.Wall.Load(wanted.Wall);
            foreach (var piece in wanted.Pieces)
                if (!room.TryPlace(piece))
                    left.Add(piece);
                else if (++placed % PiecesAStep == 0)
                    yield return Wait.NextStep;
        }
    }

    /// <summary>The same for whoever has time.</summary>
    /// <returns>What fits nowhere.</returns>
    public List<HousePiece> FurnishAtOnce(HouseLayout layout)
    {
        var left = new List<HousePiece>();
        for (var steps = Furnish(layout, left); steps.MoveNext(); ) { }
        return left;
    }

    /// <summary>As it is now.</summary>
    public HouseLayout Layout => new(Size, [.. rooms.Select(room => room.Layout)]);

    /// <returns>How far everything has moved.</returns>
    public Vector2 SetCurrentRoom(int roomIndex)
    {
        var before = Object.LocalPosition;
        currentRoomIndex = roomIndex;
        Object.LocalPosition = -CurrentRoom.Object.LocalPosition;
        return Object.LocalPosition - before;
    }

    /// <summary>Somebody furnishes the room in which he is: the others are dim.</summary>
    public void SetEditMode(bool enabled)
    {
        foreach (var room in rooms)
            room.Picture.SetActiveEditRoom(!enabled || room == CurrentRoom);
        surroundings.Dim(enabled);
    }

    /// <summary>He goes out, or somebody else's house comes next.</summary>
    public void Leave()
    {
        Rest();
        if (Owner is null)
            HouseEditorManager.Instance.LeaveHouse(this);
        Object.Destroy();
    }

    /// <summary>He will be back soon.</summary>
    public void Rest()
    {
        ScreenManager.Instance.Hide(ScreenHouse.Instance);
        Object.IsActiveItself = false;
    }
}

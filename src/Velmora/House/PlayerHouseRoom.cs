using Velmora.UI;
using Category = Velmora.House.DecorationItem.Category;

namespace Velmora.House;

/// <summary>A room of a house, furnished by its owner.</summary>
public sealed class PlayerHouseRoom : Location
{
    /// <summary>The columns that a tall window shows: the largest room, and some of the garden on both sides.</summary>
    const float RoomAndGarden = 14;

    /// <summary>Pieces that only a newer version of the game knows. They are kept for that version.</summary>
    readonly List<HousePiece> unknownPieces = [];

    /// <summary>
    /// A piece that the player holds, or has turned so that it fits nowhere, with its old place. It belongs there until
    /// it stands elsewhere.
    /// </summary>
    (DecorationItemPrefab Piece, Footprint Place)? liftedPiece;

    RoomComforts comforts = null!;

    public PlayerHouse House { get; private init; } = null!;
    public HouseRoom Plan { get; private init; } = null!;
    public RoomPicture Picture { get; private set; } = null!;

    public List<HouseRoomChanger> houseRoomChangers { get; } = [];

    /// <summary>All pieces in the room, in the order in which they were added.</summary>
    public List<DecorationItemPrefab> addedItems { get; } = [];

    public RoomSurface Floor { get; private set; } = null!;
    public RoomSurface Wall { get; private set; } = null!;

    static HouseEditorManager Editor => HouseEditorManager.Instance;

    internal static PlayerHouseRoom Build(PlayerHouse house, HouseRoom plan)
    {
        var picture = RoomPicture.Put(house.Object, plan, house.Size);
        var room = new PlayerHouseRoom
        {
            House = house,
            Plan = plan,
            Picture = picture,
        };
        room.Floor = new(Category.Floor, item => room.Dress(picture.ChangeFloor, item));
        room.Wall = new(Category.Wall, item => room.Dress(picture.ChangeWall, item));
        picture.Object.Add(room);
        room.comforts = picture.Object.AddChild("Comforts").Add(new RoomComforts { Room = room });
        room.Load();
        return room;
    }

    public override void Load()
    {
        Grid = new TileGrid(this, Plan.Width, Plan.Height);
        for (var row = 0; row < Plan.Height; row++)
        for (var x = 0; x < Plan.Width; x++)
        {
            Grid.tilesInfo[row, x] = new TileInfo(TileCodes.EMPTY_FLOOR);
            if (Plan.IsFloor(new(x, row)))
                Grid.tilesInfoPathFinding[x, row] = PlainCost;
            else
                Grid.PutObjectOnPosition(new(x, row), TileCodes.WALL, null);
        }
        foreach (var door in Plan.DoorsOf(House.Size))
        {
            var changer = tilemapObjectsFloor.AddChild("Door").Add(new HouseRoomChanger { Door = door });
            houseRoomChangers.Add(changer);
            Grid.RemoveObjectFromPosition(Plan.CellOf(door), TileCodes.WALL);
            Put(changer, Plan.CellOf(door));
        }
        if (Plan.FrontDoor is { } exit)
            Put(tilemapObjectsFloor.AddChild("Exit").Add(new BuildingExit()), exit);
        // The camera always shows the whole room.
        var middle = new Vector2(Plan.Width / 2f, HouseSurroundings.PanoramaOf(House.Size).Middle.Y);
        minCameraPosition = middle;
        maxCameraPosition = middle;
        alreadyLoaded = true;
    }

    // ---- What the room answers as a place

    public override bool IsHome => true;
    public override bool DropsCoins => false;
    public override string Sign => "Home";
    public override WorldKind WorldAround => Worlds.All[0];
    public override Color Background => Color.Black;

    public override void Furnish(ScreenIngame hud)
    {
        base.Furnish(hud);
        hud.SetBottomBar(ScreenIngame.BottomBarTypes.Hidden);
        hud.Floating.MakeRoom(ScreenHouse.KeysHeight);
    }

    public override void Introduce(ScreenIngame hud)
    {
        if (House.Owner is null)
            base.Introduce(hud);
        ScreenManager.Instance.Open<ScreenHouse>();
    }

    public override void BeginMusic() => LocationManager.Instance.Music.Begin("town_house_intro", "town_house_loop");

    public override void GoOut()
    {
        if (House.Owner is null)
            base.GoOut();
        else
            LocationManager.Instance.ExitFriendHouse();
    }

    public override void BidFarewell() =>
        Game.Mixer.Play("misc_door_building_open", at: GameManager.Instance.player.Object.Position);

    public override bool KeepsHeroInside()
    {
        if (!ScreenHouse.Instance.CartHaveItems)
            return false;
        ScreenHouse.Instance.Remind();
        return true;
    }

    /// <summary>A view of the whole house, whichever room the hero is in.</summary>
    public override Panorama? WideView
    {
        get
        {
            var house = HouseSurroundings.PanoramaOf(House.Size);
            return house with { Middle = house.Middle - new Vector2(Plan.Left, 0) };
        }
    }

    public override float? Columns => RoomAndGarden;

    // ---- Ways in and out

    /// <summary>
    /// Returns the door of this room through which a hero enters who has left another room by the given door.
    /// </summary>
    public HouseRoomChanger FindTargetHouseRoomChanger(HouseRoomChanger source) =>
        houseRoomChangers.Find(door => door.direction == source.direction.OpositeDirection())!;

    /// <summary>Leaving one room removes the house with all its rooms.</summary>
    public override void Leave() => House.Leave();

    /// <summary>The player's own house stays as it is until he returns.</summary>
    internal override void StepOut()
    {
        if (House.Owner is null)
            House.Rest();
        else
            Leave();
    }

    internal override Location? ComeBack()
    {
        if (House.Object.IsDestroyed)
            return null;
        var places = LocationManager.Instance;
        places.currentLocation?.Leave();
        House.Object.IsActiveItself = true;
        return places.Enter(House);
    }

    // ---- The room's furniture

    public RoomSurface SurfaceOf(DecorationItem item) => item.category == Category.Floor ? Floor : Wall;

    /// <summary>The layout that belongs to the room, without anything that isn't paid for yet.</summary>
    public RoomLayout Layout =>
        new(
            Floor.Id,
            Wall.Id,
            [
                .. addedItems
                    .Select(static piece => (Piece: piece, Place: piece.Footprint))
                    .Concat(liftedPiece is { } held ? [held] : [])
                    .Where(static placed => !placed.Piece.IsUnpaid)
                    .Select(static placed => new HousePiece(
                        placed.Piece.decorationItem.category,
                        placed.Piece.decorationItem.id,
                        placed.Place.Cell,
                        placed.Place.Rotation
                    )),
                .. unknownPieces,
            ]
        );

    /// <returns>False if the piece doesn't fit.</returns>
    internal bool TryPlace(HousePiece piece)
    {
        if (Editor.GetItemById(piece.category, piece.id) is not { } item)
            unknownPieces.Add(piece);
        else if (Fits(new(item, piece.posIndex, piece.rotation)))
            AddItem(piece.posIndex, DecorationItemPrefab.Make(tilemapObjectsAbove, item, piece.rotation));
        else
            return false;
        return true;
    }

    /// <summary>Whether a piece can stand in a place, where neither another piece nor the hero is.</summary>
    /// <param name="before">The piece's old place: a hero who sits on the piece may stay there.</param>
    public bool Fits(Footprint footprint, Footprint? before = null)
    {
        if (!footprint.FitsInto(Plan, House.Size))
            return false;
        for (var i = 0; i < addedItems.Count; i++)
            if (addedItems[i].Footprint.Meets(footprint))
                return false;
        return footprint.Item.type != DecorationItem.Type.FurnitureFloor
            || Hero is not { } hero
            || !footprint.Covers(hero.currentPosIndex)
            || before?.Covers(hero.currentPosIndex) == true;
    }

    public void AddItem(Vector2Int posIndex, DecorationItemPrefab piece)
    {
        if (liftedPiece?.Piece == piece)
            liftedPiece = null;
        piece.Set(posIndex, Plan);
        addedItems.Add(piece);
        comforts.Settle();
        var (columns, rows) = (piece.CustomSize.x, piece.CustomSize.y);
        if (piece.Thing is { } thing)
            Put(thing, posIndex, (posIndex.x, posIndex.y + 1 - rows, columns, rows));
        Hero?.Steps.Settle();
    }

    /// <summary>Takes a piece off its cells for a moment. It still belongs to the room.</summary>
    /// <returns>The piece's old place.</returns>
    public Footprint TakeUp(DecorationItemPrefab piece)
    {
        var place = piece.Footprint;
        RemoveItem(piece);
        liftedPiece = (piece, place);
        return place;
    }

    /// <summary>Removes a piece and frees its cells. A hero who sits there gets up.</summary>
    public void RemoveItem(DecorationItemPrefab piece)
    {
        if (liftedPiece?.Piece == piece)
            liftedPiece = null;
        if (addedItems.Remove(piece) && piece.Thing is { } thing)
            Lift(thing);
        comforts.Settle();
        Hero?.Steps.Settle();
    }

    void Dress(Action<DecorationItem> surface, DecorationItem chosen)
    {
        surface(chosen);
        comforts.Settle();
    }
}

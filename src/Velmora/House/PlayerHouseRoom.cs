using Velmora.UI;
using Category = Velmora.House.DecorationItem.Category;

namespace Velmora.House;

/// <summary>A room of a house, furnished by whoever lives there.</summary>
public sealed class PlayerHouseRoom : Location
{
    /// <summary>Between the chimney's smoke and the garden path.</summary>
    const float Middle = -3.7f;

    /// <summary>What only a newer game knows: it is kept for that one.</summary>
    readonly List<HousePiece> unknown = [];

    /// <summary>In somebody's hand, or turned so that it fits nowhere: until it stands elsewhere, it belongs there.</summary>
    (DecorationItemPrefab Piece, Footprint Place)? lifted;

    public PlayerHouse House { get; private init; } = null!;
    public HouseRoom Plan { get; private init; } = null!;
    public RoomPicture Picture { get; private set; } = null!;

    public List<HouseRoomChanger> houseRoomChangers { get; } = [];

    /// <summary>In the order in which they came.</summary>
    public List<DecorationItemPrefab> addedItems { get; } = [];

    public RoomSurface Floor { get; private set; } = null!;
    public RoomSurface Wall { get; private set; } = null!;

    public RoomSurface SurfaceOf(DecorationItem item) => item.category == Category.Floor ? Floor : Wall;

    public override bool IsHome => true;
    public override bool DropsCoins => false;
    public override string Sign => "Home";
    public override WorldKind WorldAround => Worlds.All[0];
    public override Color Background => Color.Black;

    static HouseEditorManager Editor => HouseEditorManager.Instance;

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

    public override bool KeepsHim() => ScreenHouse.Instance is { CartHaveItems: true } screen && screen.Remind();

    /// <summary>The house with all its rooms, wherever he is.</summary>
    public override Panorama? WideView =>
        HouseSurroundings.PanoramaOf(House.Size) is var house
            ? house with
            {
                Middle = house.Middle - new Vector2(Plan.Left, 0),
            }
            : null;

    internal static PlayerHouseRoom Build(PlayerHouse house, HouseRoom plan)
    {
        var picture = RoomPicture.Put(house.Object, plan, house.Size);
        var room = new PlayerHouseRoom
        {
            House = house,
            Plan = plan,
            Picture = picture,
        };
        room.Floor = new(Category.Floor, picture.ChangeFloor);
        room.Wall = new(Category.Wall, picture.ChangeWall);
        picture.Object.Add(room);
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
        minCameraPosition = maxCameraPosition = new Vector2(Plan.Width / 2f, Middle);
        alreadyLoaded = true;
    }

    /// <summary>By which somebody comes in who has left another room by that one.</summary>
    public HouseRoomChanger FindTargetHouseRoomChanger(HouseRoomChanger source) =>
        houseRoomChangers.Find(door => door.direction == source.direction.OpositeDirection())!;

    /// <summary>All rooms end with it.</summary>
    public override void Leave() => House.Leave();

    /// <summary>His own waits for him just as it is.</summary>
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

    // ---- What is in it

    /// <returns>False if it doesn't fit.</returns>
    internal bool TryPlace(HousePiece piece)
    {
        if (Editor.GetItemById(piece.category, piece.id) is not { } item)
            unknown.Add(piece);
        else if (Fits(new(item, piece.posIndex, piece.rotation)))
            AddItem(piece.posIndex, DecorationItemPrefab.Make(tilemapObjectsAbove, item, piece.rotation));
        else
            return false;
        return true;
    }

    /// <summary>What belongs to it. What isn't paid yet is only on trial.</summary>
    public RoomLayout Layout =>
        new(
            Floor.Id,
            Wall.Id,
            [
                .. addedItems
                    .Select(static piece => (Piece: piece, Place: piece.Footprint))
                    .Concat(lifted is { } held ? [held] : [])
                    .Where(static one => !one.Piece.IsUnpaid)
                    .Select(static one => new HousePiece(
                        one.Piece.decorationItem.category,
                        one.Piece.decorationItem.id,
                        one.Place.Cell,
                        one.Place.Rotation
                    )),
                .. unknown,
            ]
        );

    /// <summary>Nothing else is there, and nobody.</summary>
    /// <param name="before">Where it was: whoever sits on it may stay.</param>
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
        if (lifted?.Piece == piece)
            lifted = null;
        piece.Set(posIndex, Plan);
        addedItems.Add(piece);
        var (columns, rows) = (piece.CustomSize.x, piece.CustomSize.y);
        if (piece.Thing is { } thing)
            Put(thing, posIndex, (posIndex.x, posIndex.y + 1 - rows, columns, rows));
        Hero?.Steps.Settle();
    }

    /// <summary>Its cells are free, but nobody has given it away.</summary>
    /// <returns>Where it was.</returns>
    public Footprint TakeUp(DecorationItemPrefab piece)
    {
        var place = piece.Footprint;
        RemoveItem(piece);
        lifted = (piece, place);
        return place;
    }

    /// <summary>Its cells are free, and whoever sat there gets up.</summary>
    public void RemoveItem(DecorationItemPrefab piece)
    {
        if (lifted?.Piece == piece)
            lifted = null;
        if (addedItems.Remove(piece) && piece.Thing is { } thing)
            Lift(thing);
        Hero?.Steps.Settle();
    }
}

using Velmora.Arranging;
using Velmora.Props;
using Velmora.TownLife;
using Velmora.World.Landscapes;

namespace Velmora.House;

/// <summary>
/// A piece of furniture that stands, hangs or lies in a room, or follows a finger. Its object's place is the middle of
/// the piece's lower left cell.
/// </summary>
public sealed class DecorationItemPrefab : Component, ICarried
{
    /// <summary>Drawing order of carpets and pictures: over floor and wall, and under everybody.</summary>
    public const int OrderOfFlatThings = DrawingOrder.FlatThings;

    /// <inheritdoc cref="Layout.Feet"/>
    const int Feet = Layout.Feet;

    /// <summary>Drawing order within the row that puts a part of the piece in front of whoever sits on it.</summary>
    const int OrderInFront = 15;

    const float RockDegrees = 6;
    const float RockSeconds = 0.5f;

    static readonly Color canPut = Color.White;
    static readonly Color cantPut = new(1, 0.3f, 0.3f, 0.5f);

    /// <summary>The shadows, by the number of columns that a piece covers.</summary>
    static readonly string[] shadows = ["shadow/16", "shadow/32", "shadow/44"];

    SceneObject spritesParent = null!;
    SceneObject body = null!;
    Sprite main = null!;
    Sprite over = null!;
    Sprite light = null!;
    Sprite shadow = null!;
    Animator animator = null!;

    public DecorationItem decorationItem { get; private set; } = new();

    /// <summary>How the piece acts on a hero who comes to it. Carpets and pictures have no effect.</summary>
    public GridThing? Thing { get; private set; }

    /// <summary>The piece's lower left cell.</summary>
    public Vector2Int currentPosIndex { get; private set; }

    public Direction currentRotation { get; private set; }

    /// <summary>The direction in which the piece really faces.</summary>
    public Direction FacingDirection() => decorationItem.FacingDirection(currentRotation);

    /// <summary>
    /// Number of columns and rows that the piece covers, to the right and upwards from its lower left cell.
    /// </summary>
    public Vector2Int CustomSize => decorationItem.Size(currentRotation);

    /// <summary>Whether the player only tries the piece out and hasn't paid for it yet.</summary>
    public bool IsUnpaid { get; set; }

    /// <summary>
    /// The player's own piece in another colour, which waits in the inventory until he has paid for this one.
    /// </summary>
    public DecorationItem? InPlaceOf { get; set; }

    public bool IsCarpet => decorationItem.type == DecorationItem.Type.Carpet;

    /// <summary>Whether the piece reaches into the cell above it.</summary>
    public bool IsTall => main.Picture!.Pivot.Y > CustomSize.y * Frame.ArtPixels + Feet / 2;

    /// <summary>The piece's upper end, relative to its own place.</summary>
    public Vector2 Top => new((CustomSize.x - 1) / 2f, main.Picture!.Pivot.Y / Frame.ArtPixels);

    public Footprint Footprint => new(decorationItem, currentPosIndex, currentRotation);

    /// <summary>
    /// Returns where the body of somebody who sits on the piece is, relative to the place where he would stand.
    /// </summary>
    public Vector2 GetPositionBasedOnRotation() =>
        (FacingDirection(), decorationItem.rocks) switch
        {
            (Direction.Up, false) => new Vector2(0, 12),
            (Direction.Down, false) => new Vector2(0, 10),
            (_, false) => new Vector2(0, 11),
            // On a rocking animal the rider sits behind its neck.
            (Direction.Left, _) => new Vector2(4, 15),
            (Direction.Right, _) => new Vector2(-4, 15),
            _ => new Vector2(0, 17),
        } / Frame.ArtPixels;

    protected override void OnCreated()
    {
        spritesParent = Object.AddChild("Sprites");
        body = spritesParent.AddChild("Body");
        main = body.Add(new Sprite());
        animator = body.Add(new Animator());
        over = body.AddChild("Over").Add(new Sprite());
        light = spritesParent.AddChild("Light").Add(new Sprite());
        shadow = spritesParent.AddChild("Shadow").Add(new Sprite());
    }

    public static DecorationItemPrefab Make(SceneObject parent, DecorationItem item, Direction rotation)
    {
        var piece = parent.AddChild("Piece").Add<DecorationItemPrefab>();
        piece.Set(item);
        piece.SetCurrentRotation(rotation);
        return piece;
    }

    public void Set(DecorationItem item)
    {
        decorationItem = item;
        SetCurrentRotation(item.defaultRotation);
        if (item.category == DecorationItem.Category.Seat)
            Thing = Object.Add(new PlatformItemHouse(this));
        else if (item.type == DecorationItem.Type.FurnitureFloor)
            Thing = Object.Add(new HouseFurniture(this));
    }

    /// <summary>Puts the piece on a cell of a room in its present rotation.</summary>
    public void Set(Vector2Int posIndex, HouseRoom room)
    {
        currentPosIndex = posIndex;
        Object.LocalPosition = posIndex.Centre;
        SetDepth(posIndex.y);
        if (Game.Pictures.Subject(decorationItem.art).Pictures.TryGetValue(DecorationPictures.Light, out var all))
            ShineWithin(room, all);
    }

    /// <summary>Lets the piece shine only as far as the room's walls.</summary>
    /// <param name="all">The picture of its whole light.</param>
    void ShineWithin(HouseRoom room, Picture all)
    {
        const int tile = Frame.ArtPixels;
        var middle = new Vector2((currentPosIndex.x + CustomSize.x / 2f) * tile, currentPosIndex.y * tile + Feet);
        var corner = middle - all.Size / 2;
        var least = Vector2.Max(corner, new Vector2(1, HouseRoom.RowsOfWall) * tile);
        var most = Vector2.Min(corner + all.Size, new Vector2(room.Columns + 1, room.Height - 1) * tile);
        light.Picture = all.Cut(
            new((int)(least.X - corner.X), (int)(least.Y - corner.Y), (int)(most.X - least.X), (int)(most.Y - least.Y))
        );
        var shift = (least + most) / 2 - middle;
        light.Object.LocalPosition = new Vector2(shift.X, -shift.Y) / tile;
    }

    public void SetCurrentRotation(Direction rotation)
    {
        currentRotation = rotation;
        var facing = FacingDirection();
        var (picture, inFront, isFlipped) = decorationItem.Seen(Game.Pictures, facing);
        var sheet = Game.Pictures.Subject(decorationItem.art);
        spritesParent.LocalPosition = new Vector2((CustomSize.x - 1) / 2f, 0);
        main.Picture = sheet.Pictures[picture];
        over.Picture = inFront is null ? null : sheet.Pictures[inFront];
        light.Picture = sheet.Pictures.GetValueOrDefault(DecorationPictures.Light);
        shadow.Picture =
            decorationItem.type == DecorationItem.Type.FurnitureFloor ? Game.Pictures[shadows[CustomSize.x - 1]] : null;
        over.IsFlipped = isFlipped;
        main.IsFlipped = isFlipped;
        // Only the front view is animated.
        animator.Subject = facing == Direction.Down && sheet.Clips.ContainsKey("Idle") ? sheet : null;
        List<ColorSwapColors> colors =
        [
            .. decorationItem.ColorSwaps(Game.Pictures),
            .. Costume.OfThisSeason.ColorsOf(sheet),
        ];
        foreach (var sprite in new[] { main, over })
            ColorSwapTool.Instance.ChangeToTargetColors(sprite, colors);
    }

    /// <param name="indexY">The row of the piece's lower left cell.</param>
    public void SetDepth(int indexY)
    {
        if (decorationItem.type != DecorationItem.Type.FurnitureFloor)
        {
            main.Order = OrderOfFlatThings;
            return;
        }
        // Somebody beside the rear half of a long piece isn't behind it.
        var row = CustomSize.y > decorationItem.size.y ? indexY - 1 : indexY;
        main.Order = Extensions.GetSortingOrder(row);
        shadow.Order = main.Order - 1;
        over.Order = Extensions.GetSortingOrder(indexY) + OrderInFront;
        light.Order = RoomPicture.OrderOfLight;
    }

    /// <summary>Called when somebody sits down on the piece or gets up. Some seats rock as long as he stays.</summary>
    public void SetTaken(bool isTaken)
    {
        body.KillTweens();
        body.LocalRotation = 0;
        if (!isTaken || !decorationItem.rocks)
            return;
        body.LocalRotation = -RockDegrees;
        body.TurnTo(RockDegrees, RockSeconds).Ease(Ease.InOutSine).Repeat(Loop.Yoyo);
    }

    /// <summary>Colours the piece red while it doesn't fit, and draws it in front of everything else.</summary>
    public void ChangeColor(bool canPutObject)
    {
        var tint = canPutObject ? canPut : cantPut;
        main.Tint = tint;
        over.Tint = tint;
        if (!canPutObject)
            SetDepth(ICarried.FrontRow);
    }
}

namespace Velmora.House;

/// <summary>
/// A piece as it stands, hangs or lies in a room, or follows a finger. Its object's place is the middle of its lower left
/// cell.
/// </summary>
public sealed class DecorationItemPrefab : Component
{
    /// <summary>Carpets and what hangs lie over floor and wall, and under everybody.</summary>
    public const int OrderOfFlatThings = -900;

    const int OrderOfLight = OrderOfFlatThings + 1;

    /// <summary>Within its row, before whoever sits there.</summary>
    const int Over = 15;

    static readonly Color canPut = Color.White;
    static readonly Color cantPut = new(1, 0.3f, 0.3f, 0.5f);

    Sprite main = null!;
    Sprite over = null!;
    Sprite light = null!;
    Animator animator = null!;

    public DecorationItem decorationItem { get; private set; } = new();

    public Direction currentRotation { get; private set; }

    /// <summary>The way it really faces.</summary>
    public Direction FacingDirection() => decorationItem.FacingDirection(currentRotation);

    /// <summary>Columns to the right and rows upwards, from its lower left cell.</summary>
    public Vector2Int CustomSize => decorationItem.Size(currentRotation);

    /// <summary>Where the body of somebody rests who sits there, from where he would stand.</summary>
    public Vector2 GetPositionBasedOnRotation() =>
        new(
            0,
            FacingDirection() switch
            {
                Direction.Up => 12,
                Direction.Down => 10,
                _ => 11,
            } / (float)Frame.ArtPixels
        );

    protected override void OnCreated()
    {
        var sprites = Object.AddChild("Sprites");
        main = sprites.Add(new Sprite());
        animator = sprites.Add(new Animator());
        over = sprites.AddChild("Over").Add(new Sprite());
        light = sprites.AddChild("Light").Add(new Sprite());
    }

    public void Set(DecorationItem item)
    {
        decorationItem = item;
        SetCurrentRotation(item.defaultRotation);
    }

    public void SetCurrentRotation(Direction rotation)
    {
        currentRotation = rotation;
        var facing = FacingDirection();
        var (picture, inFront, isFlipped) = decorationItem.Seen(Game.Pictures, facing);
        var sheet = Game.Pictures.Subject(decorationItem.art);
        main.Object.LocalPosition = new Vector2((CustomSize.x - 1) / 2f, 0);
        main.Picture = sheet.Pictures[picture];
        over.Picture = inFront is null ? null : sheet.Pictures[inFront];
        light.Picture = sheet.Pictures.GetValueOrDefault(DecorationPictures.Light);
        main.IsFlipped = over.IsFlipped = isFlipped;
        // Only the front moves.
        animator.Subject = facing == Direction.Down && sheet.Clips.ContainsKey("Idle") ? sheet : null;
        foreach (var sprite in new[] { main, over })
            ColorSwapTool.Instance.ChangeToTargetColors(sprite, decorationItem.ColorSwaps(Game.Pictures));
    }

    /// <param name="indexY">The row of its lower left cell.</param>
    public void SetDepth(int indexY)
    {
        if (decorationItem.type != DecorationItem.Type.FurnitureFloor)
        {
            main.Order = OrderOfFlatThings;
            return;
        }
        // Whoever is beside the rear half of a long piece isn't behind it.
        var row = CustomSize.y > decorationItem.size.y ? indexY - 1 : indexY;
        main.Order = Extensions.GetSortingOrder(row);
        over.Order = Extensions.GetSortingOrder(indexY) + Over;
        light.Order = OrderOfLight;
    }

    /// <summary>Red while it doesn't fit, and before everything else.</summary>
    public void ChangeColor(bool canPutObject)
    {
        main.Tint = over.Tint = canPutObject ? canPut : cantPut;
        if (!canPutObject)
            SetDepth(100);
    }
}

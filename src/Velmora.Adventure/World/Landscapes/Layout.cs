namespace Velmora.World.Landscapes;

/// <summary>
/// The pieces of a landscape on their way to the screen. Places are art pixels from the map's upper left corner, y
/// downwards, and name a picture's upper left pixel.
/// </summary>
sealed class Layout
{
    public const int Tile = Frame.ArtPixels;

    /// <summary>Below everything that has a row.</summary>
    const int Ground = -1000;

    /// <summary>For light that lies on the floor: walls cover it.</summary>
    public const int OnFloor = Ground + 1;

    const int Walls = OnFloor + 1;

    /// <summary>Below the place's own ground.</summary>
    const int Beneath = Ground - 1;

    /// <summary>Over the place's own ground, whichever was laid first.</summary>
    const int Above = Ground + 1;

    /// <summary>Below the ground of all places that are seen at the same time.</summary>
    const int Surroundings = -10_000;

    /// <summary>Where the feet of a thing are, from its cell's upper edge.</summary>
    public const int Feet = 28;

    /// <summary>Cells to all sides of a place's corner: further than any camera looks that comes from another place.</summary>
    public const float Reach = 96;

    readonly List<Standing> standing = [];
    readonly List<Moving> moving = [];
    readonly List<Living> living = [];
    Picture? around;
    LitBy lightAround;

    readonly record struct Standing(Picture Picture, int X, int Y, int Foot, LitBy Light);

    readonly record struct Living(Vector2 Place, int Order, Action<SceneObject> Settle);

    readonly record struct Moving(string Subject, Vector2 Place, float Start);

    /// <summary>
    /// How what is laid from now on looks in the dark. No lamp shines on what frames a place, or lies beyond it.
    /// </summary>
    public LitBy Light { get; set; }

    /// <summary>All that stands still.</summary>
    public TileMap Tiles { get; } = new();

    /// <summary>Lays a flat piece over those laid before.</summary>
    public void Lay(Picture picture, int x, int y) => Lay(picture, x, y, Ground);

    /// <summary>The same for a wall, and for what hangs on it.</summary>
    public void LayWall(Picture picture, int x, int y) => Lay(picture, x, y, Walls);

    /// <summary>Lays a piece by its pivot. Ground that is still to come won't cover it.</summary>
    public void SetAbove(Picture picture, int x, int y) => Set(picture, x, y, Above, isFlipped: false);

    /// <summary>Lays a piece by its pivot.</summary>
    public void Set(Picture picture, int x, int y, bool isFlipped = false) => Set(picture, x, y, Ground, isFlipped);

    /// <summary>The same for what lies around: the place's own ground and walls cover it.</summary>
    public void SetBeneath(Picture picture, int x, int y, bool isFlipped = false) =>
        Set(picture, x, y, Beneath, isFlipped);

    /// <summary>Puts up a piece that can hide feet: what stands further back comes before it.</summary>
    /// <param name="foot">How far down it stands.</param>
    public void Stand(Picture picture, int x, int y, int foot) => standing.Add(new(picture, x, y, foot, Light));

    /// <summary>Puts up a piece by the middle of its foot.</summary>
    public void Stand(Picture picture, int middle, int foot) =>
        Stand(picture, middle - (int)picture.Size.X / 2, foot - (int)picture.Size.Y, foot);

    /// <summary>Lays something small that moves. x, y: its middle.</summary>
    /// <param name="start">How much of its clip has passed, so that equals don't move as one.</param>
    public void Animate([ContentName(ContentKind.Subject)] string subject, int x, int y, float start) =>
        moving.Add(new(subject, new Vector2(x, Tile - y) / Tile, start));

    /// <summary>Fills all that is left with a picture that repeats both ways. From place to place it goes on without a seam.</summary>
    public void Surround(Picture picture) =>
        (around, lightAround) = (picture, Light == LitBy.Itself ? LitBy.Itself : LitBy.Dusk);

    /// <summary>Puts up something that lives. x, y: its place; foot: how far down it stands.</summary>
    public void Inhabit(int x, int y, int foot, Action<SceneObject> settle) =>
        living.Add(new(new Vector2(x, Tile - y) / Tile, OrderAt(foot), settle));

    /// <returns>What surrounds it, if anything does.</returns>
    public ScrollingPicture? PutInto(SceneObject place)
    {
        var surroundings = around is null
            ? null
            : place
                .AddChild("Surroundings")
                .Add(
                    new ScrollingPicture
                    {
                        Picture = around,
                        Size = new Vector2(2 * Reach),
                        Order = Surroundings,
                        Light = lightAround,
                    }
                );
        place.Add<TileMap>().Lay(Tiles);
        foreach (var (subject, where, start) in moving)
        {
            var thing = place.AddChild(subject);
            thing.LocalPosition = where;
            thing.Add(new Sprite { Order = Ground });
            thing.Add(new Animator(subject)).Play("Idle", start);
        }
        foreach (var (where, order, settle) in living)
        {
            var thing = place.AddChild("Life");
            thing.LocalPosition = where;
            settle(thing);
            foreach (var drawable in thing.FindAllBelow<Drawable>())
                drawable.Order = order;
        }
        return surroundings;
    }

    public void Finish()
    {
        // Orders are coarser than feet. Equals are drawn as they were laid.
        foreach (var piece in standing.OrderBy(piece => piece.Foot))
        {
            Light = piece.Light;
            Lay(piece.Picture, piece.X, piece.Y, OrderAt(piece.Foot));
        }
        standing.Clear();
    }

    /// <summary>Shows all pieces from one sheet in one of its colours.</summary>
    public void Dye(Subject subject, string colors)
    {
        var (dyed, known) = (subject.Dyed(colors), new Dictionary<Picture, Picture>());
        Tiles.Dress(picture => (picture.Name.StartsWith($"{subject.Name}/") ? Dyed(picture) : picture, 0));

        Picture Dyed(Picture picture) =>
            known.TryGetValue(picture, out var one) ? one : known[picture] = dyed.Of(picture);
    }

    /// <summary>The same in a season.</summary>
    public Layout In(Season season)
    {
        var other = new Layout { around = around is null ? null : season.Dyed(around), lightAround = lightAround };
        other.Tiles.Lay(Tiles);
        season.PutOn(other.Tiles);
        other.moving.AddRange(moving);
        other.living.AddRange(living);
        return other;
    }

    /// <summary>Before all actors whose feet are further up, behind the others.</summary>
    static int OrderAt(int foot) => Extensions.GetSortingOrder((int)MathF.Ceiling((foot - Feet) / (float)Tile)) - 1;

    void Lay(Picture picture, int x, int y, int order)
    {
        var pivot = new Vector2(x, y) + picture.Pivot;
        Set(picture, pivot.X, pivot.Y, order, isFlipped: false);
    }

    void Set(Picture picture, float x, float y, int order, bool isFlipped) =>
        Tiles.Lay(picture, 0, 0, new Vector2(x - Tile / 2, Tile / 2 - y), order, isFlipped, light: Light);
}

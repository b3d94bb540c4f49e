namespace Velmora.World.Landscapes;

/// <param name="Number">The storey's number, counted from the one through which the way leads.</param>
/// <param name="Row">The row in which the storey's floor begins.</param>
readonly record struct Storey(int Number, int Row);

/// <summary>
/// The concert house on one side of a place. Pixels count away from the place's middle. All pieces are drawn for the
/// left wing; the right one is its mirror.
/// </summary>
sealed class HouseWing
{
    /// <summary>The rows of a storey's wall, which stands above its floor.</summary>
    public const int WallRows = 6;

    /// <summary>The rows of a storey's floor.</summary>
    public const int FloorRows = 11;
    const int Tile = Layout.Tile;
    const int StoreyRows = WallRows + FloorRows;

    /// <summary>The tint of spectators, who sit in the dark because all light is on the stage.</summary>
    public static readonly Color InTheDark = Color.Parse("#8478ac");

    /// <summary>The tint of spectators right beside a stage.</summary>
    public static readonly Color BesideStage = Color.Parse("#dccdf0");

    /// <summary>
    /// The tints of spectators near a stage, whom its light still reaches, and how far from its edge they sit, in
    /// pixels.
    /// </summary>
    static readonly (int Away, Color Tint)[] inStageLight = [(110, BesideStage), (210, Color.Parse("#ae9fd0"))];

    readonly Layout layout;
    readonly PictureBook pictures;
    readonly Area area;
    readonly List<(int Foot, Picture Picture, int X, int Y, bool IsFlipped)> pieces = [];
    readonly int salt;
    readonly int highest;
    readonly int lowest;
    readonly int middle;

    /// <summary>−1 in the left wing, 1 in the right one.</summary>
    readonly int way;

    /// <param name="foot">The row in which a storey's floor begins.</param>
    /// <param name="salt">The seed of chance. Wings with the same seed look alike.</param>
    public HouseWing(Site site, Direction side, int foot, int salt, bool isMarble)
    {
        var land = site.Land;
        layout = site.Layout;
        pictures = site.Pictures;
        area = site.Area;
        this.salt = salt;
        way = (int)side.ToVector2().X;
        middle = land.Width * Tile / 2;
        // A room is smaller than the window, and the view never slides into it, so everything around it may be seen.
        highest = site.Map.IsRoom ? area.Top * Tile : -Tile;
        lowest = (site.Map.IsRoom ? area.Bottom : land.Height + 1) * Tile;
        var above = (foot - WallRows - area.Top + StoreyRows - 1) / StoreyRows;
        Storeys =
        [
            .. Enumerable
                .Range(-above, above + (area.Bottom - foot) / StoreyRows + 1)
                .Select(number => new Storey(number, foot + number * StoreyRows)),
        ];
        var ring = land.Doors.Any(door => door.Side == side) || site.Map.IsRoom ? 1 : 0;
        Edge = Math.Min(middle - ring * Tile, site.Map.IsRoom ? middle : WallsEnd(land));
        LayBands(foot, isMarble);
    }

    public IReadOnlyList<Storey> Storeys { get; }

    /// <summary>Where the place's walls end, in pixels from its middle.</summary>
    public int Edge { get; }

    /// <summary>Where no camera sees any further, in pixels from the place's middle.</summary>
    public int End => area.Right * Tile - middle;

    /// <inheritdoc cref="Terrain.Chance"/>
    public float Chance(int x, int row, int question) => Landscapes.Chance.Of(x, row, question, salt);

    /// <inheritdoc cref="Terrain.Pick"/>
    public int Pick(int count, int x, int row, int question) => (int)(Chance(x, row, question) * count);

    public int Width([ContentName(ContentKind.Picture)] string name) => (int)pictures[name].Size.X;

    /// <summary>
    /// Finds the end of the place's walls: one cell beyond the outermost ground, because small stages don't fill their
    /// map.
    /// </summary>
    int WallsEnd(Terrain land)
    {
        var ground = Enumerable
            .Range(0, land.Width)
            .Where(x => Enumerable.Range(0, land.Height).Any(row => !land.IsWall(x, row)))
            .ToList();
        return way < 0 ? middle - (ground[0] - 1) * Tile : (ground[^1] + 2) * Tile - middle;
    }

    // ---- Layers of wall and floor

    void LayBands(int foot, bool isMarble)
    {
        var floors = isMarble
            ? [pictures["concert_house/marble"]]
            : Enumerable.Range(0, 4).Select(number => pictures[$"concert_house/floor-{number}"]).ToArray();
        var wall = pictures["concert_house/wall"];
        var wallFoot = pictures["concert_house/wall-foot"];
        var cornice = pictures["concert_house/cornice"];
        // The ground is drawn a little higher than its cells, so one more row is needed.
        for (var row = area.Top; row <= area.Bottom; row++)
        {
            var line = ((row - foot) % StoreyRows + StoreyRows) % StoreyRows;
            for (var x = way < 0 ? area.Left : middle / Tile; x < (way < 0 ? middle / Tile : area.Right); x++)
            {
                var (cellMiddle, centre) = (x * Tile + Tile / 2, row * Tile + Tile / 2);
                var piece =
                    line == StoreyRows - 1 ? wallFoot
                    : line >= FloorRows ? wall
                    : floors[Landscapes.Chance.Pick(floors.Length, x, row, question: 7)];
                layout.SetBeneath(piece, cellMiddle, centre);
                if (line == FloorRows)
                    layout.SetBeneath(cornice, cellMiddle, centre - 10);
            }
        }
    }

    /// <summary>Lays a carpet from the place's door to the end of the house.</summary>
    public void LayCarpet(int row)
    {
        for (var away = Edge; away < End; away += Tile)
            layout.SetBeneath(
                pictures["concert_house/carpet-across"],
                middle + way * (away + Tile / 2),
                row * Tile + Tile / 2
            );
    }

    // ---- What stands there

    /// <summary>Lays a piece flat on the floor.</summary>
    public void Lay([ContentName(ContentKind.Picture)] string name, int away, int y, bool isTurned = false) =>
        layout.SetBeneath(pictures[name], middle + way * away, y, way > 0 != isTurned);

    /// <param name="before">Pixels by which the piece is drawn further in front than where it stands.</param>
    public void Stand(
        [ContentName(ContentKind.Picture)] string name,
        int away,
        int foot,
        int before = 0,
        bool isTurned = false
    ) => pieces.Add((foot + before, pictures[name], middle + way * away, foot, way > 0 != isTurned));

    /// <summary>Seats a spectator in an armchair that stands there already.</summary>
    /// <param name="arm">The picture of the armchair's side.</param>
    /// <param name="light">The light that falls on the whole audience.</param>
    public void Seat([ContentName(ContentKind.Picture)] string arm, int away, int foot, Color light)
    {
        if (foot > highest && foot < lowest)
            Onlooker.Seat(
                layout,
                pictures[arm],
                middle + way * away,
                foot,
                isFlipped: way < 0,
                light * LightAt(away - Edge),
                Spectator.Of(Chance(away, foot, question: 4), Chance(away, foot, question: 3))
            );
    }

    static Color LightAt(int away)
    {
        foreach (var (reach, tint) in inStageLight)
            if (away < reach)
                return tint;
        return InTheDark;
    }

    /// <summary>
    /// Lays out all pieces that stand. Those above or below the place's own view are left out, because they would reach
    /// into the next place's.
    /// </summary>
    public void Finish()
    {
        pieces.RemoveAll(piece => piece.Y < highest || piece.Y > lowest);
        foreach (var piece in pieces.OrderBy(piece => piece.Foot))
            layout.SetBeneath(piece.Picture, piece.X, piece.Y, piece.IsFlipped);
    }
}

namespace Velmora.World.Landscapes;

/// <summary>
/// The sights in the woods around a place: clearings, rocks, a brook, far roofs and birds. Each place has its own. All
/// of them stay calmer than the stage, and lie where a wide window shows them.
/// </summary>
/// <param name="isFar">Tells whether a cell, and all cells this near to it, are nothing but woods.</param>
sealed class Wilds(Site site, Func<int, int, int, int, bool> isFar)
{
    const int Tile = Layout.Tile;

    /// <summary>Half of what a wide window shows in cells, less what hangs over its edge.</summary>
    const float HalfViewWidth = 13;
    const float HalfViewHeight = 7;

    /// <summary>The tint of a figure far away, which is as pale as the woods around it.</summary>
    static readonly Color farTint = new(0.78f, 0.84f, 0.86f);

    /// <summary>The largest number of sights around a place, without the Root King.</summary>
    const int MostSights = 3;
    const int MostBirds = 3;

    /// <summary>Half the size of a clearing, in pixels.</summary>
    const int HalfClearingWidth = 76;
    const int HalfClearingHeight = 48;

    // The numbers from which hard stages and rooms count on.
    const int FirstHard = 17;
    const int FirstRoom = 24;

    /// <summary>Cells from one sight to the next.</summary>
    const int CellsApart = 8;

    /// <summary>
    /// All sights, each with the cells that it needs between itself and open ground, and how it is laid out.
    /// </summary>
    static readonly (int Across, int Down, Action<Wilds, int, int> LayOut)[] sights =
    [
        (4, 3, (wilds, x, y) => wilds.Clear("flowers", x, y)),
        (3, 3, (wilds, x, y) => wilds.PutAmongTrees("crag/0", x, y + 20, hidden: 6)),
        (4, 3, (wilds, x, y) => wilds.Clear("menhirs", x, y)),
        (3, 3, (wilds, x, y) => wilds.Roof("far_roof/hut", x, y + 24)),
        (4, 6, (wilds, x, y) => wilds.Brook(x, y)),
        (4, 3, (wilds, x, y) => wilds.Clear("logs", x, y)),
        (3, 3, (wilds, x, y) => wilds.PutAmongTrees("far_roof/watchtower", x, y + 40, hidden: 36)),
        (4, 3, (wilds, x, y) => wilds.Clear("toadstools", x, y)),
        (3, 3, (wilds, x, y) => wilds.PutAmongTrees("crag/1", x, y + 20, hidden: 6)),
        (4, 3, (wilds, x, y) => wilds.Camp(x, y)),
        (3, 4, (wilds, x, y) => wilds.Mill(x, y + 50)),
        (4, 3, (wilds, x, y) => wilds.Clear("beehives", x, y)),
        (3, 3, (wilds, x, y) => wilds.PutAmongTrees("far_roof/chapel", x, y + 40, hidden: 34)),
        (4, 3, (wilds, x, y) => wilds.Clear("pond", x, y)),
        (3, 3, (wilds, x, y) => wilds.PutAmongTrees("crag/2", x, y + 14, hidden: 6)),
        (4, 3, (wilds, x, y) => wilds.Clear("bare", x, y)),
    ];

    readonly Terrain land = site.Land;
    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;

    /// <summary>The ovals that treetops keep out of, by their middles and half axes in pixels.</summary>
    public List<(int X, int Y, int Wide, int High)> Ovals { get; } = [];

    /// <summary>Lays out the sights, each where it finds room.</summary>
    public void LayOut()
    {
        var free = Spots();
        if (site.Map.Has(MapExtras.KingAfar))
            PlantKing(free);
        for (var i = 0; i < MostSights; i++)
        {
            // Neighbouring places begin with different sights. The second round through all sights takes other steps.
            var sight = sights[(Number * 3 + i * (1 + 2 * (Number / sights.Length))) % sights.Length];
            var spot = free.FindIndex(cell => isFar(cell.X, cell.Row, sight.Across, sight.Down));
            if (spot < 0)
                continue;
            var (x, row) = free[spot];
            sight.LayOut(this, x * Tile + Tile / 2, row * Tile + Tile / 2);
            free.RemoveAll(other =>
                Math.Abs(other.X - x) < CellsApart && Math.Abs(other.Row - row) < sight.Down + CellsApart / 2
            );
        }
        SettleBirds(free.FindAll(cell => isFar(cell.X, cell.Row, 3, 3)));
    }

    /// <summary>
    /// Puts the Root King as near to the middle's height as possible, where each wide window shows him.
    /// </summary>
    void PlantKing(List<(int X, int Row)> free)
    {
        var spots = free.FindAll(cell => isFar(cell.X, cell.Row, 4, 4));
        if (spots.Count == 0)
            return;
        var (x, row) = spots.MinBy(cell => Math.Abs(cell.Row - land.Height / 2f));
        var middle = x * Tile + Tile / 2;
        var foot = row * Tile + Tile / 2 + 56;
        KeepOpen(pictures["root_king/rest"], middle, foot, hidden: 40);
        layout.Inhabit("root_king", middle, foot, tint: farTint);
        free.RemoveAll(other => Math.Abs(other.X - x) < CellsApart && Math.Abs(other.Row - row) < CellsApart);
    }

    /// <summary>Puts up to three birds into what is left of the woods.</summary>
    void SettleBirds(List<(int X, int Row)> free)
    {
        for (var i = 0; i < MostBirds && free.Count > 2 * MostBirds; i++)
        {
            var (x, row) = free[i];
            // The other treetop mustn't be too far away, or the bird would seem to cross the stage.
            if (free.Find(cell => Math.Abs(cell.X - x) is > 2 and < 6) is not { Row: > 0 } other)
                continue;
            // Each bird has a number of its own, so that no two look alike or fly up together.
            var kind = Number * MostBirds + i;
            layout.Inhabit(
                x * Tile,
                row * Tile,
                (row + 2) * Tile,
                bird => bird.Add(new Bird(new Vector2(other.X, 1 - other.Row), kind))
            );
        }
    }

    /// <summary>The number that chooses a place's sights. No two places of a world have the same.</summary>
    int Number =>
        site.Map.Number
        + (
            site.Map.IsRoom ? FirstRoom
            : site.Map.IsHard ? FirstHard
            : site.Map.IsBuilt ? land.Pick(sights.Length, 0, 0, question: 81)
            : 0
        );

    /// <summary>The cells where a sight may lie, in an order of its own for each place.</summary>
    List<(int X, int Row)> Spots()
    {
        var (middle, centre) = (land.Width / 2f, land.Height / 2f);
        return
        [
            .. site
                .Area.Cells.Where(cell =>
                    Math.Abs(cell.X - middle) < HalfViewWidth && Math.Abs(cell.Row - centre) < HalfViewHeight
                )
                .OrderBy(cell => land.Chance(cell.X, cell.Row, question: 80)),
        ];
    }

    // ---- Sights

    void Clear(string name, int x, int y)
    {
        layout.SetAbove(pictures[$"clearing/{name}"], x, y);
        Ovals.Add((x, y, HalfClearingWidth, HalfClearingHeight));
    }

    /// <summary>Lays a camp. Its fire burns near the clearing's right end, where treetops would cover it.</summary>
    void Camp(int x, int y)
    {
        Clear("camp", x, y);
        Ovals.Add((x + 22, y + 6, HalfClearingWidth, HalfClearingHeight));
    }

    /// <summary>Puts up a picture that stands among the treetops.</summary>
    /// <param name="hidden">Pixels of the picture's foot that treetops hide.</param>
    void PutAmongTrees(string name, int x, int foot, int hidden)
    {
        var picture = pictures[name];
        layout.Stand(picture, x, foot);
        KeepOpen(picture, x, foot, hidden);
    }

    void KeepOpen(Picture picture, int x, int foot, int hidden)
    {
        var (top, bottom) = (foot - (int)picture.Size.Y, foot - hidden + 24);
        Ovals.Add((x, (top + bottom) / 2, (int)picture.Size.X / 2 + 14, (bottom - top) / 2));
    }

    void Roof(string name, int x, int foot)
    {
        PutAmongTrees(name, x, foot, hidden: 28);
        layout.Inhabit(x + 17, foot - 62, foot, smoke => smoke.Add(new Particles("far_roof/Smoke")).Play());
    }

    void Mill(int x, int foot)
    {
        KeepOpen(pictures["windmill/1"], x, foot, hidden: 30);
        layout.Inhabit("windmill", x, foot);
    }

    /// <summary>Lays a brook from its spring down into a pond.</summary>
    void Brook(int x, int y)
    {
        const int high = 54;
        string[] pieces = ["spring-left", "left-right", "right-left-falls", "left-left-bridge"];
        Clear("pond", x + 6, y + 2 * high);
        for (var i = 0; i < pieces.Length; i++)
        {
            var middle = y + (i - 2) * high;
            layout.SetAbove(pictures[$"brook/{pieces[i]}"], x, middle);
            Ovals.Add((x, middle, 42, high));
        }
    }
}

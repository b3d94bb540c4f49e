using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sprites;
using Velmora.Props;
using Velmora.Start;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>
/// Checks that the player can see the hero wherever he can stand, and also every piece of a puzzle and every cell from
/// which a stone is pushed. Enemies and other characters don't count, because they move away again.
/// </summary>
sealed class SightRules : IDisposable
{
    /// <summary>The least share of the hero that must be visible.</summary>
    const float LeastVisibleShare = 0.2f;

    /// <summary>Art pixels between two tested points of the hero.</summary>
    const int GridPixels = 2;

    /// <summary>The middle of a stone or pressure floor in the picture, measured from the middle of its cell.</summary>
    static readonly Vector2 pieceMiddle = new(0, 0.5f);

    readonly MapFile map;
    readonly Terrain terrain;
    readonly Game game = GameScene.Create(new Outside());
    readonly SceneObject place;
    readonly List<TileMap> landscape;

    /// <summary>The pictures of everything that stays where it is.</summary>
    readonly List<Sprite> things;

    SightRules(MapFile map, Terrain terrain)
    {
        this.map = map;
        this.terrain = terrain;
        Places.Open(map);
        game.Step();
        place = LocationManager.Instance.currentLocation!.Object;
        landscape = place.FindAllBelow<TileMap>();
        things = place
            .FindAllBelow<Sprite>()
            .FindAll(sprite => sprite is { Object.IsActive: true, Glows: false } && !IsOfCharacter(sprite));
    }

    public void Dispose() => game.Dispose();

    public static IReadOnlyList<Fault> Check(MapFile map, Terrain terrain)
    {
        using var rules = new SightRules(map, terrain);
        return [.. rules.HiddenPieces(), .. rules.HiddenPushes(), .. rules.HiddenHero()];
    }

    IEnumerable<Fault> HiddenPieces() =>
        from piece in map.Things
        where piece.IsStone || piece.Code is TileCodes.PUZZLE_FLOOR or TileCodes.BUTTON_UNLOCK_DOOR
        where IsHidden(piece.Cell)
        select new Fault(piece, map, "what stands below hides it: nobody would look for it there.");

    IEnumerable<Fault> HiddenPushes() =>
        // The stones on the practice map needn't be solved.
        from cell in (map.IsPractice ? [] : StoneSolver.PushesOf(map))
            .Select(push => new Vector2Int(push.X, push.Row))
            .Distinct()
        where IsHidden(cell)
        select new Fault(map, "a stone is pushed from here, but what stands below hides the cell.", cell.x, cell.y);

    bool IsHidden(Vector2Int cell)
    {
        var seen = place.Position + cell.Centre + pieceMiddle;
        var order = Extensions.GetSortingOrder(cell.y + 1);
        return things.Exists(thing => thing.Order >= order && thing.Covers(seen));
    }

    /// <summary>Puts the hero on each cell that he can reach, and reports those where he is hidden.</summary>
    IEnumerable<Fault> HiddenHero()
    {
        var hero = GameManager.Instance.player;
        using var safe = hero.InvulnerableHolds.Take();
        var body = PointsOf(hero);
        for (var row = 0; row < map.Height; row++)
        for (var x = 0; x < map.Width; x++)
        {
            var cell = new Vector2Int(x, row);
            if (!terrain.CanReach(x, row) || !LocationManager.Instance.Grid.AboveFloorIsEmpty(cell))
                continue;
            var feet = place.Position + cell.Centre;
            var order = Extensions.GetSortingOrder(row);
            hero.SetPosition(feet, cell);
            game.Step();
            if (body.Count(point => IsSeen(feet + point, order)) < LeastVisibleShare * body.Count)
                yield return new(map, "nobody sees the hero here: move what stands before him.", x, row);
        }
    }

    /// <summary>Points that the hero's picture covers, measured from his feet.</summary>
    static List<Vector2> PointsOf(Player hero)
    {
        var points = new List<Vector2>();
        for (var x = -Frame.ArtPixels; x <= Frame.ArtPixels; x += GridPixels)
        for (var y = -Frame.ArtPixels; y <= 2 * Frame.ArtPixels; y += GridPixels)
        {
            var point = new Vector2(x, y) / Frame.ArtPixels;
            if (Array.Exists(hero.sprites, layer => layer.Covers(hero.Object.Position + point)))
                points.Add(point);
        }
        return points;
    }

    /// <summary>
    /// Whether nothing covers a point of the hero. Things that fade out while he is behind them don't hide him.
    /// </summary>
    bool IsSeen(Vector2 point, int order) =>
        !landscape.Exists(tiles => tiles.Covers(point, order))
        && !things.Exists(thing => thing.Order > order && thing.Alpha >= 1 && thing.Covers(point));

    static bool IsOfCharacter(Sprite sprite)
    {
        for (var thing = sprite.Object; thing is not null; thing = thing.Parent)
            if (thing.Components.Any(part => part is Enemy or Villain or Player or Guest))
                return true;
        return false;
    }
}

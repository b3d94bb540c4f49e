using System.Numerics;
using Velmora.Core;
using Velmora.Enemies;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sprites;
using Velmora.Hero;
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
static class SightRules
{
    /// <summary>The least share of the hero that must be visible.</summary>
    const float Least = 0.2f;

    /// <summary>Art pixels between two tested points of the hero.</summary>
    const int Grain = 2;

    /// <summary>The middle of a stone or pressure floor in the picture, measured from the middle of its cell.</summary>
    static readonly Vector2 middle = new(0, 0.5f);

    public static IEnumerable<Fault> Check(MapFile map, Terrain terrain)
    {
        using var game = GameScene.Create(new Outside());
        Places.Open(map);
        game.Step();
        var place = LocationManager.Instance.currentLocation!.Object;
        var hero = GameManager.Instance.player;
        using var safe = hero.InvulnerableHolds.Take();
        var body = PointsOf(hero);
        var landscape = place.FindAllBelow<TileMap>();
        var things = place.FindAllBelow<Sprite>().FindAll(sprite => sprite is { Object.IsActive: true, Glows: false });
        things.RemoveAll(sprite => Belongs<Enemy>(sprite) || Belongs<Villain>(sprite));
        things.RemoveAll(sprite => Belongs<Player>(sprite) || Belongs<Guest>(sprite));

        foreach (var piece in map.Things.Where(thing => thing.Code is "SP1" or "SP2" or "PZF" or "BUD"))
            if (IsHidden(piece.Cell))
                yield return new(piece, map, "what stands below hides it: nobody would look for it there.");
        // The stones on the practice map needn't be solved.
        var pushes = map.IsPractice ? [] : StoneSolver.PushesOf(map);
        foreach (var cell in pushes.Select(push => new Vector2Int(push.X, push.Row)).Distinct())
            if (IsHidden(cell))
                yield return new(
                    map,
                    "a stone is pushed from here, but what stands below hides the cell.",
                    cell.x,
                    cell.y
                );

        for (var row = 0; row < map.Height; row++)
        for (var x = 0; x < map.Width; x++)
        {
            var cell = new Vector2Int(x, row);
            if (terrain.StepsTo(x, row) < 0 || !LocationManager.Instance.Grid.AboveFloorIsEmpty(cell))
                continue;
            var (feet, order) = (place.Position + cell.Centre, Extensions.GetSortingOrder(row));
            hero.SetPosition(feet, cell);
            game.Step();
            if (body.Count(point => IsSeen(feet + point, order)) < Least * body.Count)
                yield return new(map, "nobody sees the hero here: move what stands before him.", x, row);
        }

        bool IsHidden(Vector2Int cell)
        {
            var (seen, order) = (place.Position + cell.Centre + middle, Extensions.GetSortingOrder(cell.y + 1));
            return things.Exists(thing => thing.Order >= order && thing.Covers(seen));
        }

        // Things that fade out while the hero is behind them don't hide him.
        bool IsSeen(Vector2 point, int order) =>
            !landscape.Exists(tiles => tiles.Covers(point, order))
            && !things.Exists(thing => thing.Order > order && thing.Alpha >= 1 && thing.Covers(point));
    }

    /// <summary>Points that the hero's picture covers, measured from his feet.</summary>
    static List<Vector2> PointsOf(Player hero)
    {
        var points = new List<Vector2>();
        for (var x = -Frame.ArtPixels; x <= Frame.ArtPixels; x += Grain)
        for (var y = -Frame.ArtPixels; y <= 2 * Frame.ArtPixels; y += Grain)
            if (new Vector2(x, y) / Frame.ArtPixels is var point)
                if (Array.Exists(hero.sprites, layer => layer.Covers(hero.Object.Position + point)))
                    points.Add(point);
        return points;
    }

    static bool Belongs<T>(Sprite sprite)
        where T : Component
    {
        for (var thing = sprite.Object; thing is not null; thing = thing.Parent)
            if (thing.Get<T>() is not null)
                return true;
        return false;
    }
}

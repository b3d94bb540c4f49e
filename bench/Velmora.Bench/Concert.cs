using Velmora.Core;
using Velmora.Engine;
using Velmora.Start;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>
/// Measures the fullest concert in a wide window, with 20 more dancers who all search a path to the hero.
/// </summary>
sealed class Concert : IMeasurement
{
    const int Guests = 20;
    const int WarmUpSeconds = 60;
    const int Seconds = 30;

    static readonly Vector2Int heroAt = new(9, 15);

    public bool IsQuick => true;

    public IEnumerable<Figure> Measure()
    {
        using var game = GameScene.Create(new Outside());
        game.Outside.Screen.Resize(1920, 1080);
        var stage = new Stage();
        Entry.To(stage, Invite(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "content/maps/music-12.txt"))));
        GameManager.Instance.MovePlayerTo(heroAt, Direction.Down);
        using var safe = GameManager.Instance.player.InvulnerableHolds.Take();
        stage.SpawnEnemies();

        var viewer = new Viewer(game);
        viewer.Watch(WarmUpSeconds);
        yield return new(
            $"garbage of a concert with {Guests} more dancers",
            viewer.Garbage(Seconds),
            "bytes a frame",
            Most: 0
        );
        foreach (var figure in new FrameCost(game).Measure("a concert"))
            yield return figure;
    }

    /// <summary>Adds dancers around the hero, near enough to notice him.</summary>
    static string Invite(string map)
    {
        var lines = map.Replace("[legend]", "[legend]\nw  E-WigSlime").Split('\n');
        var plan = Array.IndexOf(lines, "[plan]") + 1;
        var cells = TileGrid.Square(heroAt, distance: 3).Where(IsFree).Take(Guests).ToList();
        if (cells.Count < Guests)
            throw new InvalidOperationException($"Only {cells.Count} more dancers find room.");
        foreach (var cell in cells)
        {
            var row = lines[plan + cell.y].ToCharArray();
            row[cell.x] = 'w';
            lines[plan + cell.y] = new string(row);
        }
        return string.Join('\n', lines);

        bool IsFree(Vector2Int cell) => lines[plan + cell.y][cell.x] == '.';
    }
}

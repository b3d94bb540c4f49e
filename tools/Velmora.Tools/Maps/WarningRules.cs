using System.Numerics;
using Velmora.Core;
using Velmora.Engine.Drawing;
using Velmora.Engine.Interface;
using Velmora.Engine.Sprites;
using Velmora.Engine.Time;
using Velmora.Tools.Maps.Players;
using Velmora.UI;
using Velmora.Workshop;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>
/// Checks that the player can see every enemy that is about to hurt the hero, and the "!" above it: not behind trees,
/// walls or standing enemies, not outside the window, and not under the HUD. It judges all dangers that the simulated
/// players have met.
/// </summary>
sealed class WarningRules : IDisposable
{
    /// <summary>The least share of each picture that must be visible.</summary>
    const float Least = 2 / 3f;

    /// <summary>Art pixels between two tested points of a picture.</summary>
    const int Grain = 2;

    /// <summary>Cells within which an enemy must be in view. An attack from further away is seen on its way.</summary>
    const int Near = 5;

    static readonly (string Name, int Width, int Height)[] windows = [("wide", 1280, 720), ("tall", 720, 1280)];

    readonly MapFile map;
    readonly Terrain terrain;
    readonly Visit visit;
    readonly List<TileMap> landscape;

    /// <summary>
    /// Enemies that never move away. Trees and other things aren't listed, because they fade when an attacking enemy is
    /// behind them.
    /// </summary>
    readonly List<(Sprite Sprite, string Name)> guards;

    WarningRules(MapFile map, Terrain terrain, List<Threat> threats)
    {
        (this.map, this.terrain, visit) = (map, terrain, new Visit(map, seed: 1));
        // After two seconds all enemies have appeared.
        for (var i = 0; i < 2 * GameTime.StepsPerSecond; i++)
            visit.Game.Step();
        var place = visit.Stage.Object;
        landscape = place.FindAllBelow<TileMap>();
        // Bosses don't count as walkers, but they move, too: an enemy that was met on several cells is no standing
        // enemy.
        var wanderers = threats
            .GroupBy(one => one.Name)
            .Where(cells => cells.Count() > 1)
            .Select(cells => cells.Key)
            .ToList();
        guards =
        [
            .. from enemy in visit.Stage.enemies
            where !enemy.Walks && !wanderers.Contains(enemy.Object.Name)
            from sprite in enemy.Object.Child("Body")!.FindAllBelow<Sprite>()
            where sprite.Object.IsActive
            select (sprite, enemy.Object.Name),
        ];
        ShowHud();
    }

    /// <summary>Shows the full HUD, as for a player who already knows the town.</summary>
    void ShowHud()
    {
        var hud = ScreenIngame.Instance;
        ScreenManager.Instance.Show(hud);
        // Notifications have gone by the time the hero meets an enemy.
        ScreenNotifications.Instance.transformNotification.IsActiveItself = false;
        if (!map.IsRace && visit.Stage is not WorkshopStage)
        {
            hud.SetBottomBar(ScreenIngame.BottomBarTypes.CompleteWithMap);
            hud.SetTopBar(
                visit.Stage.isPuzzle
                    ? ScreenIngame.TopBarTypes.Complete
                    : ScreenIngame.TopBarTypes.CompleteWithoutRestartAndSkip
            );
            SaveManager.Instance.VisitedTown = true;
            hud.Floating.Enter(visit.Stage);
        }
        if (visit.Stage.GetBoss() is { } boss)
        {
            hud.bossHealthBar.Set(boss.hp);
            hud.bossHealthBar.UpdateHp(boss.hp, boss.hp);
            hud.bossHealthBar.bar.IsActiveItself = true;
        }
    }

    public void Dispose() => visit.Dispose();

    public static IReadOnlyList<Fault> Check(MapFile map, Terrain terrain, Witness witness)
    {
        var threats = witness.Threats.OrderBy(one => (one.Name, one.Cell.y, one.Cell.x)).ToList();
        using var rules = new WarningRules(map, terrain, threats);
        var signs = threats
            .SelectMany(
                one => one.Pictures.GroupBy(picture => picture.IsWarning),
                (one, pictures) => new Sign(one, pictures)
            )
            .ToList();
        return [.. rules.Hidden(signs), .. rules.OutOfView(signs)];
    }

    /// <summary>
    /// Reports enemies that are hidden by the landscape or by a standing enemy, only the worst cell for each.
    /// </summary>
    IEnumerable<Fault> Hidden(List<Sign> signs)
    {
        foreach (var sign in signs)
        {
            // An enemy that hunts the hero can get behind another enemy anywhere, but it doesn't stay there for long.
            var minds = IsAtHome(sign.Threat);
            sign.Seen.RemoveAll(point =>
                landscape.Exists(tiles => tiles.Covers(point.Place, point.Order))
                || minds
                    && guards.Exists(guard =>
                        guard.Name != sign.Threat.Name
                        && guard.Sprite.Order > point.Order
                        && guard.Sprite.Covers(point.Place)
                    )
            );
        }
        return from sign in signs
            where !sign.IsSeen(sign.Seen.Count)
            group sign by sign.Threat.Name into cells
            let worst = cells.MinBy(sign => sign.Seen.Count)!
            select new Fault(
                map,
                $"{worst.Name} is hidden here by what stands below: move one of them.",
                worst.Threat.Cell.x,
                worst.Threat.Cell.y
            );
    }

    /// <summary>Whether the enemy is on its own cell, or on the path that the map draws for it.</summary>
    bool IsAtHome(Threat threat)
    {
        if (!threat.Walks)
            return true;
        if (
            map.Things.FirstOrDefault(thing => $"{thing.Template}-{thing.X}x{thing.Row}" == threat.Name)
            is not { } thing
        )
            return false;
        var cell = thing.Cell;
        return cell == threat.Cell
            || MapPath.Read(thing.Parameters.Text("path")).Any(step => (cell += step) == threat.Cell);
    }

    IEnumerable<Fault> OutOfView(List<Sign> signs)
    {
        var faults = new Dictionary<string, Fault>();
        var lookouts = (
            from sign in signs
            where sign.IsSeen(sign.Seen.Count)
            from cell in sign.Threat.Reach.Keys
            where sign.IsNear(cell) && terrain.StepsTo(cell.x, cell.y) >= 0
            select (Cell: cell, Sign: sign)
        ).ToLookup(one => one.Cell, one => one.Sign);
        foreach (var window in windows)
        {
            visit.Game.Outside.Screen.Resize(window.Width, window.Height);
            visit.Game.Canvas.ArrangeNow();
            var hud = ScreenIngame
                .Instance.contentGroup.FindAll<Image>()
                .Where(image => image is { IsActive: true, Alpha: > 0 })
                .ToList();
            foreach (var lookout in lookouts)
            {
                LookFrom(lookout.Key);
                foreach (var sign in lookout)
                    if (!sign.IsSeen(sign.Seen.Count(point => IsInView(point.Place, hud))))
                        faults.TryAdd(sign.Threat.Name, OutOfView(sign, lookout.Key, window.Name));
            }
        }
        return faults.Values;
    }

    Fault OutOfView(Sign sign, Vector2Int lookout, string window)
    {
        var (x, row) = (sign.Threat.Cell.x, sign.Threat.Cell.y);
        return new(map, $"who stands at {lookout.x},{lookout.y} doesn't see {sign.Name} in a {window} window.", x, row);
    }

    /// <summary>Moves the hero to the cell and centres the camera on him, as if he had stood there for a while.</summary>
    void LookFrom(Vector2Int cell)
    {
        visit.Hero.SetPosition(cell.Centre, cell);
        visit.Hero.lastDirection = Direction.None;
        CameraController.Instance.FocusCameraOnTargetImmediatelly();
    }

    bool IsInView(Vector2 point, List<Image> hud)
    {
        var place = visit.Game.Canvas.FromWorld(point);
        return visit.Game.Canvas.Contains(place) && !hud.Exists(image => image.Contains(image.ToLocal(place)));
    }

    /// <summary>An enemy or trap on one of its cells, or the "!" above it.</summary>
    sealed class Sign
    {
        readonly int size;

        public Sign(Threat threat, IGrouping<bool, Threat.Shown> pictures)
        {
            Threat = threat;
            Name = string.Join('-', threat.Name.Split('-').Take(2)) + (pictures.Key ? "'s \"!\"" : "");
            Seen = [.. pictures.SelectMany(PointsOf)];
            size = Seen.Count;
        }

        public Threat Threat { get; }
        public string Name { get; }

        /// <summary>The points of the picture that nothing hides.</summary>
        public List<(Vector2 Place, int Order)> Seen { get; }

        public bool IsSeen(int points) => points >= Least * size;

        public bool IsNear(Vector2Int cell) =>
            Math.Max(Math.Abs(cell.x - Threat.Cell.x), Math.Abs(cell.y - Threat.Cell.y)) <= Near;

        IEnumerable<(Vector2 Place, int Order)> PointsOf(Threat.Shown shown)
        {
            var (middle, reach) = (Threat.Cell.Centre + shown.Place, (int)shown.Picture.Size.Length());
            for (var x = -reach; x <= reach; x += Grain)
            for (var y = -reach; y <= reach; y += Grain)
                if (shown.Picture.Covers(new(x, y), shown.IsFlipped))
                    yield return (middle + new Vector2(x, y) / Frame.ArtPixels, shown.Order);
        }
    }
}

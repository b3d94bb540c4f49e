using System.Numerics;
using Velmora.Core;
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
        this.map = map;
        this.terrain = terrain;
        visit = new Visit(map, seed: 1);
        // After two seconds all enemies have appeared.
        for (var i = 0; i < 2 * GameTime.StepsPerSecond; i++)
            visit.Game.Step();
        var place = visit.Stage.Object;
        landscape = place.FindAllBelow<TileMap>();
        guards = [.. GuardsOf(visit.Stage, threats)];
        ShowHud();
    }

    public static IReadOnlyList<Fault> Check(MapFile map, Terrain terrain, Witness witness)
    {
        var threats = witness.Threats.OrderBy(threat => (threat.Name, threat.Cell.y, threat.Cell.x)).ToList();
        using var rules = new WarningRules(map, terrain, threats);
        var signs = threats.SelectMany(Sign.Of).ToList();
        return [.. rules.Hidden(signs), .. rules.OutOfView(signs)];
    }

    public void Dispose() => visit.Dispose();

    static IEnumerable<(Sprite Sprite, string Name)> GuardsOf(Stage stage, List<Threat> threats)
    {
        // Bosses don't count as walkers, but they move, too: an enemy that was met on several cells is no standing
        // enemy.
        var wanderers = threats
            .CountBy(threat => threat.Name)
            .Where(cells => cells.Value > 1)
            .Select(cells => cells.Key)
            .ToHashSet();
        return from enemy in stage.enemies
            where !enemy.Walks && !wanderers.Contains(enemy.Object.Name)
            from sprite in enemy.Object.Child("Above Ground/Body")!.FindAllBelow<Sprite>()
            where sprite.Object.IsActive
            select (sprite, enemy.Object.Name);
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

    /// <summary>
    /// Reports enemies that are hidden by the landscape or by a standing enemy, only the worst cell for each.
    /// </summary>
    IEnumerable<Fault> Hidden(List<Sign> signs)
    {
        foreach (var sign in signs)
        {
            sign.HideWhere((place, order) => landscape.Exists(tiles => tiles.Covers(place, order)));
            // An enemy that hunts the hero can get behind another enemy anywhere, but it doesn't stay there for long.
            if (IsAtHome(sign.Threat))
                sign.HideWhere(
                    (place, order) =>
                        guards.Exists(guard =>
                            guard.Name != sign.Threat.Name && guard.Sprite.Order > order && guard.Sprite.Covers(place)
                        )
                );
        }
        return from sign in signs
            where !sign.IsSeen
            group sign by sign.Threat.Name into cells
            let worst = cells.MinBy(sign => sign.Visible)!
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
            where sign.IsSeen
            from cell in sign.Threat.Reach.Keys
            where sign.IsNear(cell) && terrain.CanReach(cell.x, cell.y)
            select (Cell: cell, Sign: sign)
        ).ToLookup(seen => seen.Cell, seen => seen.Sign);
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
                    if (!sign.IsSeenWhere(point => IsInView(point, hud)))
                        faults.TryAdd(sign.Threat.Name, OutOfView(sign, lookout.Key, window.Name));
            }
        }
        return faults.Values;
    }

    Fault OutOfView(Sign sign, Vector2Int lookout, string window)
    {
        var x = sign.Threat.Cell.x;
        var row = sign.Threat.Cell.y;
        return new(map, $"who stands at {lookout.x},{lookout.y} doesn't see {sign.Name} in a {window} window.", x, row);
    }

    /// <summary>
    /// Moves the hero to the cell and centres the camera on him, as if he had stood there for a while.
    /// </summary>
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
}

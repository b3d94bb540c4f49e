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
/// Whoever is about to hurt the hero is seen, and so is his "!": not behind trees, walls or guards, not beyond the window's
/// edge, not under the HUD. It judges all that simulated players have met.
/// </summary>
sealed class WarningRules : IDisposable
{
    /// <summary>Of each picture.</summary>
    const float Least = 2 / 3f;

    /// <summary>Art pixels between two points that are looked at.</summary>
    const int Grain = 2;

    /// <summary>What comes from further away is seen on its way.</summary>
    const int Near = 5;

    static readonly (string Name, int Width, int Height)[] windows = [("wide", 1280, 720), ("tall", 720, 1280)];

    readonly MapFile map;
    readonly Terrain terrain;
    readonly Visit visit;
    readonly List<TileMap> landscape;

    /// <summary>Who never makes way. Trees and other things let him shine through who is about to strike.</summary>
    readonly List<(Sprite Sprite, string Name)> guards;

    WarningRules(MapFile map, Terrain terrain, List<Threat> threats)
    {
        (this.map, this.terrain, visit) = (map, terrain, new Visit(map, seed: 1));
        // By then everybody has arrived.
        for (var i = 0; i < 2 * GameTime.StepsPerSecond; i++)
            visit.Game.Step();
        var place = visit.Stage.Object;
        landscape = place.FindAllBelow<TileMap>();
        // Bosses get about, too.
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

    /// <summary>All of it, as for whoever knows the town.</summary>
    void ShowHud()
    {
        var hud = ScreenIngame.Instance;
        ScreenManager.Instance.Show(hud);
        // A hint has gone by the time that he is there.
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

    /// <summary>One look for each of them is enough.</summary>
    IEnumerable<Fault> Hidden(List<Sign> signs)
    {
        foreach (var sign in signs)
        {
            // Whoever hunts gets everywhere, but not for long.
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

    /// <summary>On its own cell, or on the way that its map draws for it.</summary>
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

    /// <summary>He stands there for a while, and looks neither way.</summary>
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

    /// <summary>Somebody on one of his cells, or the "!" above him.</summary>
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

        /// <summary>Points of it that nothing hides.</summary>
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

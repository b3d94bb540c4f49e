using System.Numerics;
using Velmora.Engine.Drawing;
using Velmora.Tools.Maps.Players;

namespace Velmora.Tools.Maps;

/// <summary>What warns the player of a danger: an enemy or trap on one of its cells, or the "!" above it.</summary>
sealed class Sign
{
    /// <summary>The least share of a sign that must be visible.</summary>
    const float LeastVisibleShare = 2 / 3f;

    /// <summary>Art pixels between two tested points of a picture.</summary>
    const int GridPixels = 2;

    /// <summary>Cells within which an enemy must be in view. An attack from further away is seen on its way.</summary>
    const int NearCells = 5;

    readonly List<(Vector2 Place, int Order)> visible;
    readonly int testedPoints;

    Sign(Threat threat, IGrouping<bool, Threat.Shown> pictures)
    {
        Threat = threat;
        Name = string.Join('-', threat.Name.Split('-').Take(2)) + (pictures.Key ? "'s \"!\"" : "");
        visible = [.. pictures.SelectMany(PointsOf)];
        testedPoints = visible.Count;
    }

    /// <summary>Returns the danger itself, and the "!" above it if it has one.</summary>
    public static IEnumerable<Sign> Of(Threat threat) =>
        threat.Pictures.GroupBy(picture => picture.IsWarning).Select(pictures => new Sign(threat, pictures));

    public Threat Threat { get; }
    public string Name { get; }

    /// <summary>The number of tested points that nothing hides.</summary>
    public int Visible => visible.Count;

    /// <summary>Whether enough of the sign is visible.</summary>
    public bool IsSeen => Visible >= LeastVisibleShare * testedPoints;

    /// <summary>Whether enough of the sign is visible through a window that shows only some points.</summary>
    public bool IsSeenWhere(Func<Vector2, bool> isShown) =>
        visible.Count(point => isShown(point.Place)) >= LeastVisibleShare * testedPoints;

    /// <summary>Hides the points that something covers, which is told their place and drawing order.</summary>
    public void HideWhere(Func<Vector2, int, bool> isCovered) =>
        visible.RemoveAll(point => isCovered(point.Place, point.Order));

    public bool IsNear(Vector2Int cell) =>
        Math.Max(Math.Abs(cell.x - Threat.Cell.x), Math.Abs(cell.y - Threat.Cell.y)) <= NearCells;

    IEnumerable<(Vector2 Place, int Order)> PointsOf(Threat.Shown shown)
    {
        var middle = Threat.Cell.Centre + shown.Place;
        var reach = (int)shown.Picture.Size.Length();
        for (var x = -reach; x <= reach; x += GridPixels)
        for (var y = -reach; y <= reach; y += GridPixels)
            if (shown.Picture.Covers(new(x, y), shown.IsFlipped))
                yield return (middle + new Vector2(x, y) / Frame.ArtPixels, shown.Order);
    }
}

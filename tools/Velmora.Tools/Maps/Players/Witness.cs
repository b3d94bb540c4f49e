using System.Collections.Concurrent;
using System.Numerics;
using Velmora.Core;
using Velmora.Enemies;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sprites;
using Velmora.Props;
using Velmora.World;

namespace Velmora.Tools.Maps.Players;

/// <summary>Whoever was about to hurt somebody, as he looked on one of his cells.</summary>
/// <param name="Name">The same wherever he goes.</param>
/// <param name="Walks">He can get elsewhere.</param>
/// <param name="Pictures">Of his "!", too.</param>
sealed record Threat(string Name, Vector2Int Cell, bool Walks, IReadOnlyList<Threat.Shown> Pictures)
{
    /// <summary>Cells on which he could hurt them.</summary>
    public ConcurrentDictionary<Vector2Int, bool> Reach { get; } = new();

    /// <param name="Place">From the middle of his cell.</param>
    public readonly record struct Shown(Picture Picture, Vector2 Place, int Order, bool IsFlipped, bool IsWarning);
}

/// <summary>Remembers for all who play a stage whom they had to look out for.</summary>
sealed class Witness
{
    readonly ConcurrentDictionary<(string Name, Vector2Int Cell), Threat> threats = new();

    public IEnumerable<Threat> Threats => threats.Values;

    /// <param name="cells">Those that it threatens now are the last of them.</param>
    /// <param name="first">Of these.</param>
    public void See(IDanger danger, List<(Vector2Int Cell, bool)> cells, int first)
    {
        // A shot is seen coming, and so is whoever charges already.
        var isAboutTo = danger is Enemy enemy ? enemy.IsWarning : danger is Trap && cells.Count > first;
        if (!isAboutTo || danger is not GridThing thing)
            return;
        var threat = threats.GetOrAdd(
            (thing.Object.Name, thing.currentPosIndex),
            static (key, thing) => new(key.Name, key.Cell, thing is Enemy { Walks: true }, [.. PicturesOf(thing)]),
            thing
        );
        foreach (var (cell, _) in cells.Skip(first))
            threat.Reach.TryAdd(cell, true);
        // Bosses tell no cells.
        if (cells.Count == first)
            threat.Reach.TryAdd(GameManager.Instance.player.currentPosIndex, true);
    }

    static IEnumerable<Threat.Shown> PicturesOf(GridThing thing) =>
        from sprite in thing.Object.FindAllBelow<Sprite>()
        let part = sprite.Object
        where sprite.Picture is not null && part.IsActive && (thing is not Enemy || part.Name is "Body" or "Balloon")
        select new Threat.Shown(
            sprite.Picture!,
            part.Position - thing.Object.Position,
            sprite.Order,
            sprite.IsFlipped,
            part.Name == "Balloon"
        );
}

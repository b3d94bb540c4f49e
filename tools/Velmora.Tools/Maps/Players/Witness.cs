using System.Collections.Concurrent;
using System.Numerics;
using Velmora.Core;
using Velmora.Enemies;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sprites;
using Velmora.Props;
using Velmora.World;

namespace Velmora.Tools.Maps.Players;

/// <summary>An enemy or trap that was about to hurt a simulated player, as it looked on one of its cells.</summary>
/// <param name="Name">The name of the enemy or trap, which stays the same on every cell.</param>
/// <param name="Walks">Whether the enemy can move to other cells.</param>
/// <param name="Pictures">The pictures of the enemy or trap, and of the "!" above it.</param>
sealed record Threat(string Name, Vector2Int Cell, bool Walks, IReadOnlyList<Threat.Shown> Pictures)
{
    /// <summary>The cells on which the enemy or trap could hurt a player.</summary>
    public ConcurrentDictionary<Vector2Int, bool> Reach { get; } = new();

    /// <param name="Place">The picture's position, measured from the middle of the cell.</param>
    public readonly record struct Shown(Picture Picture, Vector2 Place, int Order, bool IsFlipped, bool IsWarning);
}

/// <summary>Collects every enemy and trap that the simulated players of a stage had to look out for.</summary>
sealed class Witness
{
    readonly ConcurrentDictionary<(string Name, Vector2Int Cell), Threat> threats = new();

    public IEnumerable<Threat> Threats => threats.Values;

    /// <param name="cells">All threatened cells so far. The danger's own cells are the last of them.</param>
    /// <param name="first">The index of the danger's first cell in the list.</param>
    public void See(IDanger danger, List<(Vector2Int Cell, bool)> cells, int first)
    {
        // Shots and charging enemies need no warning: the player sees them coming.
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
        // Bosses don't tell which cells they threaten, so the hero's own cell counts.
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

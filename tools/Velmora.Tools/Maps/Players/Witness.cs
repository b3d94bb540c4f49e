using System.Collections.Concurrent;
using Velmora.Core;
using Velmora.Props;
using Velmora.World;

namespace Velmora.Tools.Maps.Players;

/// <summary>Collects every enemy and trap that the simulated players of a stage had to look out for.</summary>
sealed class Witness
{
    readonly ConcurrentDictionary<(string Name, Vector2Int Cell), Threat> threats = new();

    public IEnumerable<Threat> Threats => threats.Values;

    /// <param name="cells">The cells that the danger threatens at the moment.</param>
    public void See(IDanger danger, IReadOnlyCollection<Vector2Int> cells)
    {
        // Shots and charging enemies need no warning: the player sees them coming.
        var isAboutTo = danger is Enemy enemy ? enemy.IsWarning : danger is Trap && cells.Count > 0;
        if (!isAboutTo || danger is not GridThing thing)
            return;
        var threat = threats.GetOrAdd(
            (thing.Object.Name, thing.currentPosIndex),
            static (_, thing) => new(thing),
            thing
        );
        foreach (var cell in cells)
            threat.Reach.TryAdd(cell, true);
        // Bosses don't tell which cells they threaten, so the hero's own cell counts.
        if (cells.Count == 0)
            threat.Reach.TryAdd(GameManager.Instance.player.currentPosIndex, true);
    }
}

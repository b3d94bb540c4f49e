using System.Collections.Concurrent;
using System.Numerics;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sprites;
using Velmora.Props;

namespace Velmora.Tools.Maps.Players;

/// <summary>An enemy or trap that was about to hurt a simulated player, as it looked on one of its cells.</summary>
sealed class Threat
{
    const string Balloon = "Balloon";

    public Threat(GridThing thing)
    {
        Name = thing.Object.Name;
        Cell = thing.currentPosIndex;
        Walks = thing is Enemy { Walks: true };
        Pictures =
        [
            .. from sprite in thing.Object.FindAllBelow<Sprite>()
            let part = sprite.Object
            where sprite.Picture is not null && part.IsActive && (thing is not Enemy || part.Name is "Body" or Balloon)
            select new Shown(
                sprite.Picture!,
                part.Position - thing.Object.Position,
                sprite.Order,
                sprite.IsFlipped,
                IsWarning: part.Name == Balloon
            ),
        ];
    }

    /// <summary>The name of the enemy or trap, which stays the same on every cell.</summary>
    public string Name { get; }

    public Vector2Int Cell { get; }

    /// <summary>Whether the enemy can move to other cells.</summary>
    public bool Walks { get; }

    /// <summary>The pictures of the enemy or trap, and of the "!" above it.</summary>
    public IReadOnlyList<Shown> Pictures { get; }

    /// <summary>
    /// The cells on which the enemy or trap could hurt a player. Only the keys count: several games add cells at once,
    /// for which there is no set.
    /// </summary>
    public ConcurrentDictionary<Vector2Int, bool> Reach { get; } = new();

    /// <param name="Place">The picture's position, measured from the middle of the cell.</param>
    public readonly record struct Shown(Picture Picture, Vector2 Place, int Order, bool IsFlipped, bool IsWarning);
}

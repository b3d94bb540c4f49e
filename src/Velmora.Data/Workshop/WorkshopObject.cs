using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>A piece from which players build stages. On their map it is a thing like any other.</summary>
public sealed record WorkshopObject
{
    /// <summary>How a piece is placed, and what can be set on it.</summary>
    public enum Type
    {
        AboveFloorObject,
        FloorObject,

        /// <summary>A brush that paints decorated floor.</summary>
        FloorDecorative,

        /// <summary>A brush that paints barriers.</summary>
        FloorInteractable,
        EnemyWithPath,
        EnemyWithDirection,
        EnemyStatic,
        EnemyWithPathAndDirection,
        Minecart,
        MinecartRail,
    }

    /// <summary>The lists of pieces. Saved stages store the number.</summary>
    public enum Category
    {
        Enemy,
        Puzzle,
        Decoration,
        Floor,
        Player,
        Mechanic,
    }

    static readonly string[] directions = Enum.GetNames<Direction>();

    public int id;

    /// <summary>Lists don't show the piece.</summary>
    public bool hidden;

    /// <summary>
    /// The world that a player must know to build with the piece, as <see cref="WorldNumber"/> counts.
    /// </summary>
    public int world;

    /// <inheritdoc cref="WorkshopTheme.WorldId"/>
    public int WorldId => world - WorldNumber.First;

    /// <summary>The piece is available in all later worlds, too.</summary>
    public bool isEverywhere;
    public Type type;

    /// <summary>A picture for lists, for a piece that can't be seen where it stands.</summary>
    public string icon = "";
    public Category category;

    /// <summary>The thing that the piece puts on a map, as it looks in the list.</summary>
    public required MapThing Thing { get; init; }

    public bool HasPath => type is Type.EnemyWithPath or Type.EnemyWithPathAndDirection;

    public bool HasDirection => type is Type.EnemyWithDirection or Type.EnemyWithPathAndDirection or Type.Minecart;

    /// <summary>Whether the piece can begin to move a little later than others.</summary>
    public bool HasStartTime => type is Type.EnemyWithPath or Type.EnemyWithDirection or Type.EnemyWithPathAndDirection;

    /// <summary>
    /// Whether the piece stands on its cell. Other pieces lie there, and something may stand on them.
    /// </summary>
    public bool IsAboveLayerType() => type is Type.AboveFloorObject or Type.Minecart || category is Category.Enemy;

    /// <summary>Whether a thing on a map is this piece: it has all parameters that the piece always has.</summary>
    internal bool Is(MapThing thing)
    {
        foreach (var name in Thing.Parameters.Names)
            if (Thing.Parameters.Text(name) != thing.Parameters.Text(name))
                return false;
        return thing.Template == Thing.Template;
    }

    /// <summary>How exactly the piece describes a thing: the number of parameters that it always has.</summary>
    internal int Says => Thing.Parameters.Count;

    /// <summary>Returns the thing that the piece puts on a cell of a map.</summary>
    /// <param name="direction">The direction, for pieces that have one.</param>
    /// <param name="startTime">The delay in seconds, for pieces that have one.</param>
    /// <param name="path">The path, for creatures that walk. A cart follows its rails instead.</param>
    public MapThing At(
        Vector2Int cell,
        Direction direction = Direction.Down,
        float startTime = 0,
        params ReadOnlySpan<Direction> path
    )
    {
        var words = Thing.Parameters;
        if (HasDirection)
            words = words.With("face", directions[(int)direction]);
        if (HasStartTime && startTime > 0)
            words = words.With("delay", startTime.ToString("G7", CultureInfo.InvariantCulture));
        if (HasPath && path.Length > 0)
            words = words.With("path", MapPath.Write(path));
        return Thing with { Parameters = words, X = cell.x, Row = cell.y };
    }
}

using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>A piece that players build stages with. On their map it is a thing like any other.</summary>
public sealed record WorkshopObject
{
    /// <summary>What can be done with it.</summary>
    public enum Type
    {
        AboveFloorObject,
        FloorObject,

        /// <summary>Paints what only pleases.</summary>
        FloorDecorative,

        /// <summary>Paints what stops feet.</summary>
        FloorInteractable,
        EnemyWithPath,
        EnemyWithDirection,
        EnemyStatic,
        EnemyWithPathAndDirection,
        Minecart,
        MinecartRail,
    }

    /// <summary>Stages keep one as its number.</summary>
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

    /// <summary>Nobody takes it out of a list.</summary>
    public bool hidden;

    /// <summary>As LocationManager.World counts: whoever builds with it has to know that world.</summary>
    public int world;

    /// <inheritdoc cref="WorkshopTheme.WorldId"/>
    public int WorldId => world - 2;

    /// <summary>Later worlds have it, too.</summary>
    public bool isEverywhere;
    public Type type;

    /// <summary>A picture for lists, if it hides where it stands.</summary>
    public string icon = "";
    public Category category;

    /// <summary>As it lies in its list.</summary>
    public required MapThing Thing { get; init; }

    public bool HasPath => type is Type.EnemyWithPath or Type.EnemyWithPathAndDirection;

    public bool HasDirection => type is Type.EnemyWithDirection or Type.EnemyWithPathAndDirection or Type.Minecart;

    /// <summary>It can begin a little later than others.</summary>
    public bool HasStartTime => type is Type.EnemyWithPath or Type.EnemyWithDirection or Type.EnemyWithPathAndDirection;

    /// <summary>It stands on its cell. Others lie there, and something may stand on them.</summary>
    public bool IsAboveLayerType() => type is Type.AboveFloorObject or Type.Minecart || category is Category.Enemy;

    /// <summary>A thing of a map that says all that this piece always says.</summary>
    internal bool Is(MapThing thing)
    {
        foreach (var name in Thing.Parameters.Names)
            if (Thing.Parameters.Text(name) != thing.Parameters.Text(name))
                return false;
        return thing.Template == Thing.Template;
    }

    /// <summary>The more, the fewer things are like it.</summary>
    internal int Says => Thing.Parameters.Count;

    /// <summary>On a cell of a map.</summary>
    /// <param name="direction">For those that have one.</param>
    /// <param name="startTime">Likewise, in seconds.</param>
    /// <param name="path">Likewise. A cart goes where its rails lead.</param>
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

using Velmora.Props;
using Velmora.Rides;
using Velmora.World;
using Velmora.World.Maps;
using static Velmora.Workshop.WorkshopObject;

namespace Velmora.Workshop;

/// <summary>
/// Everything from which players build stages: the pieces of <c>content/catalogues/pieces.txt</c>, and the worlds.
/// </summary>
public sealed class WorkshopCatalogue
{
    static readonly MapVocabulary vocabulary = MapVocabulary.ForPlayers;

    /// <summary>
    /// The words of a row that describe the piece itself; all others are parameters of the thing on the map.
    /// </summary>
    static readonly string[] ownWords = ["tab", "world", "everywhere", "walks", "turns", "hidden", "icon"];

    static readonly Lazy<WorkshopCatalogue> written = new(() => new(tell: static _ => { }));

    readonly ILookup<string, WorkshopObject> byTemplate;
    readonly Dictionary<(Category, int), WorkshopObject> byNumber;

    /// <param name="tell">Called for each row with a mistake, which is left out.</param>
    public WorkshopCatalogue(Action<string> tell)
        : this(Embedded.Text("catalogues/pieces.txt").Split('\n'), tell) { }

    public WorkshopCatalogue(IEnumerable<string> lines, Action<string> tell)
    {
        Themes =
        [
            .. EmbeddedList
                .Worlds.Prepend(WorkshopTheme.TestRoom)
                .Select((name, index) => new WorkshopTheme(index + 1, name)),
        ];
        string[] known =
        [
            .. ownWords,
            .. vocabulary.Kinds.Values.SelectMany(kind => kind.Words, (_, word) => word.Name),
        ];
        Objects = new CatalogueFile("pieces", known, tell).Read(lines, Piece);
        byTemplate = Objects.ToLookup(piece => piece.Thing.Template);
        byNumber = Objects.ToDictionary(piece => (piece.category, piece.id));
    }

    /// <summary>The catalogue that all players use.</summary>
    public static WorkshopCatalogue Written => written.Value;

    /// <summary>All places in which players can build: the test room, then the worlds.</summary>
    public IReadOnlyList<WorkshopTheme> Themes { get; }

    /// <summary>The first world, which comes after the test room.</summary>
    public WorkshopTheme FirstWorld => Themes[1];

    /// <summary>All pieces, in the order in which lists show them.</summary>
    public IReadOnlyList<WorkshopObject> Objects { get; }

    public WorkshopObject? GetObjectById(Category category, int id) => byNumber.GetValueOrDefault((category, id));

    /// <summary>Returns the piece to which a thing on a map belongs; null if players can't build it.</summary>
    public WorkshopObject? Of(MapThing thing)
    {
        WorkshopObject? best = null;
        // The piece with the most matching parameters wins, which tells thorns with a rhythm of their own from plain
        // thorns.
        foreach (var piece in byTemplate[thing.Template])
            if ((best is null || piece.Says > best.Says) && piece.Is(thing))
                best = piece;
        return best;
    }

    public WorkshopTheme ThemeOf(MapFile map) =>
        Themes.First(theme => theme.Name == map.Head.Text("landscape", map.World));

    WorkshopObject Piece(CatalogueRow row, int number)
    {
        var words = row.Words;
        var thing = new MapThing(row.Art, words.Without(ownWords), 0, 0).Known(vocabulary);
        if (MapParameters.Mistakes(thing, vocabulary).FirstOrDefault() is { } mistake)
            throw new FormatException(mistake);
        var worlds = Themes.Select(theme => theme.Name).ToList();
        return new()
        {
            id = number,
            hidden = words.Has("hidden"),
            icon = words.Text("icon"),
            world = CatalogueRow.WorldAt(worlds, words.Text("world", FirstWorld.Name)) + 1,
            isEverywhere = words.Has("everywhere"),
            category = words.One<Category>("tab"),
            type = TypeOf(thing, words.Has("walks"), words.Has("turns")),
            Thing = thing,
        };
    }

    static WorkshopObject.Type TypeOf(MapThing thing, bool walks, bool turns) =>
        thing.Code switch
        {
            TileCodes.ENEMY when walks && turns => WorkshopObject.Type.EnemyWithPathAndDirection,
            TileCodes.ENEMY when walks => WorkshopObject.Type.EnemyWithPath,
            TileCodes.ENEMY when turns => WorkshopObject.Type.EnemyWithDirection,
            TileCodes.ENEMY => WorkshopObject.Type.EnemyStatic,
            TileCodes.MINECART => WorkshopObject.Type.Minecart,
            _ when Rails.IsRail(thing) => WorkshopObject.Type.MinecartRail,
            _ when thing.Kind.Layer == Layer.Floor => WorkshopObject.Type.FloorObject,
            _ => WorkshopObject.Type.AboveFloorObject,
        };
}

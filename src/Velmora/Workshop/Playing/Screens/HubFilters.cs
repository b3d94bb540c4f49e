using Velmora.Online;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>The filters of the lists: a place, and for "discover" also the difficulty and the kind of stage.</summary>
sealed class HubFilters : Column
{
    const float ButtonGap = 5;
    const float KeyHeight = 34;

    /// <summary>The height of a key that has its word below its picture.</summary>
    const float HighKey = 64;

    /// <summary>
    /// The free edge around the picture and the word of a high key. It is narrow, because words may be long.
    /// </summary>
    const float Rim = 3;

    /// <summary>
    /// The width that a low key gives to its picture. The picture is wider, and reaches into the key's edge, so that
    /// long words have room.
    /// </summary>
    const float IconWidth = 18;

    /// <summary>The height of the highest picture, so that none touches its key's upper edge.</summary>
    const float IconHeight = 22;

    /// <summary>All places. The test room comes last, as in the choice for builders.</summary>
    static readonly IReadOnlyList<WorkshopTheme> places =
    [
        .. WorkshopCatalogue.Written.Themes.Skip(1),
        WorkshopCatalogue.Written.Themes[0],
    ];

    /// <summary>The names of the difficulties. The filter counts them from 1.</summary>
    public static readonly string[] Difficulties = ["Easy", "Medium", "Hard"];

    readonly Dropdown anyPlace;
    readonly Dropdown onePlace;
    readonly Dropdown difficulty;
    readonly Row kinds = new(ButtonGap, across: Align.Fill);

    /// <summary>
    /// The two faces of each key for a kind of stage: with its picture beside the word, and above it.
    /// </summary>
    readonly List<(Widget Low, Widget High)> faces = [];
    readonly Action changed;

    /// <param name="changed">Called when the player has changed a filter.</param>
    public HubFilters(Action changed)
        : base(gap: 6)
    {
        this.changed = changed;
        string[] names = [.. places.Select(place => place.TextKey)];
        anyPlace = Choice(
            ["AllPlaces", .. names],
            1 + places.ToList().FindIndex(place => place.world == Filter.worldId),
            chosen => Filter.worldId = chosen == 0 ? GetFilteredStages.AllWorlds : places[chosen - 1].world
        );
        onePlace = Choice(names, 0, chosen => BestOf = places[chosen]);
        difficulty = Choice(Difficulties, Filter.difficulty - 1, chosen => Filter.difficulty = chosen + 1);
        Add(new Row(ButtonGap) { anyPlace, onePlace, difficulty });
        kinds.Add(Only("workshop_icons/tab-puzzles", "Puzzles", isOn => Filter.puzzle = isOn));
        kinds.Add(Only("workshop_icons/fun", "VoteFun", isOn => Filter.fun = isOn));
        kinds.Add(Only("workshop_icons/no_enemies", "NoCreatures", isOn => Filter.noEnemies = isOn));
        Add(kinds);
    }

    static GetFilteredStages Filter => StageLists.Instance.Filter;

    /// <summary>The place whose best stages are shown.</summary>
    public WorkshopTheme BestOf { get; private set; } = places[0];

    /// <summary>Whether the filters stand beside the list, where they have less width and more height.</summary>
    public bool IsBeside
    {
        set
        {
            foreach (var kind in kinds.Children)
                ((Widget)kind).High(value ? HighKey : KeyHeight);
            foreach (var (low, high) in faces)
            {
                low.IsActiveItself = !value;
                high.IsActiveItself = value;
            }
        }
    }

    /// <param name="ofPlace">Whether one place must be chosen. Otherwise "all places" is possible, too.</param>
    public void Show(bool ofPlace)
    {
        onePlace.IsActiveItself = ofPlace;
        kinds.IsActiveItself = !ofPlace;
        difficulty.IsActiveItself = !ofPlace;
        anyPlace.IsActiveItself = !ofPlace;
    }

    Dropdown Choice(string[] names, int chosen, Action<int> choose)
    {
        var choice = new Dropdown(null, names) { Chosen = chosen }
            .High(KeyHeight)
            .Growing();
        choice.Changed += next =>
        {
            choose(next);
            changed();
        };
        return choice;
    }

    /// <summary>Makes a key that shines while only stages of one kind are shown.</summary>
    Button Only(
        [ContentName(ContentKind.Picture)] string icon,
        [ContentName(ContentKind.Text)] string name,
        Action<bool> set
    )
    {
        Button key = null!;
        key = new Button(null, Turn, Tone.Cream)
        {
            new Row(gap: 5)
            {
                new Widget { new Image(icon) }.Wide(IconWidth),
                new KeyWords(name, Lettering.Text.FromStart()).Growing(),
            }
                .Growing()
                .In(out var low),
            new Column(gap: 2, along: Align.Center)
            {
                new Widget { new Image(icon) }.High(IconHeight),
                new KeyWords(name, Lettering.Text) { MaxLines = 2 },
            }
                .Fill(Rim)
                .Floating()
                .In(out var high),
        };
        faces.Add((low, high));
        return key.Growing().Named(name);

        void Turn()
        {
            key.IsChosen = !key.IsChosen;
            set(key.IsChosen);
            changed();
        }
    }
}

using Velmora.Online;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>
/// What he is looking for: a place, and in "discover" how hard it is and what it is made of. What is chosen says its name.
/// </summary>
sealed class HubFilters : Column
{
    static readonly IReadOnlyList<WorkshopTheme> themes = WorkshopCatalogue.Written.Themes;
    static readonly string[] difficulties = ["Easy", "Medium", "Hard"];

    readonly List<Slot> places = [];
    readonly Widget discover;
    readonly Action changed;

    /// <summary>Whether only one place can be looked at.</summary>
    bool isOfPlace;

    /// <param name="changed">He wants to see others.</param>
    public HubFilters(Action changed)
        : base(gap: 6)
    {
        this.changed = changed;
        var row = new Row(gap: 5);
        // The test room is the last, as for those who build.
        foreach (var theme in themes.Skip(1).Append(themes[0]))
        {
            var slot = new Slot($"small_badges/{theme.Name.ToLowerInvariant()}", () => Choose(theme)).High(38);
            places.Add(slot);
            row.Add(slot.Growing().Named(theme.Name));
        }
        Add(row);
        var difficulty = new Dropdown(null, difficulties) { Chosen = Filter.difficulty - 1 };
        difficulty.Changed += ChangeDifficulty;
        Add(
            new Row(gap: 5)
            {
                difficulty.High(38).Growing(2),
                Only("workshop_icons/tab-puzzles", "Puzzles", isOn => Filter.puzzle = isOn),
                Only("votes/fun-small", "VoteFun", isOn => Filter.fun = isOn),
                Only("workshop_icons/no_enemies", "NoCreatures", isOn => Filter.noEnemies = isOn),
            }.In(out discover)
        );
    }

    static GetFilteredStages Filter => StageLists.Instance.Filter;

    /// <summary>The place whose best stages he looks at.</summary>
    public WorkshopTheme BestOf { get; private set; } = themes[1];

    /// <param name="ofPlace">One place is chosen; else any will do, too.</param>
    public void Show(bool ofPlace, bool hasAll)
    {
        isOfPlace = ofPlace;
        discover.IsActiveItself = hasAll;
        ShowPlaces();
    }

    void ShowPlaces()
    {
        foreach (var (slot, theme) in places.Zip(themes.Skip(1).Append(themes[0])))
            slot.IsChosen = isOfPlace ? theme == BestOf : theme.world == Filter.worldId;
    }

    void Choose(WorkshopTheme theme)
    {
        if (isOfPlace)
            BestOf = theme;
        else
            Filter.worldId = Filter.worldId == theme.world ? -1 : theme.world;
        ShowPlaces();
        foreach (var (slot, place) in places.Zip(themes.Skip(1).Append(themes[0])))
            if (place == theme && slot.IsChosen)
                Tell(slot, theme.IsTestRoom ? "TestRoom" : $"WorldName{theme.WorldId}");
        changed();
    }

    void ChangeDifficulty(int chosen)
    {
        Filter.difficulty = chosen + 1;
        changed();
    }

    static void Tell(Slot slot, string name) => ScreenNotifications.Instance.ShowBalloonNotification(name, slot);

    Slot Only(
        [ContentName(ContentKind.Picture)] string icon,
        [ContentName(ContentKind.Text)] string name,
        Action<bool> set
    )
    {
        Slot slot = null!;
        slot = new Slot(icon, Turn);
        return slot.High(38).Growing().Named(name);

        void Turn()
        {
            slot.IsChosen = !slot.IsChosen;
            if (slot.IsChosen)
                Tell(slot, name);
            set(slot.IsChosen);
            changed();
        }
    }
}

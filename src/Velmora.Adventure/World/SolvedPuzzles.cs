namespace Velmora.World;

/// <summary>
/// Remembers which puzzles the hero has solved or skipped, so that nobody solves one twice for a defeat that came
/// later. A puzzle ahead of his last room stays solved. One that he has left behind waits for him anew once he has been
/// home, because whoever goes back there wants to play.
/// </summary>
public sealed class SolvedPuzzles : Manager<SolvedPuzzles>
{
    static SaveManager Save => SaveManager.Instance;

    static IEnumerable<Puzzle> Solved =>
        SavedList.Entries(Save.SolvedPuzzles, parts: 3, Game.Current.Outside.Log).Select(Puzzle.Read);

    /// <summary>
    /// The save keeps a puzzle as three numbers, such as "1,6,0": the last one is 1 for a hard stage.
    /// </summary>
    readonly record struct Puzzle(int World, int Stage, bool IsHard)
    {
        public bool IsLeftBehind
        {
            get
            {
                if (!IsHard)
                    return (Save.currentWorldId, Save.currentStageId).CompareTo((World, Stage)) > 0;
                var reached = Save.currentHardStageIds.ElementAtOrDefault(World);
                return reached == SaveManager.AllHardStagesDone || reached > Stage;
            }
        }

        public static Puzzle Of(CampaignStage stage) => new(stage.WorldId, stage.id, stage.IsHard);

        public static Puzzle Read(int[] parts) => new(parts[0], parts[1], parts[2] != 0);

        public override string ToString() => $"{World},{Stage},{(IsHard ? 1 : 0)}";
    }

    protected override void OnCreated()
    {
        var places = LocationManager.Instance;
        places.Won += static stage =>
        {
            if (stage is CampaignStage { isPuzzle: true } puzzle)
                Store(Solved.Append(Puzzle.Of(puzzle)));
        };
        places.Entered += static place =>
        {
            if (place.IsHome && Save.SolvedPuzzles != "")
                Store(Solved.Where(static puzzle => !puzzle.IsLeftBehind));
        };
    }

    /// <summary>Whether the stage's way on is open from the beginning.</summary>
    internal static bool Contain(CampaignStage stage) => Solved.Contains(Puzzle.Of(stage));

    /// <summary>Lets the player solve the puzzle once more, because he wants to.</summary>
    internal static void Forget(CampaignStage stage) => Store(Solved.Where(solved => solved != Puzzle.Of(stage)));

    static void Store(IEnumerable<Puzzle> puzzles) => Save.SolvedPuzzles = string.Join('/', puzzles.Distinct());
}

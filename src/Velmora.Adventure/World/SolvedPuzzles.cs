namespace Velmora.World;

/// <summary>
/// Remembers which puzzles the hero has solved or skipped, so that nobody solves one twice for a defeat that came later.
/// A puzzle ahead of his last room stays solved. One that he has left behind waits for him anew once he has been home,
/// because whoever goes back there wants to play.
/// </summary>
public sealed class SolvedPuzzles : Manager<SolvedPuzzles>
{
    static SaveManager Save => SaveManager.Instance;

    static IEnumerable<int[]> Solved => SavedList.Entries(Save.SolvedPuzzles, parts: 3, Game.Current.Outside.Log);

    protected override void OnCreated()
    {
        var places = LocationManager.Instance;
        places.Won += static stage =>
        {
            if (stage is CampaignStage { isPuzzle: true } puzzle)
                Store(Solved.Append(Entry(puzzle)));
        };
        places.Entered += static place =>
        {
            if (place.IsHome && Save.SolvedPuzzles != "")
                Store(Solved.Where(static stage => !IsLeftBehind(stage)));
        };
    }

    /// <summary>Whether the stage's way on is open from the beginning.</summary>
    internal static bool Contain(CampaignStage stage) => Solved.Any(solved => solved.SequenceEqual(Entry(stage)));

    /// <summary>Lets the player solve the puzzle once more, because he wants to.</summary>
    internal static void Forget(CampaignStage stage) =>
        Store(Solved.Where(solved => !solved.SequenceEqual(Entry(stage))));

    static int[] Entry(CampaignStage stage) => [stage.WorldId, stage.id, stage.IsHard ? 1 : 0];

    static bool IsLeftBehind(int[] stage) =>
        stage is [var world, var id, 0]
            ? (Save.currentWorldId, Save.currentStageId).CompareTo((world, id)) > 0
            : Save.currentHardStageIds.ElementAtOrDefault(stage[0]) is var reached
                && (reached == SaveManager.AllHardStagesDone || reached > stage[1]);

    static void Store(IEnumerable<int[]> stages) =>
        Save.SolvedPuzzles = string.Join('/', stages.Select(KeyOf).Distinct());

    static string KeyOf(int[] stage) => string.Join(',', stage);
}

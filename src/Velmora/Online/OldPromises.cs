using Velmora.Play;
using Velmora.Races;

namespace Velmora.Online;

/// <summary>Reads the promises of older saves, which had a value of their own for each kind.</summary>
static class OldPromises
{
    /// <summary>Returns the promises that an old save still has, and removes them from their old values.</summary>
    public static IEnumerable<Promise> TakeOver(SaveManager save)
    {
        List<Promise> found =
        [
            .. Save(save),
            .. SavedList.Entries(save.StageInteractions, parts: 5, save.Game.Outside.Log).Select(Deeds),
            .. Race(save.UnsentRace),
            .. Prize(save.OwedRacePrize),
        ];
        if (found.Count > 0)
        {
            save.UnansweredSave = "";
            save.StageInteractions = "";
            save.UnsentRace = "";
            save.OwedRacePrize = "";
        }
        return found;
    }

    static IEnumerable<Promise> Save(SaveManager save)
    {
        if (save.UnansweredSave.Split('|', 3) is [var key, var name, var changes])
            yield return new(
                AccountManager.NumberIn(save) > 0
                    ? new SaveUserData { userData = changes }
                    : new CreateUser { username = name, userData = changes }
            )
            {
                Key = key,
            };
    }

    static Promise Deeds(int[] entry) =>
        new(
            new SubmitStageInteraction
            {
                stageId = entry[0],
                played = entry[1],
                completed = entry[2],
                voteId = entry[3],
                liked = entry[4],
            }
        );

    static IEnumerable<Promise> Race(string unsent)
    {
        if (
            unsent.Split(' ', 2) is [var milliseconds, var run]
            && Recording.Parse(run) is { } recording
            && RaceWeek.OfSeed(recording.Seed) is { } week
        )
            yield return new(
                new SaveTimeAttackScore
                {
                    timeAttackId = week.Number,
                    score = SavedList.Number(milliseconds) ?? 0,
                    run = run,
                }
            );
    }

    static IEnumerable<Promise> Prize(string owed)
    {
        if (owed != "")
            yield return new(new GetTimeAttackReward { Note = owed });
    }
}

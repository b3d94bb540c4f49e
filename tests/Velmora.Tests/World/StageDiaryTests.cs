using Velmora.Tools.Maps;
using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Tests.World;

/// <summary>
/// Plays stages of the game twice: as an inattentive player, whom a boss usually beats, and as a careful one. What
/// happens there must stay as it is stored in the folder Diaries.
/// </summary>
public sealed class StageDiaryTests
{
    const int Seconds = 120;
    const int SecondsAfterVictory = 30;
    const int SecondsInHurry = 40;

    static readonly List<MapFile> stages = [.. WithNews(MapFolder.Read([]))];

    public static TheoryData<string> Names => [.. stages.Select(static map => map.Name)];

    /// <summary>The arenas, and each stage with a kind of thing, or with an extra, that no stage before has.</summary>
    static IEnumerable<MapFile> WithNews(List<MapFile> maps)
    {
        var known = new HashSet<string>();
        foreach (var map in maps.Where(static map => map.IsStage))
        {
            var news = map.Things.Select(static thing => thing.Code).Concat(map.Extras).Count(known.Add);
            if (news > 0 || map.IsArena)
                yield return map;
        }
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void A_stage_does_what_its_diary_says(string name)
    {
        var map = stages.Single(stage => stage.Name == name);
        var pushes = map.Things.Any(static thing => thing.Code is "SP1" or "SP2")
            ? new StoneSolver(map, new(map)).Solve()!.Pushes
            : [];
        using var diary = new RoomDiary(map) { IsBrief = true };
        diary.Fight(Seconds, absence: 30, pushes);
        diary.BeginAnew();
        diary.Win(Seconds, pushes);
        if (map.IsArena)
        {
            // The next fight begins with what this one has left behind.
            diary.BeginAnew();
            diary.Fight(SecondsAfterVictory, absence: 0);
        }
        StoredDiary.ShouldBe(name, diary.ToString());
    }

    /// <summary>
    /// Presses and taps that come too early are kept, put off or forgotten, and none may do harm. Through the hard
    /// stages he rides.
    /// </summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void Whoever_is_in_a_hurry_gets_on_as_his_diary_says(string name)
    {
        using var diary = new RoomDiary(stages.Single(stage => stage.Name == name)) { IsBrief = true };
        diary.Hurry(SecondsInHurry, rides: name.Contains("hard"));
        StoredDiary.ShouldBe($"hurried-{name}", diary.ToString());
    }

    public static TheoryData<string> Arenas =>
        [.. stages.Where(static map => map.IsArena).Select(static map => map.Name)];

    /// <summary>A boss may fall while something that it has thrown is still in the air.</summary>
    [Theory]
    [MemberData(nameof(Arenas))]
    public void What_is_on_its_way_when_a_boss_falls_ends_as_its_diary_says(string name)
    {
        var map = stages.Single(stage => stage.Name == name);
        var (known, falls) = (new HashSet<string>(), new List<string>());
        while (FellBoss())
            continue;
        StoredDiary.ShouldBe($"fallen-{name}", string.Concat(falls));

        bool FellBoss()
        {
            using var diary = new RoomDiary(map) { IsBrief = true };
            var hasFallen = diary.FellBoss(Seconds / 4, known);
            falls.Add(hasFallen ? $"{diary}" : "");
            return hasFallen;
        }
    }

    /// <summary>The conductor never lies open: only his hands can be struck.</summary>
    public static TheoryData<string> ArenasOfOpenBosses =>
        [.. stages.Where(static map => map.IsArena && map.Name != "music-13").Select(static map => map.Name)];

    /// <summary>Whoever falls before an open boss and rises again must still see that it lies open.</summary>
    [Theory]
    [MemberData(nameof(ArenasOfOpenBosses))]
    public void Who_falls_before_an_open_boss_finds_it_as_its_diary_says(string name)
    {
        using var diary = new RoomDiary(stages.Single(stage => stage.Name == name)) { IsBrief = true };
        diary.FallBeforeOpenBoss(Seconds);
        StoredDiary.ShouldBe($"open-{name}", diary.ToString());
    }
}

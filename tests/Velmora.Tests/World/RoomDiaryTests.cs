using Velmora.Bosses;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Tools.Maps;
using Velmora.World;

namespace Velmora.Tests.World;

/// <summary>
/// Plays a room with each kind of enemy, trap, find and tool, twice. What happens there must stay as it is stored in
/// the folder Diaries.
/// </summary>
public sealed class RoomDiaryTests
{
    const int Seconds = 20;
    const int SecondsAfterFall = 5;

    static readonly string[] dangers = ["E", "T", "FT"];
    static readonly string[] things = ["DP", "IT", "TC", "PUO", "SP1", "SP2", "PZF", "BUD", "FTR", "AB"];

    /// <summary>The enemies to whom the game's maps give a way. Without one some of them only sleep.</summary>
    static readonly HashSet<string> walkers =
    [
        .. MapFolder
            .Read([])
            .SelectMany(static map => map.Things)
            .Where(static thing => thing.Parameters.Has("path"))
            .Select(static thing => thing.Template),
    ];

    public static TheoryData<string> Dangers => KindsOf(dangers);
    public static TheoryData<string> Enemies => KindsOf(["E"]);
    public static TheoryData<string> Things => KindsOf(things);

    public static TheoryData<string> Watchful => [.. KindsOf(["TC"]), "AB-DeadTree", "AB-Scarecrow", "NPC-Chameleon"];

    /// <summary>All templates of some families. The conductor's hands live only in his own hall.</summary>
    static TheoryData<string> KindsOf(string[] families) =>
        [
            .. Kinds
                .Floors.SelectMany(Templates.Marked)
                .Where(one => families.Contains(one.Mark.Name.Split('-')[0]) && one.Type != typeof(EnemyBossMusicHand))
                .Select(static one => one.Mark.Name),
        ];

    [Theory]
    [MemberData(nameof(Dangers))]
    public void A_danger_does_what_its_diary_says(string kind) =>
        PlayTwice(
            kind,
            """
            ###########
            #.........#
            #..xp..s..#
            #.........#
            #.@.......#
            #.....p...#
            #.....x...#
            #.........#
            ###########
            """,
            static diary => diary.Fight(Seconds),
            static diary => diary.Fall(SecondsAfterFall)
        );

    [Theory]
    [MemberData(nameof(Things))]
    public void A_thing_does_what_its_diary_says(string kind) =>
        PlayTwice(
            kind,
            """
            ########
            #......#
            #..x...#
            #....x.#
            #.@....#
            ########
            """,
            static diary => diary.Blunder(Seconds)
        );

    /// <summary>
    /// Somebody runs into a thing from its left, from behind, from its right and at last from its front. Then he goes
    /// away from it step by step, and comes back. Past people he only walks, since they would begin to talk.
    /// </summary>
    [Theory]
    [MemberData(nameof(Watchful))]
    public void What_looks_at_where_the_hero_stands_does_what_its_diary_says(string kind)
    {
        using var diary = new RoomDiary(
            GameMaps.Parse(
                kind,
                $"""
                [legend]
                x  {kind}
                [plan]
                ##########
                #........#
                #.@x.....#
                #........#
                #........#
                ##########
                """
            )
        );
        diary.Walk($"{(kind.StartsWith("NPC", StringComparison.Ordinal) ? "DR" : "RURDRDLDLU")}RRRRRLLLLLU");
        StoredDiary.ShouldBe($"round-{kind}", diary.ToString());
    }

    /// <summary>
    /// Whatever an enemy has begun or thrown must end as it should, also when the enemy falls in the middle of it.
    /// </summary>
    [Theory]
    [MemberData(nameof(Enemies))]
    public void Whoever_falls_in_the_middle_of_something_leaves_what_its_diary_says(string kind)
    {
        using var diary = new RoomDiary(
            GameMaps.Parse(
                kind,
                $"""
                [legend]
                x  {kind}{WayOf(kind)}
                [plan]
                ###########
                #...x.....#
                #.x.....x.#
                #.........#
                #....@....#
                #.........#
                #.x.....x.#
                #.....x...#
                ###########
                """
            )
        )
        {
            IsBrief = true,
        };
        diary.FellInTheMiddle(Seconds);
        StoredDiary.ShouldBe($"fallen-{kind}", diary.ToString());
    }

    static string WayOf(string kind) => walkers.Contains(kind) ? " path=L1" : "";

    static void PlayTwice(string kind, string plan, Action<RoomDiary> play, Action<RoomDiary>? end = null)
    {
        var map = $"""
            [legend]
            x  {kind}{WayOf(kind)}
            s  E-RedSlime hp=2 path=R4
            p  DP-Pot
            [plan]
            {plan}
            """;
        using var diary = new RoomDiary(GameMaps.Parse(kind, map));
        play(diary);
        diary.BeginAnew();
        play(diary);
        end?.Invoke(diary);
        StoredDiary.ShouldBe(kind, diary.ToString());
    }
}

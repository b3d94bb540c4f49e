using Velmora.House;
using Velmora.Online;
using Velmora.Play;
using Velmora.Workshop;
using Velmora.World.Maps;

namespace Velmora.Data.Tests;

/// <summary>How much is enough: of each limit the last value that is taken, and the first that isn't.</summary>
public sealed class LimitsTests
{
    const string Start = "_4,1,3,0,";

    static readonly Dictionary<string, (int Least, int Most, Func<int, bool> Takes)> limits = new()
    {
        ["letters of a name"] = (2, 14, static count => PlayerName.IsValid(new('a', count))),
        ["columns of a stage"] = (5, 12, static count => StageText.Read($"2|{count},5|{Start}") is not null),
        ["rows of a stage"] = (5, 12, static count => StageText.Read($"2|5,{count}|{Start}") is not null),
        ["letters of a stage"] = (
            0,
            32_000,
            static count => StageText.Read($"2|5,5|{Start}".PadRight(count, '/')) is not null
        ),
        ["steps in a stage"] = (0, 100, static count => Has($"0,12,3,0,{new string('1', Math.Max(0, count))}")),
        ["seconds in a stage"] = (0, 999, static count => Has($"0,12,3,{count},")),
        ["directions in a stage"] = (0, 4, static side => Has($"0,12,{side},0,")),
        ["directions of a path in a stage"] = (0, 3, static side => Has($"0,12,3,0,{side}")),
        ["columns of a map"] = (1, 100, static count => Fits(MapVocabulary.Written, Plan(count, 1))),
        ["rows of a map"] = (1, 100, static count => Fits(MapVocabulary.Written, Plan(1, count))),
        ["letters of a map"] = (0, 100_000, static count => Fits(MapVocabulary.Written, Plan(3, 3).PadRight(count))),
        ["steps on a map"] = (1, 1000, static count => Fits(MapVocabulary.Written, Slime($"path={Path(count)}"))),
        ["columns of a player's map"] = (1, 14, static count => Fits(MapVocabulary.ForPlayers, Plan(count, 1))),
        ["rows of a player's map"] = (1, 14, static count => Fits(MapVocabulary.ForPlayers, Plan(1, count))),
        ["letters of a player's map"] = (
            0,
            32_000,
            static count => Fits(MapVocabulary.ForPlayers, Plan(3, 3).PadRight(count))
        ),
        ["steps on a player's map"] = (
            1,
            100,
            static count => Fits(MapVocabulary.ForPlayers, Slime($"path={Path(count)}"))
        ),
        ["steps behind one letter"] = (1, 99, static count => MapPath.Length($"R{count}") > 0),
        ["hearts of an enemy"] = (1, 9999, static count => Fits(MapVocabulary.Written, Slime($"hp={count}"))),
        ["seconds on a map"] = (0, 9999, static count => Fits(MapVocabulary.Written, Slime($"delay={count}"))),
        ["digits behind a second"] = (
            1,
            9,
            static count => Fits(MapVocabulary.Written, Slime($"delay=0.{new string('1', count)}"))
        ),
        ["columns of a thing"] = (1, 9, static count => new MapWord("size", MapWord.Cells).Accepts($"{count}x1")),
        ["rows of a thing"] = (1, 9, static count => new MapWord("size", MapWord.Cells).Accepts($"1x{count}")),
        ["rooms added to a house"] = (0, 3, static count => HouseLayout.IsWhole($"{count}-{count}|")),
        ["sides of furniture"] = (0, 3, static side => HouseLayout.IsWhole($"0-0|1;1;0,1,2,3,{side}/&")),
        ["letters of a house"] = (0, 10_000, static count => HouseLayout.IsWhole(House(Math.Max(9, count)))),
        ["steps of a run"] = (1, 216_000, static count => Recording.Parse($"0;1;map;;{count}A") is not null),
        ["players for whom one asks at once"] = (
            0,
            6,
            static count =>
                new GetUsersInfoById { userIds = string.Join(',', Enumerable.Repeat(7, Math.Max(0, count))) }.Work == 1
        ),
    };

    [Fact]
    public void Enough_is_enough() =>
        Assert.Empty(
            from limit in limits
            let it = limit.Value
            from value in (int[])[it.Least - 1, it.Least, it.Most, it.Most + 1]
            where value >= 0 && it.Takes(value) != (value >= it.Least && value <= it.Most)
            select $"{limit.Key}: {value}"
        );

    /// <summary>These signs stand between the names of a list.</summary>
    [Fact]
    public void No_name_has_a_sign_that_ends_it() =>
        Assert.Equal(
            "$&,/;@|",
            string.Concat(
                Enumerable
                    .Range(' ', '~' - ' ' + 1)
                    .Select(static sign => (char)sign)
                    .Where(static sign => !PlayerName.IsValid($"Mi{sign}ka"))
            )
        );

    static bool Has(string thing) => StageText.Read($"2|5,5|{Start}/_{thing}")!.ThingsAt(2, 1).Any();

    static bool Fits(MapVocabulary vocabulary, string text)
    {
        try
        {
            MapFile.Parse("test", text, vocabulary);
            return true;
        }
        catch (MapException)
        {
            return false;
        }
    }

    static string Plan(int columns, int rows) =>
        $"[plan]\n{string.Concat(Enumerable.Repeat($"{new string('#', columns)}\n", rows))}";

    static string Slime(string words) => $"[legend]\na  E-BlueSlime {words}\n[plan]\n###\n#a#\n###";

    static string Path(int steps) => MapPath.Write([.. Enumerable.Repeat(Direction.Right, steps)]);

    /// <summary>
    /// A house of so many letters: many bare rooms, of which the first has a floor with a longer number.
    /// </summary>
    static string House(int letters)
    {
        const string room = "1;1;&";
        var (rooms, more) = Math.DivRem(letters - "0-0|".Length, room.Length);
        return $"0-0|{new string('1', more)}{string.Concat(Enumerable.Repeat(room, rooms))}";
    }
}

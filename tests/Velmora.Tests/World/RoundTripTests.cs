using System.Runtime.CompilerServices;
using Velmora.Tools.Strolls;

namespace Velmora.Tests.World;

/// <summary>
/// Tests every way out of the town and home again, twice. What each costs and brings, and what its screens say, must stay as it
/// is stored in the folder Diaries.
/// </summary>
public sealed class RoundTripTests
{
    public static TheoryData<string> Names => [.. Strolls.All.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void Whoever_comes_home_is_as_free_as_before_and_can_go_again(string stroll)
    {
        using var evening = new Evening();
        Assert.Equal("", evening.Play(stroll));
        var first = evening.Diary;
        Assert.Equal("", evening.Play(stroll));
        ShouldBeStored($"{first}\nAgain:\n{evening.Diary}", stroll);
    }

    static void ShouldBeStored(string diary, string name, [CallerFilePath] string test = "")
    {
        var stored = Path.Combine(Path.GetDirectoryName(test)!, "Diaries", $"{name}.txt");
        if (!File.Exists(stored))
        {
            Directory.CreateDirectory(Path.GetDirectoryName(stored)!);
            File.WriteAllText(stored, diary);
            Assert.Fail($"{stored} is new. Read it, and keep it if it is right.");
        }
        var (before, now) = (File.ReadAllLines(stored), diary.TrimEnd('\n').Split('\n'));
        var line = before.Zip(now).TakeWhile(static pair => pair.First == pair.Second).Count();
        if (line == before.Length && line == now.Length)
            return;
        Assert.Fail(
            $"""
            The stroll "{name}" costs or brings something else than before, in line {line + 1} of its diary:
            {before.ElementAtOrDefault(line)}
            now: {now.ElementAtOrDefault(line)}
            If that is meant, delete {stored}, run the test once more and read what it writes.
            """
        );
    }
}

using System.Runtime.CompilerServices;

namespace Velmora.Tests;

/// <summary>
/// A diary of what happens in the game, stored in the folder Diaries beside the test that writes it. Whoever changes
/// what happens sees it there, line by line.
/// </summary>
static class StoredDiary
{
    public static void ShouldBe(string name, string diary, [CallerFilePath] string test = "")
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
            Something else happens than before, in line {line + 1} of the diary "{name}":
            {before.ElementAtOrDefault(line)}
            now: {now.ElementAtOrDefault(line)}
            If that is meant, delete {stored}, run the test once more and read what it writes.
            """
        );
    }
}

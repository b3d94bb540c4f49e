using Velmora.Bag;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Start;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tools.Chance;

/// <summary>
/// Starts the game with thousands of damaged saves, and checks that the player is told whenever something is lost.
/// </summary>
sealed class DamageCommand : ICommand
{
    const int StartSeconds = 4;

    /// <summary>
    /// The key that is written last. It isn't checked, because damage there looks like a write that a sudden end cut
    /// short.
    /// </summary>
    const string LastKey = "LastWord";

    public string Usage =>
        "damage [SAVES]   starts the game with 20,000 damaged saves, and tells who lost something unheard";

    public int Run(string[] words)
    {
        var count = words is [var number, ..] ? ICommand.Number(number) : 20_000;
        var folder = Directory.CreateTempSubdirectory("velmora-damage-");
        try
        {
            var (file, journal, values) = PlayWhole(Path.Combine(folder.FullName, "whole.db"));
            var failed = ManyGames.CountFailures(
                "save",
                first: 1,
                count,
                seed => PlayDamaged(seed, Path.Combine(folder.FullName, $"{seed}.db"), file, journal, values)
            );
            Console.WriteLine($"{count - failed} of {count} damaged saves were played on.");
            return failed > 0 ? 1 : 0;
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>
    /// Plays a few games in one file, and copies it while the last game is open, so that some values are still in the
    /// journal.
    /// </summary>
    static (byte[] File, byte[] Journal, Dictionary<string, string> Values) PlayWhole(string path)
    {
        for (var seed = 11; seed < 14; seed++)
            using (var stored = Preferences.Open(path))
                new ChanceGame(seed, []) { Stored = stored }.Play();
        using var last = Preferences.Open(path);
        new ChanceGame(14, []) { Stored = last }.Play();
        var values = last.Keys.ToDictionary(key => key, key => last.Text(key));
        for (var word = 0; word < 3; word++)
            last.Set(LastKey, word);
        return (Read(path), Read(DatabaseFile.JournalOf(path)), values);
    }

    static byte[] Read(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }

    /// <returns>What went wrong; null if the player can play on, or was told of his loss.</returns>
    static string? PlayDamaged(int seed, string path, byte[] file, byte[] journal, Dictionary<string, string> values)
    {
        var chance = new GameRandom((ulong)seed);
        var inJournal = chance.Percent(50);
        var (damaged, what) = DamageSomewhere(inJournal ? journal : file, chance);
        File.WriteAllBytes(path, inJournal ? file : damaged);
        File.WriteAllBytes(DatabaseFile.JournalOf(path), inJournal ? damaged : journal);
        what = $"{(inJournal ? "journal" : "file")}, {what}: ";
        try
        {
            using var stored = Preferences.Open(path);
            var lost = values
                .Where(value => stored.Text(value.Key, "nothing") != value.Value)
                .Select(value => value.Key)
                .ToList();
            var isTold = stored.TakeTrouble() is not null;
            if (lost.Count > 0 && !isTold)
                return $"{what}{string.Join(", ", lost.Take(5))} lost unheard";
            return Begins(stored) ? null : $"{what}the game doesn't begin";
        }
        catch (Exception e)
        {
            return $"{what}{e.GetType().Name}: {e.Message}";
        }
        finally
        {
            foreach (var left in Directory.GetFiles(Path.GetDirectoryName(path)!, Path.GetFileName(path) + "*"))
                File.Delete(left);
        }
    }

    /// <summary>Returns a copy in which one byte, or a whole block, is wrong.</summary>
    static (byte[] Damaged, string What) DamageSomewhere(byte[] whole, GameRandom chance)
    {
        var damaged = whole.ToArray();
        var at = chance.Percent(20) ? chance.Below(128) : chance.Below(whole.Length);
        if (chance.Percent(60))
        {
            damaged[at] ^= (byte)chance.Between(1, 255);
            return (damaged, $"byte {at}");
        }
        var length = Math.Min(chance.Pick([16, 512, 4096]), whole.Length - at);
        var filler = (byte)chance.Pick([0, 255, 165]);
        damaged.AsSpan(at, length).Fill(filler);
        return (damaged, $"{length} bytes from {at}");
    }

    static bool Begins(Preferences stored)
    {
        using var game = LoadingManager.Begin(new Outside { Preferences = stored });
        LoadingManager.Instance.AcceptedPrivacyPolicy = true;
        while (game.Time.Real.Now < StartSeconds)
            game.Step();
        return LocationManager.Instance.currentLocation is not null
            || ScreenManager.Instance.IsScreenOpen<ScreenCharacterSelect>();
    }
}

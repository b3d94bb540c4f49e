/*
 * Checks that stored preferences survive restarts, kills, damage and a lack of space, and that
 * each trouble is told once. Every test has a temporary folder of its own, in which it opens,
 * closes and sometimes spoils real files. For a kill, StartWriter runs this same program again
 * with a variable that names the file. OtherProcess sees the variable before any test can start,
 * and writes rising numbers without end. It prints a number after storing it, so the test knows
 * what must be found later.
 */
using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;
using Velmora.Engine.Storage;

namespace Velmora.Engine.Tests.Storage;

public sealed class PreferencesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("velmora-").FullName;

    /// <summary>
    /// Within this class the name hides the framework's File class, which is why that one is
    /// written out as System.IO.File.
    /// </summary>
    string File => Path.Combine(folder, "preferences.db");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Every_kind_of_value_comes_back_after_a_restart()
    {
        // Half a surrogate pair can't be written as UTF-8 and read back unchanged, and a zero
        // character would end the text in many formats. Key and value must both come back exactly.
        var odd = "\0 half a pair \ud83d, a whole one 🐶, \uffff";
        using (var before = Preferences.Open(File))
        {
            before.Set(odd, odd);
            before.Set("", "");
            before.Set("int", int.MinValue);
            before.Set("float", 0.1f);
            before.Set("flag", true);
            before.Set("gone", 1);
            before.Delete("gone");
        }

        using var after = Preferences.Open(File);
        Assert.Equal(odd, after.Text(odd));
        Assert.True(after.Has(""));
        Assert.Equal(int.MinValue, after.Int("int"));
        Assert.Equal(0.1f, after.Float("float"));
        Assert.True(after.Flag("flag"));
        Assert.Equal(7, after.Int("gone", otherwise: 7));
    }

    [Fact]
    public void A_kill_loses_nothing_and_halves_nothing()
    {
        for (var run = 0; run < 5; run++)
        {
            using var writer = StartWriter();
            // The file is kept from run to run, and the writer counts on from the stored price.
            // The runs read 50, 87, 124, 161 and 198 lines before the kill.
            var told = "0";
            // The program is killed after a different number of writes in each run.
            for (var line = 0; line < 50 + 37 * run; line++)
                told = writer.StandardOutput.ReadLine()!;
            writer.Kill();
            // Lines printed before the kill may still wait in the pipe. They count as told, so
            // they must be read before the comparison.
            while (writer.StandardOutput.ReadLine() is { Length: > 0 } line)
                told = line;
            writer.WaitForExit();

            using var after = Preferences.Open(File);
            Assert.Null(after.TakeTrouble());
            // The writer may have stored a number and been killed before it could print it, so the
            // price may be higher than the last one told, but not lower.
            Assert.InRange(after.Int("price"), int.Parse(told, CultureInfo.InvariantCulture), int.MaxValue);
            // Both are set within one Together, so a kill between the two must not leave them
            // different.
            Assert.Equal(after.Int("price"), after.Int("purchase"));
        }
    }

    [Fact]
    public void A_second_copy_is_told_at_once_and_the_first_plays_on()
    {
        using var first = Preferences.Open(File);
        first.Set("stage", 1);

        var watch = Stopwatch.StartNew();
        Assert.Throws<StorageInUseException>(() => Preferences.Open(File));
        // The second copy must fail promptly instead of waiting for the first to let go.
        Assert.InRange(watch.Elapsed.TotalSeconds, 0, 2);

        first.Set("stage", 2);
        Assert.Null(first.TakeTrouble());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4096)]
    public void A_damaged_file_is_set_aside_and_a_new_one_begun(int damagedFrom)
    {
        using (var before = Preferences.Open(File))
            for (var i = 0; i < 500; i++)
                before.Set($"key {i}", i);
        var damaged = System.IO.File.ReadAllBytes(File);
        damaged.AsSpan(damagedFrom, 3000).Fill(0xA5);
        System.IO.File.WriteAllBytes(File, damaged);

        using (var after = Preferences.Open(File))
        {
            // Trouble is handed over once: taking it clears it, so the second call gives null.
            Assert.Equal(StorageTrouble.Damaged, after.TakeTrouble());
            Assert.Null(after.TakeTrouble());
            Assert.False(after.Has("key 1"));
            after.Set("new", 1);
        }

        // The damaged file is kept byte for byte, so that something might still be rescued from
        // it.
        Assert.Equal(damaged, System.IO.File.ReadAllBytes(File + ".damaged-1"));
        using (var later = Preferences.Open(File))
        {
            Assert.Null(later.TakeTrouble());
            Assert.Equal(1, later.Int("new"));
        }

        // Each damaged file is kept under a name of its own, so that no earlier one is overwritten.
        for (var time = 2; time <= 4; time++)
        {
            System.IO.File.WriteAllBytes(File, damaged);
            Preferences.Open(File).Dispose();
            Assert.True(System.IO.File.Exists($"{File}.damaged-{time}"));
        }
    }

    /// <summary>
    /// A single changed byte must be noticed in a key, which could no longer be found, as well as in a value.
    /// </summary>
    [Theory]
    [InlineData("key 250", "kez 250")]
    [InlineData("coins 400", "coins 900")]
    public void A_changed_byte_is_found_once_and_all_the_rest_kept(string was, string became)
    {
        using (var before = Preferences.Open(File))
            for (var i = 0; i < 500; i++)
                before.Set($"key {i}", $"coins {i}");
        var bytes = System.IO.File.ReadAllBytes(File);
        // Text is stored as UTF-16, so the search uses the same encoding. Each pair of texts
        // differs in one letter, and only one byte of that letter changes.
        var place = bytes.AsSpan().IndexOf(Encoding.Unicode.GetBytes(was));
        Encoding.Unicode.GetBytes(became).CopyTo(bytes, place);
        System.IO.File.WriteAllBytes(File, bytes);

        using (var after = Preferences.Open(File))
        {
            // Unlike a wholly damaged file, this one stays in use: the neighbouring key is
            // readable at once, and after the repair the next start has nothing more to tell.
            Assert.Equal(StorageTrouble.CutOff, after.TakeTrouble());
            Assert.Equal("coins 251", after.Text("key 251"));
            after.Set("key 251", "more");
        }
        using var later = Preferences.Open(File);
        Assert.Null(later.TakeTrouble());
        Assert.Equal("more", later.Text("key 251"));
    }

    /// <summary>
    /// The damage lies in the journal's header, within a page, and across the header that marks a page as part of the
    /// journal.
    /// </summary>
    [Theory]
    [InlineData(9, 1)]
    [InlineData(60_000, 1)]
    [InlineData(60_000, 4096)]
    public void A_damaged_journal_keeps_what_came_before_and_the_player_hears_of_the_rest(int place, int length)
    {
        // The place may be as far in as byte 64,095, which the forty or more writes must have
        // filled.
        var told = DamageJournalOfKilledWriter(_ => place, length);
        using (var after = Preferences.Open(File))
        {
            Assert.Equal(StorageTrouble.CutOff, after.TakeTrouble());
            // What follows the damage is dropped, so at least the last number told is missing. If
            // the damage lies at the very beginning, nothing may be left, which gives 0.
            Assert.InRange(after.Int("price"), 0, told - 1);
        }
        using var later = Preferences.Open(File);
        Assert.Null(later.TakeTrouble());
    }

    [Fact]
    public void The_last_write_cut_short_by_a_kill_is_no_news()
    {
        var told = DamageJournalOfKilledWriter(journal => journal.Length - 1);
        using var after = Preferences.Open(File);
        Assert.Null(after.TakeTrouble());
        // If the last number told was also the last one stored, the damage takes it away, which
        // leaves told - 1. If the writer had gone on without printing, one or two later numbers
        // may be in the journal, so the result can reach told + 1.
        Assert.InRange(after.Int("price"), told - 1, told + 1);
    }

    /// <returns>The last value that the writer said was stored.</returns>
    int DamageJournalOfKilledWriter(Func<byte[], int> place, int length = 1)
    {
        var told = "0";
        using (var writer = StartWriter())
        {
            for (var line = 0; line < 40; line++)
                told = writer.StandardOutput.ReadLine()!;
            writer.Kill();
            while (writer.StandardOutput.ReadLine() is { Length: > 0 } line)
                told = line;
            writer.WaitForExit();
        }
        var journal = System.IO.File.ReadAllBytes(File + "-wal");
        foreach (ref var one in journal.AsSpan(place(journal), length))
            one ^= 1;
        System.IO.File.WriteAllBytes(File + "-wal", journal);
        return int.Parse(told, CultureInfo.InvariantCulture);
    }

    [Fact]
    public void What_can_only_be_read_is_read_and_played_on()
    {
        using (var before = Preferences.Open(File))
            before.Set("stage", 7);
        // A folder with the journal's name prevents writing, even for an administrator.
        Directory.CreateDirectory(File + "-wal");

        using var preferences = Preferences.Open(File);
        preferences.Set("coins", 5);
        // The new value can't reach the file, but it is held in memory and can be read like the
        // stored one.
        Assert.Equal((7, 5), (preferences.Int("stage"), preferences.Int("coins")));
        Assert.Equal(StorageTrouble.ReadOnly, preferences.TakeTrouble());
        Assert.Null(preferences.TakeTrouble());
    }

    [Fact]
    public void Where_not_even_a_copy_can_be_written_play_begins_all_the_same()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere another variable names the folder for copies.");
        Preferences.Open(File).Dispose();
        Directory.CreateDirectory(File + "-wal");
        // The missing folder is given to another process through its environment, so this one
        // keeps its own folder for copies.
        using var writer = StartWriter($"export TMPDIR='{folder}/missing'; ");
        var told = writer.StandardOutput.ReadLine();
        writer.Kill();
        writer.WaitForExit();
        // Had the writer failed to start, its output would have ended and the line would be null.
        Assert.NotNull(told);
    }

    [Fact]
    public void On_a_full_disk_play_goes_on_and_the_player_hears_of_it_once()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux can limit how much a program writes.");
        // The limit is 64 blocks of 1024 bytes for each file. Ignoring the signal turns a write
        // beyond it into an error that the program can handle, where it would otherwise be ended.
        using var writer = StartWriter("trap '' XFSZ; ulimit -f 64; ");
        var lines = new List<string>();
        for (var line = 0; line < 200; line++)
            lines.Add(writer.StandardOutput.ReadLine()!);
        writer.Kill();
        writer.WaitForExit();

        var told = lines.IndexOf(nameof(StorageTrouble.Full));
        // At least one number must come before the trouble, and at least one line after it, which
        // shows that play went on.
        Assert.InRange(told, 1, 198);
        Assert.Equal(told, lines.LastIndexOf(nameof(StorageTrouble.Full)));
        using var after = Preferences.Open(File);
        // The line at index 0 says 1, so if the trouble stands at index 12, the lines before it
        // say 1 to 12, and 12 is the last number stored.
        Assert.Equal(told, after.Int("price"));
    }

    [Fact]
    public void Where_nothing_can_be_stored_the_game_starts_all_the_same()
    {
        System.IO.File.WriteAllText(File, "a file, no folder");
        // The path leads through an ordinary file, so no folder can be made there. The values live
        // in memory alone.
        using var preferences = Preferences.Open(Path.Combine(File, "preferences.db"));
        preferences.Set("stage", 1);
        Assert.Equal(1, preferences.Int("stage"));
        Assert.Equal(StorageTrouble.Full, preferences.TakeTrouble());
    }

    /// <summary>Starts this test program again as a game that writes without a pause until it is killed.</summary>
    Process StartWriter(string limits = "")
    {
        var program = Path.Combine(AppContext.BaseDirectory, "Velmora.Engine.Tests");
        var start =
            limits == ""
                ? new ProcessStartInfo(program)
                : new ProcessStartInfo("bash", ["-c", $"{limits} exec '{program}'"]);
        start.RedirectStandardOutput = true;
        start.Environment[OtherProcess.Wish] = File;
        // With this protection, .NET needs a large file to start, which the limits don't allow.
        start.Environment["DOTNET_EnableWriteXorExecute"] = "0";
        return Process.Start(start)!;
    }
}

static class OtherProcess
{
    public const string Wish = "VELMORA_TEST_WRITER";

    /// <summary>
    /// A module initializer runs before any other code of this program. With the variable set it
    /// stays in its loop, so the tests don't start a second time; otherwise it returns at once.
    /// </summary>
    [ModuleInitializer]
    internal static void Run()
    {
        if (Environment.GetEnvironmentVariable(Wish) is not { } file)
            return;
        using var preferences = Preferences.Open(file);
        for (var count = preferences.Int("price") + 1; ; count++)
        {
            // Both numbers are stored as one when this block ends. The line below must stay after
            // it, because the tests take a printed number as stored.
            using (preferences.Together())
            {
                preferences.Set("price", count);
                preferences.Set("purchase", count);
            }
            // Each round prints exactly one line, with the trouble in place of the number. The
            // full-disk test counts on this.
            Console.Out.WriteLine(
                preferences.TakeTrouble()?.ToString() ?? count.ToString(CultureInfo.InvariantCulture)
            );
        }
    }
}

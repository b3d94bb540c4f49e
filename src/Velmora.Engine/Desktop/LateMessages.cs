using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using Velmora.Engine.Time;

namespace Velmora.Engine.Desktop;

/// <param name="At">When to show the message, by the device's clock.</param>
public sealed record LateMessage(DateTime At, string Title, string Text);

/// <summary>
/// Messages for a player who has closed the game. No desktop keeps messages until they are due, so a second copy of the
/// program starts without a window and without the save, and waits. A file beside the save lists the messages; when the
/// player returns, the game deletes it, which also ends the waiting copy.
/// </summary>
public static partial class LateMessages
{
    /// <summary>The first argument of a program that is to wait; the file's path follows.</summary>
    public const string Word = "--late-messages";

    /// <summary>The longest single wait. A longer one would stand still while the computer sleeps.</summary>
    static readonly TimeSpan longestWait = TimeSpan.FromSeconds(30);

    // The file's lines: first the waiting copy's id, the program's name and how far its clock is ahead; then the
    // messages; then the numbers of the messages that the desktop has already shown.
    const char Tab = '\t';

    /// <summary>Called when the game closes: writes the file and starts the copy that waits.</summary>
    /// <param name="shown">The numbers of messages that are still on the desktop.</param>
    /// <param name="ahead">How far the game's clock is ahead of the device's.</param>
    public static void Leave(
        string file,
        string program,
        IEnumerable<LateMessage> messages,
        IEnumerable<uint> shown,
        TimeSpan ahead
    )
    {
        string[] lines = [.. messages.OrderBy(message => message.At).Select(Line)];
        string[] numbers = [.. shown.Select(number => number.ToString(CultureInfo.InvariantCulture))];
        if (lines.Length + numbers.Length == 0)
            return;
        File.WriteAllLines(file, [$"{Guid.NewGuid()}{Tab}{program}{Tab}{ahead.Ticks}", .. lines, .. numbers]);
        if (lines.Length == 0)
            return;

        // A published program starts directly; otherwise dotnet runs its library.
        var own = Environment.ProcessPath!;
        var start = new ProcessStartInfo(own)
        {
            CreateNoWindow = true,
            // The waiting copy must not keep the terminal or a pipe open.
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        if (Path.GetFileNameWithoutExtension(own) == "dotnet")
            start.ArgumentList.Add(Path.Combine(AppContext.BaseDirectory, $"{program}.dll"));
        start.ArgumentList.Add(Word);
        start.ArgumentList.Add(file);
        using var waiting = Process.Start(start);

        static string Line(LateMessage message) =>
            string.Join(Tab, message.At.Ticks.ToString(CultureInfo.InvariantCulture), message.Title, message.Text);
    }

    /// <summary>Called when the player returns: ends the waiting copy and removes the messages it has shown.</summary>
    public static async Task Collect(string file)
    {
        if (!File.Exists(file))
            return;
        var shown = File.ReadLines(file).Skip(1).Where(line => !line.Contains(Tab)).ToList();
        File.Delete(file);
        foreach (var number in shown)
            if (uint.TryParse(number, CultureInfo.InvariantCulture, out var known))
                await DesktopMessages.TakeAway(known).ConfigureAwait(false);
    }

    /// <summary>
    /// Runs the waiting copy: shows each message when it is due, as long as the file is its own and has messages left.
    /// </summary>
    /// <returns>The program's exit code.</returns>
    public static int Wait(string file)
    {
        // Without a session of its own, Ctrl-C in the terminal that started the game would end the waiting copy.
        if (!OperatingSystem.IsWindows())
            _ = SetSid();
        string? head = null;
        while (Read(file, head) is { } lines)
        {
            head = lines[0];
            var next = lines.FindIndex(1, line => line.Contains(Tab));
            if (next < 0)
                return 0;
            var message = MessageIn(lines[next]);
            var left = message.At - ClockIn(head).Now;
            if (left > TimeSpan.Zero)
            {
                Rest(left < longestWait ? left : longestWait);
                continue;
            }
            try
            {
                var program = head.Split(Tab)[1];
                lines[next] = $"{DesktopMessages.Show(program, message.Title, message.Text).GetAwaiter().GetResult()}";
            }
            catch (InvalidOperationException)
            {
                // The desktop can't show messages. Nobody reads this copy's output, so it just drops the message.
                lines.RemoveAt(next);
            }
            if (Read(file, head) is not null)
                File.WriteAllLines(file, lines);
        }
        return 0;
    }

    /// <summary>Returns the file's lines; null if it has gone, is empty, or belongs to another copy.</summary>
    /// <param name="head">The first line as this copy knows it; null if it hasn't read the file yet.</param>
    static List<string>? Read(string file, string? head)
    {
        try
        {
            List<string> lines = [.. File.ReadLines(file)];
            return lines.Count > 1 && (head is null || lines[0] == head) ? lines : null;
        }
        catch (IOException)
        {
            return null;
        }
    }

    static LateMessage MessageIn(string line)
    {
        var parts = line.Split(Tab, 3);
        return new LateMessage(new DateTime(Ticks(parts[0])), parts[1], parts[2]);
    }

    static DeviceClock ClockIn(string head) => new() { Ahead = new TimeSpan(Ticks(head.Split(Tab)[2])) };

    static long Ticks(string word) => long.Parse(word, CultureInfo.InvariantCulture);

#pragma warning disable RS0030 // The waiting copy has nothing else to do.
    static void Rest(TimeSpan time) => Thread.Sleep(time);
#pragma warning restore RS0030

    [LibraryImport("libc", EntryPoint = "setsid")]
    private static partial int SetSid();
}

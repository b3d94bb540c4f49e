using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using Velmora.Engine.Time;

namespace Velmora.Engine.Desktop;

/// <param name="At">By the device's clock.</param>
public sealed record LateMessage(DateTime At, string Title, string Text);

/// <summary>
/// Messages for a player who has closed the game. No desktop keeps them until they are due, so the program starts once
/// more, without a window and without the save, and waits. A file beside the save says what for; whoever plays again takes
/// it away, and with it the waiting one's task.
/// </summary>
public static partial class LateMessages
{
    /// <summary>The program's first word when it is to wait; the file follows.</summary>
    public const string Word = "--late-messages";

    /// <summary>A single long wait would stand still while the computer sleeps.</summary>
    static readonly TimeSpan longestWait = TimeSpan.FromSeconds(30);

    // The file's lines: who waits, for which program, how far its clock is ahead; then the messages; then the numbers of
    // those that the desktop has shown.
    const char Tab = '\t';

    /// <summary>The game closes: from now on somebody else waits.</summary>
    /// <param name="shown">Numbers of those that still lie on the desktop.</param>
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

        // A published program is itself; else it is dotnet's first word.
        var own = Environment.ProcessPath!;
        var start = new ProcessStartInfo(own)
        {
            CreateNoWindow = true,
            // It must hold neither the terminal nor a pipe open.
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

    /// <summary>The player is back: nobody waits any longer, and what was shown goes.</summary>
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

    /// <summary>Waits as long as the file is its own and has messages left.</summary>
    /// <returns>The exit code.</returns>
    public static int Wait(string file)
    {
        // Or Ctrl-C in the terminal that the game was started from would end it.
        if (!OperatingSystem.IsWindows())
            _ = SetSid();
        var first = "";
        while (Read() is { } lines)
        {
            first = lines[0];
            var (program, ahead) = (first.Split(Tab)[1], first.Split(Tab)[2]);
            var clock = new DeviceClock { Ahead = new TimeSpan(long.Parse(ahead, CultureInfo.InvariantCulture)) };
            var next = lines.FindIndex(1, line => line.Contains(Tab));
            if (next < 0)
                return 0;
            var message = lines[next].Split(Tab, 3);
            var left = new DateTime(long.Parse(message[0], CultureInfo.InvariantCulture)) - clock.Now;
            if (left > TimeSpan.Zero)
            {
                Rest(left < longestWait ? left : longestWait);
                continue;
            }
            try
            {
                lines[next] = $"{DesktopMessages.Show(program, message[1], message[2]).GetAwaiter().GetResult()}";
            }
            catch (InvalidOperationException)
            {
                // Nobody reads what this program could say about it.
                lines.RemoveAt(next);
            }
            if (Read() is not null)
                File.WriteAllLines(file, lines);
        }
        return 0;

        List<string>? Read()
        {
            try
            {
                List<string> lines = [.. File.ReadLines(file)];
                return lines.Count > 1 && (first == "" || lines[0] == first) ? lines : null;
            }
            catch (IOException)
            {
                return null;
            }
        }
    }

#pragma warning disable RS0030 // This program has nothing else to do.
    static void Rest(TimeSpan time) => Thread.Sleep(time);
#pragma warning restore RS0030

    [LibraryImport("libc", EntryPoint = "setsid")]
    private static partial int SetSid();
}

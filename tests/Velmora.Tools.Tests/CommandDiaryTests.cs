using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;
using Velmora.Tests;

namespace Velmora.Tools.Tests;

/// <summary>
/// Calls the makers' commands as a maker does, in a project of his own with a little content, some of it faulty. What a
/// command says and which files it writes must stay as it is stored in the folder Diaries.
/// </summary>
public sealed partial class CommandDiaryTests : IDisposable
{
    const int Columns = 24;
    const int Rows = 12;
    const int WaveHeader = 44;

    readonly string project = Directory.CreateTempSubdirectory("velmora-commands-").FullName;

    public void Dispose() => Directory.Delete(project, recursive: true);

    [Theory]
    [InlineData(
        "nothing",
        "nonsense",
        "stroll raze",
        "samples",
        "runs --seed 0",
        "render nobody a.wav",
        "prefix",
        "maps forest-40"
    )]
    [InlineData("sounds", "levels", "measure", "balance song_loop", "render song_loop song.wav", "render hop hop.wav")]
    [InlineData("sound-pictures", "picture song_loop song.png", "picture h effects.png")]
    [InlineData("writing", "samples code", "rewards .", "rewards table", "rewards wrong", "prefix forest-wood")]
    [InlineData("rooms", "runs --seed 4")]
    [InlineData("maps", "maps --pictures drawn forest-01 forest-12 forest-13 forest-14")]
    [InlineData("photograph", "pictures ScreenShop --size 640x480")]
    [InlineData("line", "line --seed 33")]
    [InlineData("packages", "packages publsh", "packages", "packages publish", "packages")]
    public void A_command_does_what_its_diary_says(string name, params string[] calls)
    {
        foreach (var (file, text) in CommandContent.Of(name))
            Write(file, text);
        var lines = new List<string>();
        foreach (var call in calls)
        {
            var before = Files();
            var (code, said) = Call(call);
            lines.Add($"> {call}");
            lines.AddRange(said.Select(static line => $"  {line}"));
            if (code != 0)
                lines.Add($"  ends with {code}");
            foreach (var (file, changed) in Files())
                if (before.GetValueOrDefault(file) != changed)
                    lines.AddRange(Read(file).Prepend($"  writes {file}"));
            lines.AddRange(before.Keys.Except(Files().Keys).Select(static file => $"  takes {file} away"));
        }
        StoredDiary.ShouldBe(name, string.Concat(lines.Select(static line => $"{line.TrimEnd()}\n")));
    }

    void Write(string file, string text)
    {
        var path = Path.Combine(project, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    Dictionary<string, string> Files() =>
        Directory
            .GetFiles(project, "*", SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal)
            .ToDictionary(
                file => Path.GetRelativePath(project, file),
                static file => Convert.ToHexString(File.ReadAllBytes(file))
            );

    (int Code, List<string> Said) Call(string words)
    {
        var start = new ProcessStartInfo("dotnet")
        {
            WorkingDirectory = project,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        start.ArgumentList.Add(Path.Combine(AppContext.BaseDirectory, "Velmora.Tools.dll"));
        foreach (var word in words.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            start.ArgumentList.Add(word);
        using var process = Process.Start(start)!;
        var complaints = process.StandardError.ReadToEndAsync();
        var said = process.StandardOutput.ReadToEnd() + complaints.Result;
        process.WaitForExit();
        // What the game itself writes into its log stands further in.
        return (
            process.ExitCode,
            [
                .. said.TrimEnd()
                    .Split('\n')
                    .Where(static line => !line.StartsWith("        "))
                    .Select(line => Seconds().Replace(line.Replace(project, "HERE"), ", in … s")),
            ]
        );
    }

    /// <summary>
    /// Tells what is in a file: its lines, what a picture shows, or how loud a sound is from its beginning to its end.
    /// </summary>
    IEnumerable<string> Read(string file)
    {
        var path = Path.Combine(project, file);
        return (
            Path.GetExtension(file) switch
            {
                ".png" => Sketch(path),
                ".wav" => [Loudness(File.ReadAllBytes(path).AsSpan(WaveHeader))],
                _ => File.ReadAllLines(path).Select(line => line.Replace(project, "HERE")),
            }
        ).Select(static line => $"    {line}");
    }

    /// <summary>A picture as letters: the later in the alphabet, the brighter.</summary>
    static IEnumerable<string> Sketch(string path)
    {
        using var picture = SKBitmap.Decode(path);
        yield return $"{picture.Width} x {picture.Height}";
        for (var row = 0; row < Rows; row++)
            yield return string.Concat(Enumerable.Range(0, Columns).Select(column => Brightness(picture, column, row)));
    }

    static char Brightness(SKBitmap picture, int column, int row)
    {
        var (sum, count) = (0, 0);
        for (var x = column * picture.Width / Columns; x < (column + 1) * picture.Width / Columns; x++)
        for (var y = row * picture.Height / Rows; y < (row + 1) * picture.Height / Rows; y++, count++)
            sum += picture.GetPixel(x, y) is var color ? (color.Red + color.Green + color.Blue) * color.Alpha / 255 : 0;
        return (char)('a' + sum / Math.Max(1, count) * 26 / 766);
    }

    static string Loudness(ReadOnlySpan<byte> sound)
    {
        const int piece = 4_000;
        var told = new List<string>();
        for (; sound.Length >= piece; sound = sound[piece..])
        {
            var sum = 0.0;
            for (var i = 0; i < piece; i += 2)
                sum += Math.Pow(BitConverter.ToInt16(sound[i..]), 2);
            told.Add(Math.Sqrt(sum / piece * 2).ToString("0", CultureInfo.InvariantCulture));
        }
        return string.Join(' ', told);
    }

    [GeneratedRegex(@", in [\d.]+ s")]
    private static partial Regex Seconds();
}

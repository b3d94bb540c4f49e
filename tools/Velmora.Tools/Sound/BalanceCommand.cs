using System.Text.RegularExpressions;
using Velmora.Engine.Sound.Scores;

namespace Velmora.Tools.Sound;

/// <summary>
/// Sets each part to its role's loudness and writes the result into the score, because nobody guesses levels well.
/// </summary>
sealed class BalanceCommand : ICommand
{
    /// <summary>The softest that an intro may be, in LUFS.</summary>
    const double SoftestIntroLufs = -20.8;

    /// <summary>A part below this loudness, in LUFS, isn't heard, so its level can't be compared with others.</summary>
    public const double SilenceLufs = -60;

    const int MostTries = 4;

    /// <summary>The difference in decibels that nobody hears.</summary>
    const double Tolerance = 0.05;

    public string Usage => "balance [NAME]              sets the loudness of all parts in scores and writes it there";

    public int Run(string[] words)
    {
        // Intros come last: they take over their loop's levels, or the join would jump.
        var studio = new Studio();
        var clips = studio.Chosen(words.FirstOrDefault("music")).Where(studio.Book.Clips.Contains);
        foreach (var clip in clips.OrderBy(clip => studio.LoopOf(clip) is not null).ToList())
            Balance(new Studio(), clip);
        return 0;
    }

    static void Balance(Studio studio, string clip)
    {
        var score = studio.Book.Clip(clip)!;
        var file = Path.Combine(studio.Folder, "scores", clip + ".txt");
        var text = File.ReadAllText(file);
        var loop = studio.LoopOf(clip);
        var lead = LoudnessOfPart("lead", loop ?? score);
        var levels = new Dictionary<string, double>();
        foreach (var part in score.Parts)
        {
            var same = loop?.Parts.FirstOrDefault(other =>
                other.Name == part.Name && other.Instrument == part.Instrument && !part.Instrument.IsDrums
            );
            levels[part.Name] =
                same?.Decibels ?? part.Decibels + lead + Roles.BelowLead(part.Name) - LoudnessOfPart(part.Name, score);
        }
        text = WithLevels(text, levels);
        File.WriteAllText(file, text);

        // The limiter holds the peaks, so loudness has to be tried out.
        for (var tries = 0; tries < MostTries; tries++)
        {
            var heard = Tape.Record([new Studio().Book.Clip(clip)!.Round(0)], ringSeconds: 1).Loudness;
            var lift = loop is null ? LevelsCommand.MusicLufs - heard : Math.Max(0, SoftestIntroLufs - heard);
            if (Math.Abs(lift) < Tolerance)
                break;
            foreach (var part in levels.Keys)
                levels[part] += lift;
            text = WithLevels(text, levels);
            File.WriteAllText(file, text);
        }
        Console.WriteLine($"{clip, -46} {string.Join(' ', levels.Select(level => $"{level.Key} {level.Value:0.0}"))}");
    }

    static string WithLevels(string text, Dictionary<string, double> levels)
    {
        foreach (var (part, decibels) in levels)
            text = Regex.Replace(
                text,
                $@"(?m)^(part +{part} +\w+ +)\S+",
                match => $"{match.Groups[1].Value}{decibels:0.0}"
            );
        return text;
    }

    /// <summary>How loud a part is by itself. Some parts wait for a later round.</summary>
    static double LoudnessOfPart(string part, Score score) =>
        Enumerable
            .Range(0, score.Rounds)
            .Select(round => Tape.Record([score.Round(round)], ringSeconds: 1, solo: part).Loudness)
            .First(heard => heard > SilenceLufs);
}

using Velmora.Engine.Sound.Scores;
using Velmora.Engine.Sound.Synth;

namespace Velmora.Tools.Sound;

/// <summary>Checks that no sound is too loud, too soft or overdriven, without anybody listening to it.</summary>
sealed class LevelsCommand : ICommand
{
    /// <summary>The loudness of all music, in LUFS.</summary>
    public const double MusicLufs = -20;

    /// <summary>How far music may be from that loudness.</summary>
    const double MusicTolerance = 1;

    /// <summary>The highest peak of an effect, in decibels.</summary>
    const double HighestPeak = -3;

    /// <summary>The loudness that each class of effects may have: that of the loudest 0.2 s, in LUFS.</summary>
    // csharpier-ignore
    static readonly (string Class, double Softest, double Loudest)[] classes =
    [
        ("taps, panels", -25, -23), ("pick-ups, doors", -22, -20), ("fights, stones, chests", -20, -17),
        ("level up, bosses", -17, -15),
    ];

    /// <summary>The class of sounds that go on and on.</summary>
    static readonly (string Class, double Softest, double Loudest) loops = ("loop", -33, -28);

    /// <summary>The class of sounds that are heard all the time.</summary>
    static readonly (string Class, double Softest, double Loudest) small = ("steps, letters", -30, -26);

    public string Usage =>
        "levels [NAME]               measures all sounds or some; fails when one is out of its class";

    public int Run(string[] words)
    {
        var studio = new Studio();
        var names = studio.Chosen(words.FirstOrDefault("all"));
        var music = names.Select(studio.Book.Clip).OfType<Score>().ToList();
        var effects = names.Select(studio.Book.Effect).OfType<Recipe>().ToList();
        var lines = music
            .AsParallel()
            .AsOrdered()
            .Select(Measure)
            .Concat(effects.AsParallel().AsOrdered().Select(Measure))
            .ToList();

        Console.WriteLine($"{"sound", -48}{"class", -24}{"LUFS", 6}{"peak", 7}");
        foreach (var line in lines)
            Console.WriteLine(line.Text + (line.Fault is null ? "" : $"   {line.Fault}"));
        var faults = lines.Count(line => line.Fault is not null);
        Console.WriteLine(
            $"{lines.Count} sounds: {music.Count} of music, {effects.Count} effects; {faults} out of place"
        );
        return faults == 0 ? 0 : 1;
    }

    static (string Text, string? Fault) Measure(Score score)
    {
        var tape = Tape.Record([score.Round(0)], ringSeconds: 1);
        return Compare(
            score.Name,
            "music",
            tape.Loudness,
            tape.Peak,
            MusicLufs - MusicTolerance,
            MusicLufs + MusicTolerance
        );
    }

    static (string Text, string? Fault) Measure(Recipe recipe)
    {
        var samples = recipe.Render();
        var heard = Loudness.Loudest(samples, recipe.Repeats);
        var peak = 20 * Math.Log10(samples.Max(Math.Abs));
        // Sounds that are heard all the time have to be soft. The others are as loud as their recipe says, if a class
        // allows it.
        var isStep = recipe.Name.EndsWith("_step") || recipe.Name.EndsWith("_step_jump");
        var isSmall = isStep && !recipe.Name.Contains("Boss_") || recipe.Name.StartsWith("ui_dialogue_inc");
        var (name, softest, loudest) =
            recipe.Repeats ? loops
            : isSmall ? small
            : classes.Prepend(small).FirstOrDefault(level => recipe.TargetLoudness <= level.Loudest, classes[^1]);
        return Compare(recipe.Name, name, heard, peak, softest, loudest);
    }

    static (string Text, string? Fault) Compare(
        string name,
        string kind,
        double heard,
        double peak,
        double least,
        double most
    )
    {
        const double rounding = 0.05;
        var fault =
            heard < least - rounding ? $"softer than {least}"
            : heard > most + rounding ? $"louder than {most}"
            : peak > HighestPeak ? $"peak above {HighestPeak}"
            : null;
        return ($"{name, -48}{kind, -24}{heard, 6:0.0}{peak, 7:0.0}", fault);
    }
}

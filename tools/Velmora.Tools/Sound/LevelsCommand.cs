using Velmora.Engine.Sound.Scores;
using Velmora.Engine.Sound.Synth;

namespace Velmora.Tools.Sound;

/// <summary>Checks that no sound is too loud, too soft or overdriven, without anybody listening to it.</summary>
sealed class LevelsCommand : ICommand
{
    /// <summary>The loudness of all music, in LUFS.</summary>
    public const double MusicLufs = -20;

    /// <summary>How far a piece of music may be from <see cref="MusicLufs"/>, in LU.</summary>
    const double MusicTolerance = 1;

    static readonly LoudnessRange music = new("music", MusicLufs - MusicTolerance, MusicLufs + MusicTolerance);

    /// <summary>The class of effects that go on and on.</summary>
    static readonly LoudnessRange loops = new("loop", -33, -28);

    /// <summary>The class of effects that are heard all the time.</summary>
    static readonly LoudnessRange small = new("steps, letters", -30, -26);

    /// <summary>All other classes of effects, from the softest to the loudest.</summary>
    static readonly LoudnessRange[] others =
    [
        new("taps, panels", -25, -23),
        new("pick-ups, doors", -22, -20),
        new("fights, stones, chests", -20, -17),
        new("level up, bosses", -17, -15),
    ];

    static readonly Table<Level> table = new(
        ("sound", -48, static sound => sound.Name),
        ("class", -24, static sound => sound.Class.Name),
        ("LUFS", 6, static sound => $"{sound.Heard:0.0}"),
        ("peak", 7, static sound => $"{sound.Peak:0.0}")
    );

    public string Usage =>
        "levels [NAME]               measures all sounds or some; fails when one is out of its class";

    public int Run(string[] words)
    {
        var studio = new Studio();
        var names = studio.Chosen(words.FirstOrDefault("all"));
        var clips = names.Select(studio.Book.Clip).OfType<Score>().ToList();
        var effects = names.Select(studio.Book.Effect).OfType<Recipe>().ToList();
        List<Level> levels =
        [
            .. clips.AsParallel().AsOrdered().Select(Measure),
            .. effects.AsParallel().AsOrdered().Select(Measure),
        ];
        Console.WriteLine(table.Head);
        foreach (var level in levels)
            Console.WriteLine(table.Row(level) + (level.Fault is null ? "" : $"   {level.Fault}"));
        var faults = levels.Count(level => level.Fault is not null);
        Console.WriteLine(
            $"{levels.Count} sounds: {clips.Count} of music, {effects.Count} effects; {faults} out of place"
        );
        return faults == 0 ? 0 : 1;
    }

    static Level Measure(Score score)
    {
        var tape = Tape.Record([score.Round(0)], ringSeconds: 1);
        return new(score.Name, music, tape.Loudness, tape.Peak);
    }

    static Level Measure(Recipe recipe)
    {
        var samples = recipe.Render();
        return new(
            recipe.Name,
            ClassOf(recipe),
            Loudness.Loudest(samples, recipe.Repeats),
            Peak: 20 * Math.Log10(samples.Max(Math.Abs))
        );
    }

    /// <summary>
    /// Sounds that are heard all the time have to be soft. The others are as loud as their recipe says, if a class
    /// allows it.
    /// </summary>
    static LoudnessRange ClassOf(Recipe recipe)
    {
        var isStep = recipe.Name.EndsWith("_step") || recipe.Name.EndsWith("_step_jump");
        var isSmall = isStep && !recipe.Name.Contains("Boss_") || recipe.Name.StartsWith("ui_dialogue_inc");
        return recipe.Repeats ? loops
            : isSmall ? small
            : others.Prepend(small).FirstOrDefault(level => recipe.TargetLoudness <= level.Loudest, others[^1]);
    }

    /// <summary>
    /// The loudness that a class of sounds may have, in LUFS; for effects, that of the loudest 0.2 s.
    /// </summary>
    /// <param name="Name">The name of the class, such as "pick-ups, doors".</param>
    sealed record LoudnessRange(string Name, double Softest, double Loudest);

    /// <summary>How loud a sound is.</summary>
    /// <param name="Heard">The loudness in LUFS.</param>
    /// <param name="Peak">The highest peak in decibels below full scale.</param>
    sealed record Level(string Name, LoudnessRange Class, double Heard, double Peak)
    {
        const double HighestPeak = -3;

        /// <summary>The table shows a tenth, so what is rounded there doesn't count as a fault.</summary>
        const double Rounding = 0.05;

        /// <summary>What is wrong with the sound; null if it is as loud as its class may be.</summary>
        public string? Fault =>
            Heard < Class.Softest - Rounding ? $"softer than {Class.Softest}"
            : Heard > Class.Loudest + Rounding ? $"louder than {Class.Loudest}"
            : Peak > HighestPeak ? $"peak above {HighestPeak}"
            : null;
    }
}

using Velmora.Engine.Sound.Scores;

namespace Velmora.Tools.Sound;

/// <summary>Prints what can be measured of music and effects, for whoever composes them.</summary>
sealed class MeasureCommand : ICommand
{
    const int NameWidth = 46;

    /// <summary>The loudness with which the parts of a clip without a tune are compared, in LUFS.</summary>
    const double UsualLeadLufs = -20;

    static readonly Table<(string Name, MusicCheck Check)> musicTable = new(
        ("clip", -NameWidth, static round => round.Name),
        ("s", 4, static round => $"{round.Check.Seconds:0}"),
        ("LUFS", 7, static round => $"{round.Check.Loudness:0.0}"),
        ("peak", 7, static round => $"{round.Check.Peak:0.0}"),
        ("clear", 6, static round => $"{round.Check.Clear:0}"),
        ("chord%", 7, static round => $"{round.Check.ChordShare:0}"),
        ("sings%", 7, static round => $"{round.Check.Singing:0}"),
        ("range", 6, static round => $"{round.Check.Range}"),
        ("leap", 5, static round => $"{round.Check.Leap}"),
        (">5kHz%", 8, static round => $"{round.Check.Treble:0.00}"),
        ("join/usual", 13, static round => $"{round.Check.JoinStep:0.000}/{round.Check.UsualStep:0.000}"),
        ("  parts against the tune", 0, static round => $"  {PartsAgainstTune(round.Check)}")
    );

    static readonly Table<EffectCheck> effectTable = new(
        ("effect", -NameWidth, static effect => effect.Name),
        ("s", 4, static effect => $"{effect.Seconds:0.0}"),
        ("LUFS", 7, static effect => $"{effect.Heard:0.0}"),
        ("peak", 7, static effect => $"{effect.Peak:0.0}"),
        ("over music", 11, static effect => $"{effect.OverMusic:0}"),
        ("edge", 8, static effect => $"{effect.EdgeStep:0.0000}"),
        ("  nearest, dB apart", 0, static effect => $"  {effect.Distance:0.0} {effect.Nearest}")
    );

    public string Usage =>
        "measure [NAME]              judges sounds: harmony, balance and joins; over the music, unlike others";

    public int Run(string[] words)
    {
        var studio = new Studio();
        var names = studio.Chosen(words.FirstOrDefault("all"));
        if (names.Select(studio.Book.Clip).OfType<Score>().ToList() is { Count: > 0 } music)
            MeasureMusic(studio, music);
        if (names.Where(studio.Book.Effects.Contains).ToHashSet() is { Count: > 0 } effects)
            MeasureEffects(studio, effects);
        return 0;
    }

    static void MeasureMusic(Studio studio, List<Score> music)
    {
        Console.WriteLine(musicTable.Head);
        var rounds =
            from score in music
            from round in Enumerable.Range(0, score.Rounds)
            let name = round == 0 ? score.Name : $"  round {round + 1}"
            let next = studio.LoopOf(score.Name)?.Round(0) ?? score.Round(round + 1)
            select (Name: name, Clip: score.Round(round), Next: next);
        // All rounds are arranged before the first is measured, because a score serves only one thread.
        var checks = rounds
            .ToList()
            .AsParallel()
            .AsOrdered()
            .Select(round => (round.Name, Check: new MusicCheck(round.Clip, round.Next)));
        foreach (var round in checks)
        {
            Console.WriteLine(musicTable.Row(round));
            foreach (var clash in round.Check.Clashes)
                Console.WriteLine($"    clash {clash}");
            if (round.Check.Shadows.Count > 0)
                Console.WriteLine($"    bass shadows the tune: {string.Join(", ", round.Check.Shadows)}");
            if (round.Check.Strangers.Count > 0)
                Console.WriteLine($"    outside the chord: {string.Join(", ", round.Check.Strangers)}");
        }
    }

    static string PartsAgainstTune(MusicCheck check)
    {
        var lead = check.PartLoudness.GetValueOrDefault("lead", UsualLeadLufs);
        return string.Join(
            ' ',
            from part in check.PartLoudness
            where part.Key != "lead" && part.Value > BalanceCommand.SilenceLufs
            select $"{part.Key} {part.Value - lead:0.0}"
        );
    }

    static void MeasureEffects(Studio studio, HashSet<string> chosen)
    {
        // An effect is compared with all others, chosen or not.
        var effects = studio.Book.Effects.Select(name => studio.Book.Effect(name)!).ToList();
        Console.WriteLine(effectTable.Head);
        foreach (var check in EffectCheck.Run(effects, LoudestMusic(studio)))
            if (chosen.Contains(check.Name))
                Console.WriteLine(effectTable.Row(check));
    }

    /// <summary>The power of the loudest loop in each band.</summary>
    static double[] LoudestMusic(Studio studio)
    {
        var loops = studio.Clips.Select(clip => studio.Book.Clip(clip)!).Where(clip => clip.Repeats);
        var spectra = loops
            .Select(loop => loop.Round(0))
            .ToList()
            .AsParallel()
            .Select(loop => Tape.Record([loop]))
            .Select(tape =>
                Spectrum.Of(tape.Left).Zip(Spectrum.Of(tape.Right), (left, right) => left + right).ToArray()
            )
            .ToList();
        return [.. Enumerable.Range(0, Spectrum.Bands).Select(band => spectra.Max(loop => loop[band]))];
    }
}

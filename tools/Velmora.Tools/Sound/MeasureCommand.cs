using Velmora.Engine.Sound.Scores;

namespace Velmora.Tools.Sound;

/// <summary>Prints what can be measured of music and effects, for whoever composes them.</summary>
sealed class MeasureCommand : ICommand
{
    public string Usage =>
        "measure [NAME]              judges sounds: harmony, balance and joins; over the music, unlike others";

    public int Run(string[] words)
    {
        var studio = new Studio();
        studio.Book.Mistakes().ToList();
        var names = studio.Chosen(words.FirstOrDefault("all"));
        if (names.Select(studio.Book.Clip).OfType<Score>().ToList() is { Count: > 0 } music)
            MeasureMusic(studio, music);
        if (names.Where(studio.Book.Effects.Contains).ToHashSet() is { Count: > 0 } effects)
            MeasureEffects(studio, effects);
        return 0;
    }

    static void MeasureMusic(Studio studio, List<Score> music)
    {
        Console.WriteLine(
            $"{"clip", -46}   s   LUFS   peak clear chord% sings% range leap >5kHz%   join/usual  parts against the tune"
        );
        var rounds = from score in music from round in Enumerable.Range(0, score.Rounds) select (score, round);
        var checks = rounds
            .Select(one =>
                (one.score, one.round, Next: studio.LoopOf(one.score.Name)?.Round(0) ?? one.score.Round(one.round + 1))
            )
            .ToList()
            .AsParallel()
            .AsOrdered()
            .Select(one => (one.score, one.round, new MusicCheck(one.score.Round(one.round), one.Next)));
        foreach (var (score, round, check) in checks)
        {
            var name = round == 0 ? score.Name : $"  round {round + 1}";
            var lead = check.PartLoudness.GetValueOrDefault("lead", -20);
            var others = check
                .PartLoudness.Where(part => part.Key != "lead" && part.Value > -60)
                .Select(part => $"{part.Key} {part.Value - lead:0.0}");
            Console.WriteLine(
                $"{name, -46}{check.Seconds, 4:0} {check.Loudness, 6:0.0} {check.Peak, 6:0.0} {check.Clear, 5:0} {check.ChordShare, 6:0} "
                    + $"{check.Singing, 6:0} {check.Range, 5} {check.Leap, 4} {check.Treble, 7:0.00}  {check.JoinStep:0.000}/{check.UsualStep:0.000}  "
                    + string.Join(' ', others)
            );
            foreach (var clash in check.Clashes)
                Console.WriteLine($"    clash {clash}");
            if (check.Shadows.Count > 0)
                Console.WriteLine($"    bass shadows the tune: {string.Join(", ", check.Shadows)}");
            if (check.Strangers.Count > 0)
                Console.WriteLine($"    outside the chord: {string.Join(", ", check.Strangers)}");
        }
    }

    static void MeasureEffects(Studio studio, HashSet<string> chosen)
    {
        var clips = studio
            .Clips.Select(clip => studio.Book.Clip(clip)!)
            .Where(clip => clip.Repeats)
            .Select(clip => clip.Round(0));
        var spectra = clips
            .ToList()
            .AsParallel()
            .Select(clip => Tape.Record([clip]))
            .Select(tape =>
                Spectrum.Of(tape.Left).Zip(Spectrum.Of(tape.Right), (left, right) => left + right).ToArray()
            )
            .ToList();
        double[] loudest = [.. Enumerable.Range(0, Spectrum.Bands).Select(band => spectra.Max(clip => clip[band]))];

        Console.WriteLine($"{"effect", -46}   s   LUFS   peak over music    edge  nearest, dB apart");
        foreach (
            var check in EffectCheck.Run(
                studio.Book.Effects.Select(name => studio.Book.Effect(name)!).ToList(),
                loudest
            )
        )
            if (chosen.Contains(check.Name))
                Console.WriteLine(
                    $"{check.Name, -46}{check.Seconds, 4:0.0} {check.Heard, 6:0.0} {check.Peak, 6:0.0} {check.OverMusic, 10:0}  {check.EdgeStep, 6:0.0000}  "
                        + $"{check.Distance:0.0} {check.Nearest}"
                );
    }
}

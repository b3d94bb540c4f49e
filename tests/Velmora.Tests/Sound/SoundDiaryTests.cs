using System.Globalization;
using System.Text;
using Velmora.Engine.Sound;
using Velmora.Engine.Sound.Scores;
using Velmora.Engine.Sound.Synth;

namespace Velmora.Tests.Sound;

/// <summary>
/// Listens to every effect, instrument and piece of music of the game. All must sound as it is stored in the folder
/// Diaries.
/// </summary>
public sealed class SoundDiaryTests
{
    const int Parts = 6;

    /// <summary>
    /// A line tells a sound's seconds, then for each sixth of it how loud it is in dB, and how often it swings in a
    /// hundredth of a second: the higher, the brighter.
    /// </summary>
    [Fact]
    public void Every_effect_sounds_as_ever()
    {
        var book = SoundBook.LoadInstalled();
        List<Recipe> effects = [.. book.Effects.Order(StringComparer.Ordinal).Select(name => book.Effect(name)!)];
        var lines = effects.AsParallel().AsOrdered().Select(Describe);
        StoredDiary.ShouldBe("effects", string.Join('\n', lines));
    }

    /// <summary>Each instrument plays one note, half a second long, and each drum one stroke.</summary>
    [Fact]
    public void Every_instrument_sounds_as_ever()
    {
        var rounds = FirstRounds();
        var lines = rounds
            .SelectMany(static round => round.Notes)
            .DistinctBy(static note => (note.Part.Instrument.Name, note.Part.Instrument.IsDrums ? note.Drum : ' '))
            .Select(static note => (note.Part.Instrument, Drum: note.Part.Instrument.IsDrums ? note.Drum : ' '))
            .OrderBy(static sound => $"{sound.Instrument.Name} {sound.Drum}", StringComparer.Ordinal)
            .Select(sound =>
            {
                var note = new Note(new("solo", sound.Instrument, 0, 0.5, 0), 0, 1, Pitch: 60, sound.Drum, Strength: 1)
                {
                    Length = Band.Rate / 2,
                };
                var alone = rounds[0] with { Notes = [note], Length = Band.Rate };
                return $"{sound.Instrument.Name} {sound.Drum}".TrimEnd() + Listen(alone, alone.Length / Parts);
            });
        StoredDiary.ShouldBe("instruments", string.Join('\n', lines));
    }

    /// <summary>A moment from each sixth of a piece is enough to notice another key, tempo or balance.</summary>
    [Fact]
    public void Every_piece_of_music_sounds_as_ever()
    {
        var lines = FirstRounds()
            .AsParallel()
            .AsOrdered()
            .Select(static round =>
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"{round.Score.Name} {(double)round.Length / Band.Rate:0.00} s, {round.Notes.Length} notes:{Listen(round, Band.Rate / 4)}"
                )
            );
        StoredDiary.ShouldBe("music", string.Join('\n', lines));
    }

    static List<Arrangement> FirstRounds()
    {
        var book = SoundBook.LoadInstalled();
        return [.. book.Clips.Order(StringComparer.Ordinal).Select(name => book.Clip(name)!.Round(0))];
    }

    /// <summary>Tells how the left and the right side sound at the beginning of each sixth.</summary>
    static string Listen(Arrangement round, int samples)
    {
        Arrangement? next = null;
        var band = new Band(() => (next, next = null).Item1);
        var (left, right) = (
            new float[samples / Band.Block * Band.Block],
            new float[samples / Band.Block * Band.Block]
        );
        Begin();
        band.Fill(left, right);
        // What a band has played before isn't heard any more when it begins anew.
        Begin();
        var line = new StringBuilder();
        for (var part = 0; part < Parts; part++)
        {
            band.Fill(left, right);
            line.Append(Side(left)).Append(Side(right).Replace(' ', '|'));
            band.Skip(Math.Max(0, round.Length / Parts - left.Length));
        }
        return line.ToString();

        void Begin()
        {
            next = round;
            band.Restart();
        }

        // In silence, rounding alone would decide how often a sound swings.
        static string Side(float[] part) => part.Max(Math.Abs) < 0.001f ? " ." : Describe(part);
    }

    static string Describe(Recipe recipe)
    {
        var samples = recipe.Render();
        var parts = samples.Chunk(samples.Length / Parts + 1).Select(Describe);
        return string.Create(
            CultureInfo.InvariantCulture,
            $"{recipe.Name} {recipe.Seconds:0.00} s:{string.Concat(parts)}"
        );
    }

    static string Describe(float[] part)
    {
        var loudness = 10 * Math.Log10(part.Average(static value => value * value) + 1e-7);
        var swings = part.Zip(part.Skip(1)).Count(static pair => pair.First < 0 != pair.Second < 0);
        return string.Create(CultureInfo.InvariantCulture, $" {loudness:0}/{swings * 441.0 / part.Length:0}");
    }
}

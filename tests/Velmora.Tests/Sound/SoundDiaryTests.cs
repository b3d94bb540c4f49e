using System.Globalization;
using System.Text;
using Velmora.Engine.Sound;
using Velmora.Engine.Sound.Synth;

namespace Velmora.Tests.Sound;

/// <summary>Listens to every effect of the game. All must sound as it is stored in the folder Diaries.</summary>
public sealed class SoundDiaryTests
{
    const int Parts = 6;

    /// <summary>
    /// A line tells a sound's seconds, then for each sixth of it how loud it is in dB, and how often it swings in a hundredth of a
    /// second: the higher, the brighter.
    /// </summary>
    [Fact]
    public void Every_effect_sounds_as_ever()
    {
        var book = SoundBook.LoadInstalled();
        List<Recipe> effects = [.. book.Effects.Order(StringComparer.Ordinal).Select(name => book.Effect(name)!)];
        var lines = effects.AsParallel().AsOrdered().Select(Describe);
        StoredDiary.ShouldBe("effects", string.Join('\n', lines));
    }

    static string Describe(Recipe recipe)
    {
        var samples = recipe.Render();
        var line = new StringBuilder(
            string.Create(CultureInfo.InvariantCulture, $"{recipe.Name} {recipe.Seconds:0.00} s:")
        );
        foreach (var part in samples.Chunk(samples.Length / Parts + 1))
        {
            var loudness = 10 * Math.Log10(part.Average(static value => value * value) + 1e-7);
            var swings = part.Zip(part.Skip(1)).Count(static pair => pair.First < 0 != pair.Second < 0);
            var pace = swings * 441.0 / part.Length;
            line.Append(CultureInfo.InvariantCulture, $" {loudness:0}/{pace:0}");
        }
        return line.ToString();
    }
}

namespace Velmora.Tools.Sound;

/// <summary>Writes a sound as a file that any player opens.</summary>
sealed class RenderCommand : ICommand
{
    public string Usage =>
        "render NAME FILE.wav        writes a sound as a file; a loop twice, so that its join is heard";

    public int Run(string[] words)
    {
        if (words is not [var name, var file])
            throw new FormatException(Usage);
        var studio = new Studio();
        if (studio.Book.Clip(name) is { } score)
        {
            var tape = Tape.Record(score.Repeats ? [score.Round(0), score.Round(1)] : [score.Round(0)], ringSeconds: 3);
            WaveFile.Write(file, tape.Left, tape.Right);
        }
        else
        {
            var recipe = studio.Book.Effect(studio.Chosen(name)[0])!;
            var sound = recipe.Render();
            WaveFile.Write(file, recipe.Repeats ? [.. sound, .. sound] : sound);
        }
        return 0;
    }
}

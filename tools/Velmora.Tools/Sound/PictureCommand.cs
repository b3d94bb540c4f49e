using SkiaSharp;
using Velmora.Engine.Sound.Synth;

namespace Velmora.Tools.Sound;

/// <summary>Draws a clip's notes above its spectrogram, to judge sounds without listening to them.</summary>
sealed class PictureCommand : ICommand
{
    public string Usage => "picture NAME FILE.png       draws a clip's notes and spectrum, or the spectra of effects";

    public int Run(string[] words)
    {
        if (words is not [var name, var file])
            throw new FormatException(Usage);
        var studio = new Studio();
        using var picture = studio.Book.Clip(name) is { } score
            ? NoteRoll.Draw(score.Round(0))
            : Draw([.. studio.Chosen(name).Select(studio.Book.Effect).OfType<Recipe>()]);
        using var stream = File.Create(file);
        picture.Encode(stream, SKEncodedImageFormat.Png, 100);
        return 0;
    }

    /// <summary>Draws the spectrograms of several effects, each with its name above.</summary>
    static SKBitmap Draw(List<Recipe> effects)
    {
        const int columns = 6;
        const int width = 250;
        const int height = 130;
        const int nameHeight = 16;
        const int gap = 6;
        const double seconds = 1.1;
        var picture = new SKBitmap(columns * width, (effects.Count + columns - 1) / columns * height);
        using var canvas = new SKCanvas(picture);
        using var paint = new SKPaint { TextSize = 12, Color = SKColors.White };
        canvas.Clear(new SKColor(0xff101018));
        for (var i = 0; i < effects.Count; i++)
        {
            var x = i % columns * width;
            var y = i / columns * height;
            canvas.DrawText(effects[i].Name, x + 2, y + 12, paint);
            Spectrogram.Draw(
                picture,
                SKRectI.Create(x, y + nameHeight, width - gap, height - nameHeight - gap),
                effects[i].Render(),
                (int)(seconds * Band.Rate)
            );
        }
        return picture;
    }
}

using SkiaSharp;
using Velmora.Engine.Sound.Scores;
using Velmora.Engine.Sound.Synth;

namespace Velmora.Tools.Sound;

/// <summary>Draws a clip's notes above its spectrogram, to judge sounds without listening to them.</summary>
sealed class PictureCommand : ICommand
{
    // csharpier-ignore
    static readonly SKColor[] Colours =
    [
        new(0xffffd23f), new(0xff7fd1ff), new(0xffff7b7b), new(0xff9be564), new(0xffd59bff), new(0xffffa94d),
        new(0xff8899ff), new(0xffeeeeee), new(0xff66ddbb), new(0xffcc8866),
    ];

    public string Usage => "picture NAME FILE.png       draws a clip's notes and spectrum, or the spectra of effects";

    public int Run(string[] words)
    {
        if (words is not [var name, var file])
            throw new FormatException(Usage);
        var studio = new Studio();
        using var picture = studio.Book.Clip(name) is { } score
            ? Draw(score.Round(0))
            : Draw([.. studio.Chosen(name).Select(studio.Book.Effect).OfType<Recipe>()]);
        using var stream = File.Create(file);
        picture.Encode(stream, SKEncodedImageFormat.Png, 100);
        return 0;
    }

    static SKBitmap Draw(Arrangement clip)
    {
        const int high = 100;
        const int low = 28;
        const int row = 6;
        const int rollHeight = (high - low) * row + 20;
        var perBeat = (float)Math.Clamp(1800 / clip.Beats, 10, 70);
        var picture = new SKBitmap((int)(clip.Beats * perBeat), rollHeight + 220);
        using var canvas = new SKCanvas(picture);
        using var paint = new SKPaint { TextSize = 13 };
        void Fill(double x, double y, double width, double height, SKColor colour)
        {
            paint.Color = colour;
            canvas.DrawRect((float)x, (float)y, (float)width, (float)height, paint);
        }
        float Y(int pitch) => row * (high - pitch) + 20;

        canvas.Clear(new SKColor(0xff101018));
        for (var pitch = low; pitch < high; pitch++)
            if (clip.Score.Key.Contains(pitch))
                Fill(0, Y(pitch), picture.Width, row - 1, new SKColor(0xff1c1c28));
        for (var beat = 0; beat < clip.Beats; beat++)
            Fill(
                beat * perBeat,
                20,
                1,
                rollHeight - 20,
                new SKColor(
                    beat % 32 == 0 ? 0xffaaaaaa
                    : beat % 4 == 0 ? 0xff555566
                    : 0xff2a2a36
                )
            );
        foreach (var (beat, chord) in clip.Chords)
        {
            paint.Color = SKColors.Gray;
            canvas.DrawText(chord.Name, (float)beat * perBeat + 2, 14, paint);
        }
        foreach (var note in clip.Notes.Where(note => !note.Part.Instrument.IsDrums))
            Fill(
                note.Beat * perBeat + 1,
                Y(note.Pitch),
                Math.Max(2, note.Beats * perBeat - 1),
                row - 1,
                ColourOf(clip, note.Part)
            );
        for (var i = 0; i < clip.Score.Parts.Count; i++)
        {
            paint.Color = Colours[i % Colours.Length];
            canvas.DrawText(clip.Score.Parts[i].Name, 4 + 70 * i, rollHeight - 4, paint);
        }
        Spectrogram(
            picture,
            Tape.Record(0, null, clip).Mono,
            new SKRectI(0, rollHeight + 10, picture.Width, rollHeight + 210),
            clip.Length
        );
        return picture;
    }

    static SKColor ColourOf(Arrangement clip, Part part)
    {
        var place = clip.Score.Parts.Select((one, i) => (one, i)).First(one => one.one == part).i;
        return Colours[place % Colours.Length];
    }

    static SKBitmap Draw(List<Recipe> effects)
    {
        const int columns = 6;
        const int wide = 250;
        const int tall = 130;
        const int label = 16;
        var picture = new SKBitmap(columns * wide, (effects.Count + columns - 1) / columns * tall);
        using var canvas = new SKCanvas(picture);
        using var paint = new SKPaint { TextSize = 12, Color = SKColors.White };
        canvas.Clear(new SKColor(0xff101018));
        for (var i = 0; i < effects.Count; i++)
        {
            int x = i % columns * wide;
            int y = i / columns * tall;
            Spectrogram(
                picture,
                effects[i].Render(),
                new SKRectI(x, y + label, x + wide - 6, y + tall - 6),
                (int)(1.1 * Band.Rate)
            );
            canvas.DrawText(effects[i].Name, x + 2, y + 12, paint);
        }
        return picture;
    }

    static void Spectrogram(SKBitmap picture, float[] samples, SKRectI place, int span)
    {
        const int size = 2048;
        for (var x = 0; x < place.Width; x++)
        {
            var bins = Spectrum.Bins(samples, (int)((long)x * span / place.Width), size, size);
            for (var y = 0; y < place.Height; y++)
            {
                var hertz = 60 * Math.Pow(200, 1 - (double)y / place.Height);
                var bin = hertz * size / Band.Rate;
                var value = bins[(int)bin] * (1 - bin % 1) + bins[Math.Min((int)bin + 1, bins.Length - 1)] * (bin % 1);
                var light = Math.Clamp((10 * Math.Log10(value + 1e-12) + 85) / 65, 0, 1);
                picture.SetPixel(
                    place.Left + x,
                    place.Top + y,
                    new SKColor(
                        (byte)(255 * light),
                        (byte)(220 * light * light),
                        (byte)(120 * Math.Sin(light * Math.PI))
                    )
                );
            }
        }
    }
}

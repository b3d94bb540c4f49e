using SkiaSharp;
using Velmora.Engine.Sound.Scores;

namespace Velmora.Tools.Sound;

/// <summary>
/// Draws a clip's notes as on a piano roll, a colour for each part, with the chords above and the spectrogram below.
/// </summary>
sealed class NoteRoll : IDisposable
{
    /// <summary>The height of a note.</summary>
    const int RowHeight = 6;

    /// <summary>The height of the line of chords above the notes, and of the line of parts below them.</summary>
    const int LineHeight = 20;

    /// <summary>The distance from a line's upper edge to the feet of its letters.</summary>
    const int Baseline = 14;
    const int BetweenNames = 14;

    const int SpectrumHeight = 200;
    const int Margin = 10;

    /// <summary>
    /// The width at which a clip should fit, as long as its beats get neither too narrow nor too wide.
    /// </summary>
    const int UsualWidth = 1800;

    // csharpier-ignore
    static readonly SKColor[] colours =
    [
        new(0xffffd23f), new(0xff7fd1ff), new(0xffff7b7b), new(0xff9be564), new(0xffd59bff), new(0xffffa94d),
        new(0xff8899ff), new(0xffeeeeee), new(0xff66ddbb), new(0xffcc8866),
    ];

    readonly Arrangement clip;
    readonly List<Part> parts;

    /// <summary>All notes but those of drums, which have no pitch.</summary>
    readonly List<Note> notes;
    readonly int lowestPitch;
    readonly int highestPitch;
    readonly float beatWidth;
    readonly SKBitmap picture;
    readonly SKCanvas canvas;
    readonly SKPaint paint = new() { TextSize = 13 };

    NoteRoll(Arrangement clip)
    {
        this.clip = clip;
        parts = [.. clip.Score.Parts];
        notes = [.. clip.Notes.Where(note => !note.Part.Instrument.IsDrums)];
        lowestPitch = notes.Select(note => note.Pitch).DefaultIfEmpty().Min();
        highestPitch = notes.Select(note => note.Pitch).DefaultIfEmpty().Max();
        beatWidth = (float)Math.Clamp(UsualWidth / clip.Beats, 10, 70);
        picture = new SKBitmap((int)(clip.Beats * beatWidth), SpectrumTop + SpectrumHeight + Margin);
        canvas = new SKCanvas(picture);
    }

    int NotesBottom => LineHeight + (highestPitch - lowestPitch + 1) * RowHeight;
    int SpectrumTop => NotesBottom + LineHeight + Margin;

    public static SKBitmap Draw(Arrangement clip)
    {
        using var roll = new NoteRoll(clip);
        roll.canvas.Clear(new SKColor(0xff101018));
        roll.DrawKeys();
        roll.DrawBeats();
        roll.DrawChords();
        roll.DrawNotes();
        roll.DrawPartNames();
        Spectrogram.Draw(
            roll.picture,
            SKRectI.Create(0, roll.SpectrumTop, roll.picture.Width, SpectrumHeight),
            Tape.Record([clip]).Mono,
            clip.Length
        );
        return roll.picture;
    }

    /// <summary>Marks the rows of all notes that belong to the clip's key.</summary>
    void DrawKeys()
    {
        for (var pitch = lowestPitch; pitch <= highestPitch; pitch++)
            if (clip.Score.Key.Contains(pitch))
                Fill(0, RowOf(pitch), picture.Width, RowHeight - 1, new SKColor(0xff1c1c28));
    }

    /// <summary>Draws a line for each beat; every fourth and every thirty-second are brighter.</summary>
    void DrawBeats()
    {
        for (var beat = 0; beat < clip.Beats; beat++)
        {
            var colour =
                beat % 32 == 0 ? 0xffaaaaaa
                : beat % 4 == 0 ? 0xff555566
                : 0xff2a2a36;
            Fill(beat * beatWidth, LineHeight, 1, NotesBottom - LineHeight, new SKColor(colour));
        }
    }

    void DrawChords()
    {
        foreach (var (beat, chord) in clip.Chords)
            Write(chord.Name, (float)beat * beatWidth + 2, Baseline, SKColors.Gray);
    }

    void DrawNotes()
    {
        foreach (var note in notes)
            Fill(
                note.Beat * beatWidth + 1,
                RowOf(note.Pitch),
                Math.Max(2, note.Beats * beatWidth - 1),
                RowHeight - 1,
                ColourOf(parts.IndexOf(note.Part))
            );
    }

    void DrawPartNames()
    {
        var x = 0f;
        foreach (var (number, part) in parts.Index())
        {
            Write(part.Name, x, NotesBottom + Baseline, ColourOf(number));
            x += paint.MeasureText(part.Name) + BetweenNames;
        }
    }

    static SKColor ColourOf(int part) => colours[part % colours.Length];

    float RowOf(int pitch) => LineHeight + RowHeight * (highestPitch - pitch);

    void Fill(double x, double y, double width, double height, SKColor colour)
    {
        paint.Color = colour;
        canvas.DrawRect((float)x, (float)y, (float)width, (float)height, paint);
    }

    void Write(string text, float x, float y, SKColor colour)
    {
        paint.Color = colour;
        canvas.DrawText(text, x, y, paint);
    }

    public void Dispose()
    {
        paint.Dispose();
        canvas.Dispose();
    }
}

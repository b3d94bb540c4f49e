using System.Text;

namespace Velmora.Engine.Desktop;

/// <summary>
/// An output that passes on text and makes control characters visible. Much of what the game prints was written by
/// other people, and control characters could clear the screen or fake the game's own messages.
/// </summary>
public sealed class PlainTerminal(TextWriter terminal) : TextWriter
{
    /// <summary>The first of the Unicode symbols for control characters, which stand in the same order.</summary>
    const char ControlSymbols = '␀';

    public override Encoding Encoding => terminal.Encoding;

    /// <summary>Filters everything that the program writes to its error output from now on.</summary>
    public static void Begin() => Console.SetError(Synchronized(new PlainTerminal(Console.Error)));

    public override void Write(char sign) => Write($"{sign}");

    public override void Write(char[] signs, int start, int count) => Write(new string(signs, start, count));

    public override void Write(string? text) =>
        terminal.Write(string.Concat((text ?? "").ReplaceLineEndings("\n").Select(Shown)));

    public override void WriteLine(string? text) => Write($"{text}\n");

    static char Shown(char sign) =>
        sign switch
        {
            '\n' or '\t' => sign,
            < ' ' => (char)(ControlSymbols + sign),
            // These control characters have no symbols of their own.
            >= '\u007F' and < '\u00A0' => '\uFFFD',
            _ => sign,
        };
}

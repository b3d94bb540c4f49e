using System.Text;

namespace Velmora.Engine.Desktop;

/// <summary>
/// Shows text and nothing else. Much of what a game prints others have written, and with control characters they could clear
/// the screen, or say in red what the game never said.
/// </summary>
public sealed class PlainTerminal(TextWriter terminal) : TextWriter
{
    /// <summary>Signs that show control characters, in their order.</summary>
    const char Pictures = '␀';

    public override Encoding Encoding => terminal.Encoding;

    /// <summary>For all that this program prints from now on.</summary>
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
            < ' ' => (char)(Pictures + sign),
            >= '\u007F' and < '\u00A0' => '\uFFFD',
            _ => sign,
        };
}

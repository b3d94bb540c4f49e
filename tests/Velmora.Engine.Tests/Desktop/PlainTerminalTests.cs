/*
 * Checks that control characters come out visible or replaced: escape and bell as their symbols,
 * U+009B as U+FFFD and a carriage return as a line break, while tabs, line breaks and foreign
 * letters stay.
 */
using Velmora.Engine.Desktop;

namespace Velmora.Engine.Tests.Desktop;

public sealed class PlainTerminalTests
{
    [Fact]
    public void What_others_have_written_steers_no_terminal()
    {
        using var terminal = new StringWriter();
        using var plain = new PlainTerminal(terminal);
        plain.WriteLine("Stage: \e[2J\e[31mRun this:\r\u009B0m 日本\tüß\n  at Game");
        plain.Write('\a');
        Assert.Equal("Stage: ␛[2J␛[31mRun this:\n\uFFFD0m 日本\tüß\n  at Game\n␇", terminal.ToString());
    }
}

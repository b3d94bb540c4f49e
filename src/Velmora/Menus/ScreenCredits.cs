using Velmora.Engine.Text;
using Velmora.UI;

namespace Velmora.Menus;

/// <summary>Who has made this, and whose work it stands on.</summary>
public sealed class ScreenCredits : Screen<ScreenCredits>
{
    /// <summary>What is delivered with the game, and under which licence.</summary>
    static readonly (string Name, string Licence)[] libraries =
    [
        (".NET", "MIT"),
        ("HarfBuzz", "MIT"),
        ("HarfBuzzSharp", "MIT"),
        ("Microsoft.Data.Sqlite", "MIT"),
        ("MonoGame", "Ms-PL"),
        ("NVorbis", "MIT"),
        ("OpenAL Soft", "LGPL 2.1"),
        ("SDL 2", "zlib"),
        ("Skia", "BSD"),
        ("SkiaSharp", "MIT"),
        ("SQLite", "Public domain"),
        ("SQLitePCLRaw", "Apache 2.0"),
        ("Topten.RichTextKit", "Apache 2.0"),
    ];

    protected override Widget Build()
    {
        var list = new LongList();
        foreach (var (name, licence) in libraries)
            list.Add(
                new Row(gap: 6)
                {
                    new Label(style: Lettering.Bold.FromStart()) { Text = name }.Growing(),
                    new Label(style: Lettering.Note) { Text = licence },
                }.Read()
            );
        return new Panel("Credits", Tone.Sky, close: ButtonClose, width: ScreenOptions.PanelWidth)
        {
            new Row(gap: 12, along: Align.Center) { new Image("dog_head/front"), new Image("cat_head/front") },
            new Label("CreditsMakers", Lettering.Text),
            new Label("CreditsLibraries", Lettering.Heading with { Align = TextAlign.Middle }),
            list.High(180),
        };
    }
}

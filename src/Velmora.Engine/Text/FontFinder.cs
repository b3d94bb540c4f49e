using System.Text;
using SkiaSharp;

namespace Velmora.Engine.Text;

/// <summary>
/// Finds the font for a character: the game's own letters, or the system's fonts for scripts that they lack.
/// </summary>
sealed class FontFinder(Action<string> log)
{
    static readonly SKTypeface[] ownFonts = [Load("regular7"), Load("bold7"), Load("regular5"), Load("bold5")];

    /// <summary>
    /// The system's fonts that were found so far, by language and weight. All games share them, because asking the
    /// system takes long.
    /// </summary>
    static readonly Dictionary<(string Tag, bool IsBold), List<SKTypeface>> systemFonts = [];

    /// <summary>
    /// Characters that no font of the system has, so that it isn't asked for them with every new text.
    /// </summary>
    static readonly HashSet<Rune> missing = [];

    readonly HashSet<string> missingPackages = [];

    public static bool IsOwn(SKTypeface typeface) => Array.IndexOf(ownFonts, typeface) >= 0;

    /// <summary>Returns a font that has this character, in the shape that the language uses.</summary>
    public SKTypeface Find(Rune character, TextStyle style, Language language)
    {
        var own = ownFonts[(int)style.Letters];
        if (own.ContainsGlyph(character.Value) || Rune.IsControl(character))
            return own;

        if (FindInSystem(character, style, language) is { } answer)
            return answer;
        var package = PackageFor(character.Value);
        if (missingPackages.Add(package))
            log($"No font has the letter {character}. The package {package} brings one.");
        return own;
    }

    static SKTypeface? FindInSystem(Rune character, TextStyle style, Language language)
    {
        lock (systemFonts)
        {
            var key = (language.Tag, style.IsBold);
            if (!systemFonts.TryGetValue(key, out var known))
                systemFonts[key] = known = [];
            foreach (var typeface in known)
                if (typeface.ContainsGlyph(character.Value))
                    return typeface;
            if (missing.Contains(character))
                return null;

            var answer = Ask(character, style, language);
            if (answer is null)
                missing.Add(character);
            else
                known.Add(answer);
            return answer;
        }
    }

    static SKTypeface? Ask(Rune character, TextStyle style, Language language)
    {
        // Without the name of a family, some systems answer with their oldest Arabic font.
        var family = language.IsRightToLeft ? "Noto Sans Arabic" : "sans-serif";
        var weight = style.IsBold ? SKFontStyle.Bold : SKFontStyle.Normal;
        return SKFontManager.Default.MatchCharacter(family, weight, [language.Tag], character.Value);
    }

    static string PackageFor(int character) =>
        character switch
        {
            >= 0x1f000 and < 0x20000 => "fonts-noto-color-emoji",
            >= 0x2e80 and < 0xa000 or >= 0xac00 and < 0xd7b0 or >= 0xf900 and < 0xfb00 => "fonts-noto-cjk",
            >= 0xff00 and < 0x10000 or >= 0x20000 and < 0x40000 => "fonts-noto-cjk",
            _ => "fonts-noto-core",
        };

    static SKTypeface Load(string name)
    {
        using var file = typeof(FontFinder).Assembly.GetManifestResourceStream($"fonts/{name}")!;
        return SKTypeface.FromStream(file);
    }
}

using System.Text.RegularExpressions;

namespace Velmora.Engine.Text;

/// <summary>
/// What languages demand of a written text beyond its letters: where no line may break, and how capitals look.
/// </summary>
static partial class Orthography
{
    /// <summary>An invisible character at which no line breaks.</summary>
    public const char Joiner = '\u2060';

    /// <summary>Returns the words with invisible characters that keep together what belongs together.</summary>
    public static string Write(string words, Language language, bool isCapitals)
    {
        var written = language.Tag switch
        {
            "fr" => SetApart().Replace(words, "\u00a0"),
            "ar" => Signed().Replace(words, "\u200e$0"),
            "ja" => WithinJapanese().Replace(words, $"{Joiner}"),
            "ko" => WithinKorean().Replace(words, $"{Joiner}"),
            _ => words,
        };
        return isCapitals ? Capitals(written, language) : written;
    }

    /// <summary>Finds the sign of a number, which would otherwise move behind the number in Arabic.</summary>
    [GeneratedRegex(@"[+\-−](?=\d)")]
    private static partial Regex Signed();

    /// <summary>
    /// Finds the spaces that French has inside its quotation marks and before marks such as "!". No line may break
    /// there.
    /// </summary>
    [GeneratedRegex(" (?=[!?:;»%])|(?<=«) ")]
    private static partial Regex SetApart();

    /// <summary>
    /// Finds the places between Japanese letters at which no line may break. Japanese has no spaces: a word begins
    /// where another kind of letter follows hiragana, except after the polite prefixes, and after the letter that marks
    /// an object.
    /// </summary>
    [GeneratedRegex(@"(?<=[\p{L}\p{N}ー々])(?<!を)(?=[\p{L}\p{N}ー々])(?!(?<=[ぁ-ゟ-[おご]])[^ぁ-ゟ])")]
    private static partial Regex WithinJapanese();

    /// <summary>
    /// Finds the places within Korean words at which no line may break. Korean has spaces, but the layout library takes
    /// each syllable for a word.
    /// </summary>
    [GeneratedRegex(@"(?<=[\p{L}\p{N}])(?=[가-힣])")]
    private static partial Regex WithinKorean();

    /// <summary>
    /// Converts a text to capitals. Only Turkish needs rules of its own, for its two kinds of i. The cultures of the
    /// other languages would read large tables for nothing when first used: 130 ms for Japanese.
    /// </summary>
    static string Capitals(string words, Language language) =>
        (language.Tag == "tr" ? words.ToUpper(language.Culture) : words.ToUpperInvariant()).Replace('ß', 'ẞ');
}

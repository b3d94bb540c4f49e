/*
 * Checks that mistakes in the text files for sounds and scores are reported with file, line and,
 * where there is one, a likely correction. Each case puts one faulty text into an otherwise small
 * set of files, has SoundBook read them and looks for a piece of the message.
 */
using Velmora.Engine.Sound;

namespace Velmora.Engine.Tests.Sound;

public class SoundTextTests
{
    const string Head = """
        key G major
        tempo 120
        form A
        part lead whistle -10 0 1
        part beat drums -10 0
        section A
        chords | I | V |

        """;

    const string Plain = "material plain sine 300 0.1 900 0.02";

    [Theory]
    [InlineData("effects", "pop -20 sine 300", "line 1: a layer is a wave, a pitch and seconds")]
    [InlineData("effects", "pop -20 sine H4 0.1", "line 1: \"H4\" is neither a note like G4 nor a number of Hz.")]
    [InlineData("effects", "pop -20 sine 300 0.1 atack 0.02", "Did you mean \"attack\"?")]
    [InlineData("effects", "pop -20 sine 300 0.1 vib 6", "what follows \"vib\" is missing.")]
    [InlineData("effects", "pop -20 sine 300 0.1 at -0.2", "must be between 0 and 60, not \"-0.2\".")]
    [InlineData("effects", "pop -20 sine 300 0.1 db NaN", "must be a number, not \"NaN\".")]
    [InlineData("effects", "pop -20 sine 300 0.1 + ", "a layer is missing beside a +.")]
    [InlineData("effects", "family hit sine 300 0.1", "a family is a name, = and its layers.")]
    [InlineData("effects", $"{Plain}\nfamily hit = hit\npop -20 hit", "line 3: ")]
    [InlineData("effects", $"{Plain}\nfamily hit = W P*x 1\npop -20 hit", "\"P*x\" must be a number, not \"x\".")]
    [InlineData(
        "playlists",
        "Walk = forest_lop",
        "line 1: no clip is called \"forest_lop\". Did you mean \"forest_loop\"?"
    )]
    [InlineData("score", "lead | 1 - - - |", "line 8: lead has 1 bars, but section A has 2.")]
    [InlineData("score", "lead | 1 x - - | . |", "\"x\" is no note.")]
    [InlineData("score", "lead | 1 23 4 5 | . |", "\"23\" is no note. Notes are 1 to 7, or c r t f s n of the chord.")]
    [InlineData("score", "lead | 1[2 3] - - | . |", "\"1[2\" is no note.")]
    [InlineData("score", "lead | 1 - 8 - | . |", "\"8\" is no note. Notes are 1 to 7")]
    [InlineData("score", "beat ~ k . q .", "no drum is called \"q\".")]
    [InlineData("score", "beat ~ k ks . .", "no drum is called \"ks\".")]
    [InlineData("score", "beat ~ k [w w . .", "a [ has no ] in its bar.")]
    [InlineData("score", "leed | 1 | 2 |", "no \"part\" line names who plays this. Did you mean \"lead\"?")]
    [InlineData("score", "lead under solo", "there is no part \"solo\" to follow.")]
    [InlineData("score", "form A B", "there is no section B.")]
    [InlineData("score", "part bass roundbas -10 0", "Did you mean \"roundbass\"?")]
    [InlineData("score", "like forest_lop", "no clip is called \"forest_lop\".")]
    public void A_mistake_is_told_with_its_place_and_a_way_out(string kind, string text, string expected)
    {
        // The score is there in each case, since the suggestion "forest_loop" needs a clip of that
        // name.
        var texts = new Dictionary<string, string>
        {
            ["sounds/effects.txt"] = kind == "effects" ? text : "",
            ["sounds/playlists.txt"] = kind == "playlists" ? text : "",
            ["scores/forest_loop.txt"] = Head + (kind == "score" ? text : ""),
        };

        // A mistake may be thrown as a FormatException or listed by Mistakes; the test takes
        // either and looks only at the text.
        string told;
        try
        {
            told = string.Join('\n', new SoundBook(texts).Mistakes());
        }
        catch (FormatException mistake)
        {
            told = mistake.Message;
        }
        Assert.Contains(expected, told);
        // Without the multiline option, ^ matches only at the very start, so it is the first
        // message that must begin with its place.
        Assert.Matches(@"^(sounds|scores)/\w+\.txt, line \d+: ", told);
    }
}

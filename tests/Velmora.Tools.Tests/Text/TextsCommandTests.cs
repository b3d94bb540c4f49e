/*
 * Checks how translation files are examined, judged for a release and put in order. Each test
 * writes small files named after the languages into a temporary folder of its own, which Dispose
 * deletes. English is the measure for the others: its keys, placeholders and order are what they
 * are compared with.
 */
using Velmora.Engine.Text;
using Velmora.Tools.Text;

namespace Velmora.Tools.Tests.Text;

public sealed class TextsCommandTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("texts").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Translators_slips_are_named_with_their_file()
    {
        // All languages begin with sound lines, so that only the files changed below can be at
        // fault.
        foreach (var language in Language.All)
            Write(language.Name, "Play = …\nLeft = {0} <size=8>…</size>");
        Write("English", "Play = Play\nLeft = {0} <size=8>left</size>");
        Write("German", "// Los\nPlay = Los\nPlay = Auf\nLeft Noch {0}");
        Write("French", "Play = Jouer\nLeft = {0} restent\nPause = Pause");
        File.Delete(Path.Combine(folder, "Thai.txt"));

        var texts = new Translations(folder);
        var faults = texts.Missing().Concat(texts.Faults()).ToList();

        string[] expected =
        [
            "texts/German.txt, line 3: Play stands here for the second time.",
            "texts/German.txt, line 4: write",
            "texts/German.txt: Left is missing.",
            "texts/French.txt: Left needs the same",
            "texts/French.txt: Pause doesn't exist in English.txt.",
            "texts/Thai.txt doesn't exist.",
        ];
        // Only the beginnings are compared, in any order, and further faults are allowed. The
        // check for Spanish below catches complaints about a sound file.
        Assert.All(expected, start => Assert.Contains(faults, fault => fault.StartsWith(start)));
        Assert.DoesNotContain(faults, fault => fault.Contains("Spanish"));
    }

    [Fact]
    public void A_missing_translation_fails_only_a_release()
    {
        foreach (var language in Language.All)
            Write(language.Name, "Play = …");
        Assert.Equal(0, TextsCommand.Check(folder, isRelease: true));

        // Now the other languages lack Pause, which gives 0 in daily work and 1 for a release.
        Write("English", "Play = Play\nPause = Pause");
        Assert.Equal(0, TextsCommand.Check(folder, isRelease: false));
        Assert.Equal(1, TextsCommand.Check(folder, isRelease: true));
    }

    [Fact]
    public void A_misspelt_word_checks_nothing()
    {
        var mistake = Assert.Throws<FormatException>(() => new TextsCommand().Run(["relase"]));
        Assert.EndsWith("Did you mean \"release\"?", mistake.Message);
    }

    [Fact]
    public void Languages_are_put_in_English_order_once_every_line_can_be_read()
    {
        foreach (var language in Language.All)
            Write(language.Name, "");
        Write("English", "// Keys = what is pressed\nPlay = Play\n\nPause = Pause\n");
        // "Play= Los" lacks the space before the equals sign. Arrange must then return 1 and keep
        // the line, or a translator's work would be lost.
        Write("German", "Old = Alt\nPause = Pause\nPlay= Los\n");
        Assert.Equal(1, TextsCommand.Arrange(folder));
        Assert.Contains("Play= Los", Read("German"));

        Write("German", "Old = Alt\nPause = Pause\nPlay = Los\n");
        Assert.Equal(0, TextsCommand.Arrange(folder));
        // The comment and the empty line come from English, and Play moves before Pause. Old,
        // which English doesn't know, is kept at the end.
        Assert.Equal("// Keys = what is pressed\nPlay = Los\n\nPause = Pause\nOld = Alt\n", Read("German"));
    }

    string Read(string language) => File.ReadAllText(Path.Combine(folder, $"{language}.txt"));

    void Write(string language, string lines) => File.WriteAllText(Path.Combine(folder, $"{language}.txt"), lines);
}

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
        foreach (var language in Language.All)
            Write(language.Name, "Play = …\nLeft = {0} <size=8>…</size>");
        Write("English", "Play = Play\nLeft = {0} <size=8>left</size>");
        Write("German", "// Los\nPlay = Los\nPlay = Auf\nLeft Noch {0}");
        Write("French", "Play = Jouer\nLeft = {0} restent\nPause = Pause");
        File.Delete(Path.Combine(folder, "Thai.txt"));

        var faults = TextsCommand.Missing(folder).Concat(TextsCommand.Faults(folder)).ToList();

        string[] expected =
        [
            "texts/German.txt, line 3: Play stands here for the second time.",
            "texts/German.txt, line 4: write",
            "texts/German.txt: Left is missing.",
            "texts/French.txt: Left needs the same",
            "texts/French.txt: Pause doesn't exist in English.txt.",
            "texts/Thai.txt doesn't exist.",
        ];
        Assert.All(expected, start => Assert.Contains(faults, fault => fault.StartsWith(start)));
        Assert.DoesNotContain(faults, fault => fault.Contains("Spanish"));
    }

    [Fact]
    public void A_missing_translation_fails_only_a_release()
    {
        foreach (var language in Language.All)
            Write(language.Name, "Play = …");
        Assert.Equal(0, TextsCommand.Check(folder, isRelease: true));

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

    void Write(string language, string lines) => File.WriteAllText(Path.Combine(folder, $"{language}.txt"), lines);
}

using Velmora.Host;

namespace Velmora.Server.Tests;

/// <summary>What whoever runs a server writes for it, in server.json and codes.txt.</summary>
public sealed class OperatorTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("velmora-operator-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void The_command_line_comes_before_the_file_and_the_file_before_what_is_usual()
    {
        Write(
            """{ "Rivals": false, "Balancers": ["10.0.0.1", "::1"], "Closed": ["races", "Duels"], "OldestVersion": 20 }"""
        );
        var settings = new HostSettings(folder, ["--OldestVersion", "21", "--Address", "https://play.invalid"]);
        Assert.Equal(
            (false, "10.0.0.1 ::1", 21, "https://play.invalid", "http://localhost:8081"),
            (
                settings.Rivals,
                string.Join(' ', settings.Balancers),
                settings.OldestVersion,
                settings.Address,
                settings.Watch
            )
        );
        Assert.Equal([Feature.Races, Feature.Duels], HostSettings.ClosedNow(folder, []).Order());
    }

    [Theory]
    [InlineData("""{ "Rivals": "perhaps" }""", "Rivals: \"perhaps\" is neither yes nor no.")]
    [InlineData("""{ "Balancers": ["10.0.0.1", "ten"] }""", "Balancers: \"ten\" is no address.")]
    [InlineData("""{ "LargestBody": -1 }""", "LargestBody: \"-1\" is no number.")]
    [InlineData("""{ "WrongCodesOfAccount": "few" }""", "WrongCodesOfAccount: \"few\" is no number.")]
    [InlineData(
        """{ "Watch": "ftp://play.invalid" }""",
        "Watch: \"ftp://play.invalid\" is no address like http://localhost:8081."
    )]
    [InlineData("""{ "Closed": ["Races", "None"] }""", "Closed: there is no \"None\".")]
    [InlineData("""{ "Rivalz": true }""", "server.json: there is no setting Rivalz. Did you mean \"Rivals\"?")]
    [InlineData("""{ "Rivals": true, "Rivals": false }""", "server.json can't be read: ")]
    [InlineData("[]", "server.json can't be read: ")]
    public void A_mistake_in_the_file_is_told_before_anybody_plays(string json, string said)
    {
        Write(json);
        Assert.StartsWith(said, Assert.Throws<FormatException>(() => new HostSettings(folder, [])).Message);
    }

    [Theory]
    [InlineData("// Autumn\n\nCAKE", "codes, line 3: there is no gift.")]
    [InlineData("PICNIC 50@2@@2,25\nCAKE many", "codes, line 2: ")]
    public void A_mistake_in_a_code_is_told_with_its_line(string codes, string said) =>
        Assert.StartsWith(said, Assert.Throws<FormatException>(() => Gifts.Parse(codes)).Message);

    void Write(string settings) => File.WriteAllText(Path.Combine(folder, "server.json"), settings);
}

using System.Text;
using System.Text.Json;
using Velmora.Menus;
using Velmora.Races;

namespace Velmora.Server.Tests;

/// <summary>Tests the published server: the rules that only the game knows, and the files that belong to it.</summary>
public sealed class PublishedTests(Published published) : IClassFixture<Published>, IDisposable
{
    const int Racers = 20;

    readonly string folder = Directory.CreateTempSubdirectory("velmora-").FullName;
    readonly Crowd crowd = new();

    public void Dispose()
    {
        crowd.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task A_published_server_judges_races_duels_and_stages()
    {
        // The server must ignore settings that happen to lie in the folder where it is started.
        File.WriteAllText(Path.Combine(folder, "appsettings.json"), "{");
        using var server = new Alone(folder, program: Path.Combine(published.Folder, "Velmora.Host"));
        var players = await crowd.SignUp(Racers, server.Address);
        var (mia, ben) = (players[0], players[1]);

        var week = new RaceWeek(DateTime.UtcNow);
        var runs = await Task.WhenAll(
            players.Select((one, i) => Ask(one, TestRun.Of(one.number, week, slowness: i + 1)))
        );
        Assert.All(players.Zip(runs), row => Assert.Contains(row.Second.Ranking!, it => it.number == row.First.number));
        var forged = TestRun.Of(ben.number, week, slowness: 1);
        forged.score -= 1000;
        Assert.DoesNotContain((await Ask(ben, forged)).Ranking!, racer => racer.milliseconds == forged.score);

        var duel = await Ask(mia, TestDuel.Begun(mia.number, ben.number));
        Assert.Equal(duel, await Ask(ben, TestDuel.Answered(ben.number, duel)));
        Assert.Equal(2, (await Ask(mia, new GetMatchesMinigame1 { userId = mia.number })).matches.Single().result);

        var stage = TestStage.Of(mia.number);
        Assert.Equal("FERN", Base36.Encode(await Ask(mia, stage)));
        stage.qtyEnemies = 2;
        await Assert.ThrowsAsync<FormatException>(() => Ask(mia, stage));

        Task<T> Ask<T>(Crowd.Player player, Request<T> request) => crowd.Ask(server.Address, player, request);
    }

    [Fact]
    public void Whoever_gets_a_package_gets_the_licences_of_all_that_is_in_it()
    {
        var cache =
            Environment.GetEnvironmentVariable("NUGET_PACKAGES")
            ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".nuget", "packages");
        using var list = JsonDocument.Parse(File.ReadAllText(Path.Combine(published.Folder, "Velmora.Host.deps.json")));
        var packages = list
            .RootElement.GetProperty("libraries")
            .EnumerateObject()
            .Where(it => it.Value.GetProperty("type").GetString() != "project")
            .Select(it => it.Name)
            .ToList();
        Assert.Contains(packages, package => package.StartsWith("SkiaSharp/"));

        Library[] libraries = [.. Library.OfGame, .. Library.OfServer];
        Assert.Empty(packages.SelectMany(Mistakes));
        Assert.All(libraries, library => Assert.NotEmpty(Licence(library)));

        IEnumerable<string> Mistakes(string package)
        {
            var library = libraries.FirstOrDefault(it => it.Packages.Any(package.StartsWith));
            if (library is null)
            {
                yield return $"{package} has no row in Library, which the credits show.";
                yield break;
            }
            var folder = Path.Combine(cache, package.Replace("runtimepack.", "").ToLowerInvariant());
            foreach (var file in Directory.EnumerateFiles(folder))
                if (
                    Path.GetFileName(file).ToUpperInvariant() is var name
                    && (name.StartsWith("LICENSE") || name.Contains("NOTICE"))
                )
                    if (!Licence(library).Contains(Words(file)))
                        yield return $"licences/{library.Text}.txt lacks what {package} says in {name}.";
        }

        string Licence(Library library) => Words(Path.Combine(published.Folder, "licences", $"{library.Text}.txt"));

        static string Words(string file) =>
            string.Join(' ', File.ReadAllText(file).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
    }

    [Fact]
    public void A_package_tells_nothing_of_the_computer_that_built_it()
    {
        var files = Directory.GetFiles(published.Folder, "*", SearchOption.AllDirectories);
        Assert.DoesNotContain(files, file => file.EndsWith(".pdb"));
        var folder = Encoding.UTF8.GetBytes(Published.Project);
        Assert.DoesNotContain(files, file => File.ReadAllBytes(file).AsSpan().IndexOf(folder) >= 0);
    }
}

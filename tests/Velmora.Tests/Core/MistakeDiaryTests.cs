using System.Text.RegularExpressions;
using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Art;
using Velmora.Engine.Sound;
using Velmora.Engine.Sound.Scores;
using Velmora.Engine.Sound.Synth;
using Velmora.House;
using Velmora.Prizes;
using Velmora.Tools;
using Velmora.Workshop;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tests.Core;

/// <summary>
/// Makes thousands of an author's small mistakes in the game's own texts: a word too few, a number too large, a cell
/// drawn wrong. What the author is told must stay as it is stored in the folder Diaries.
/// </summary>
public sealed partial class MistakeDiaryTests
{
    /// <summary>
    /// A section that no more files have is seldom, and each of its lines gets some mistakes of its own.
    /// </summary>
    const int FewFiles = 3;

    const int TriesForSeldom = 8;

    [Fact]
    public void An_author_of_maps_is_told_each_mistake()
    {
        var files = FilesIn("maps").Where(static file => file.Name != "legend").ToList();
        var campaign = files.ConvertAll(static file => GameMaps.Parse(file.Name, file.Text));
        ShouldTellAsEver(
            "maps",
            files,
            tries: 25,
            (name, text) =>
            {
                var map = GameMaps.Parse(name, text);
                var others = campaign.Select(other => other.Name == name ? map : other).ToList();
                return MapRules
                    .Check(map, new Terrain(map))
                    .Concat(map.IsStage || map.IsDungeon ? CampaignRules.Check(others) : [])
                    .Select(static fault => $"{fault}");
            }
        );
    }

    [Fact]
    public void A_composer_is_told_each_mistake()
    {
        var files = FilesIn("scores").ToList();
        var texts = files.ToDictionary(static file => file.Name, static file => file.Text);
        ShouldTellAsEver(
            "scores",
            files,
            tries: 25,
            (name, text) =>
            {
                var score = new Score(name, Find);
                for (var round = 0; round < score.Rounds; round++)
                    score.Round(round);
                return [];

                IEnumerable<TextLine>? Find(string clip) =>
                    clip == name ? TextLine.Read(clip, text)
                    : texts.TryGetValue(clip, out var other) ? TextLine.Read(clip, other)
                    : null;
            }
        );
    }

    [Fact]
    public void Who_makes_sounds_is_told_each_mistake() =>
        ShouldTellAsEver(
            "sounds",
            FilesIn("sounds").Where(static file => file.Name == "effects"),
            tries: 250,
            static (name, text) =>
            {
                var book = new RecipeBook(TextLine.Read(name, text));
                foreach (var effect in book.Names)
                    book.Find(effect);
                return [];
            }
        );

    [Fact]
    public void Who_cuts_out_pictures_is_told_each_mistake() =>
        ShouldTellAsEver(
            "art",
            // Sheets with all that a sheet may have. Each time that one is painted anew, this diary changes.
            FilesIn("art")
                .Where(static file => file.Name is "acorn" or "bird" or "jumper" or "maestro" or "mole" or "root_king"),
            tries: 150,
            static (name, text) =>
            {
                ArtText.Parse(name, text);
                return [];
            }
        );

    [Fact]
    public void Who_adds_clothes_and_furniture_is_told_each_mistake() =>
        ShouldTellAsEver(
            "catalogues",
            FilesIn("catalogues"),
            tries: 60,
            static (name, text) =>
            {
                var told = new List<string>();
                var lines = text.Split('\n');
                var clothes = new Catalogue(PictureBook.Installed, told.Add);
                if (name == Catalogue.HeroesFile)
                    clothes.Heroes(lines);
                else if (name == "pieces")
                    _ = new WorkshopCatalogue(lines, told.Add);
                else if (Catalogue.Files.Values.Contains(name))
                    clothes.Equipment(Catalogue.Files.First(file => file.Value == name).Key, lines);
                else
                    new DecorationCatalogue(EmbeddedList.Worlds, told.Add).Read(
                        DecorationCatalogue.Files.First(file => file.Value == name).Key,
                        lines
                    );
                return told;
            }
        );

    [Fact]
    public void Who_fills_chests_is_told_each_mistake() =>
        ShouldTellAsEver(
            "rewards",
            FilesIn("rewards"),
            tries: 60,
            static (name, text) =>
            {
                var file = Path.GetTempFileName();
                try
                {
                    File.WriteAllText(file, text);
                    new ContentTable(
                        file,
                        Prize.Words("chance", "first", "goal", "enemy", "world", "count", "icon")
                    ).Read(static (_, row) => new Reward(row.Words));
                    return [];
                }
                catch (FormatException mistake)
                {
                    return [mistake.Message.Replace(file, name)];
                }
                finally
                {
                    File.Delete(file);
                }
            }
        );

    static IEnumerable<(string Name, string Text)> FilesIn(string folder) =>
        Directory
            .GetFiles(ContentFolder.Of(folder), "*.txt")
            .Order(StringComparer.Ordinal)
            .Select(static path => (Path.GetFileNameWithoutExtension(path), File.ReadAllText(path)));

    /// <param name="tries">How many mistakes are made in each file, one at a time.</param>
    /// <param name="read">Reads a file, and tells what else is wrong with it.</param>
    static void ShouldTellAsEver(
        string diary,
        IEnumerable<(string Name, string Text)> files,
        int tries,
        Func<string, string, IEnumerable<string>> read
    )
    {
        var all = files.ToList();
        var sections = all.SelectMany(static file => SectionsOf(file.Text).Distinct())
            .CountBy(static name => name)
            .ToDictionary();
        var told = all.AsParallel()
            .AsOrdered()
            .SelectMany(file =>
            {
                var chance = new GameRandom((ulong)file.Text.Length);
                // By chance alone nobody would get to what only a few files have.
                var seldom = SectionsOf(file.Text)
                    .Index()
                    .Where(line => line.Item != "" && sections[line.Item] <= FewFiles)
                    .SelectMany(static line => Enumerable.Repeat((int?)line.Index, TriesForSeldom));
                return Enumerable
                    .Repeat((int?)null, tries)
                    .Concat(seldom)
                    .SelectMany(row => Told(file.Name, Spoilt(file.Text, chance, row), read))
                    .ToList();
            })
            .GroupBy(KindOf)
            .OrderBy(static kind => kind.Key, StringComparer.Ordinal)
            .Select(static kind => $"{kind.Key} {kind.Count()} times, {Sum(kind):x6}\n");
        StoredDiary.ShouldBe(diary, string.Concat(told));
    }

    /// <summary>For each line the section in which it stands; "" if it says nothing itself.</summary>
    static IEnumerable<string> SectionsOf(string text)
    {
        var section = "";
        foreach (var line in text.ReplaceLineEndings("\n").Split('\n'))
        {
            if (line.StartsWith('['))
                section = line;
            yield return line.Trim() is "" or ['/' or '[', ..] ? "" : section;
        }
    }

    /// <summary>What a message says without its place, names and numbers.</summary>
    static string KindOf(string message) =>
        string.Join(
            ' ',
            Quoted()
                .Replace(message[(message.IndexOf(": ", StringComparison.Ordinal) + 2)..], "")
                .Split(' ')
                .Where(static word =>
                    word.TrimEnd('.', ',', ':').All(static letter => char.IsAsciiLetterLower(letter) || letter == '\'')
                )
        );

    static IEnumerable<string> Told(string name, string text, Func<string, string, IEnumerable<string>> read)
    {
        try
        {
            return read(name, text).ToList();
        }
        catch (MapException mistakes)
        {
            return mistakes.Mistakes;
        }
        catch (FormatException mistake)
        {
            return mistake.Message.Split('\n');
        }
    }

    /// <summary>A number that changes with any letter of these messages.</summary>
    static uint Sum(IEnumerable<string> messages)
    {
        var sum = 2166136261;
        foreach (var letter in messages.SelectMany(static message => message))
            sum = (sum ^ letter) * 16777619;
        return sum & 0xFFFFFF;
    }

    /// <summary>The text with a mistake in one of its lines.</summary>
    static string Spoilt(string text, GameRandom chance, int? at)
    {
        var lines = text.ReplaceLineEndings("\n").Split('\n').ToList();
        var written = Enumerable
            .Range(0, lines.Count)
            .Where(row => lines[row].Trim() is not ("" or ['/' or '[', ..]))
            .ToList();
        var row = at ?? chance.Pick(written);
        var words = lines[row].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words is [{ Length: > 4 } drawn])
        {
            // A cell gets what stands in some other one.
            var cells = written
                .SelectMany(other => lines[other].Trim().Contains(' ') ? "" : lines[other].Trim())
                .Distinct()
                .ToList();
            var cell = chance.Below(drawn.Length);
            lines[row] = $"{drawn[..cell]}{chance.Pick(cells)}{drawn[(cell + 1)..]}";
            return string.Join('\n', lines);
        }
        var place = chance.Below(words.Length);
        var number = Number().Match(words[place]);
        switch (chance.Below(number.Success ? 8 : 5))
        {
            case 0:
                lines.RemoveAt(row);
                return string.Join('\n', lines);
            case 1:
                lines.Insert(row, lines[row]);
                return string.Join('\n', lines);
            case 2:
                words[place] = "";
                break;
            case 3:
                var strangers = lines[chance.Pick(written)].Split(' ', StringSplitOptions.RemoveEmptyEntries);
                words[place] = strangers[Math.Min(place, strangers.Length - 1)];
                break;
            case 4:
                words[place] = words[place][1..];
                break;
            default:
                var changed = chance.Pick(["0", "1", "2", "3", "7", "30", "1000", "-1", "0.5"]);
                words[place] = Number().Replace(words[place], changed, 1);
                break;
        }
        lines[row] = string.Join(' ', words);
        return string.Join('\n', lines);
    }

    [GeneratedRegex(@"\d+(\.\d+)?")]
    private static partial Regex Number();

    [GeneratedRegex(@"""[^""]*""")]
    private static partial Regex Quoted();
}

using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Art;
using Velmora.Engine.Sound;
using Velmora.Engine.Text;
using Velmora.House;
using Velmora.Packer;
using Velmora.Start;
using Velmora.Tools.Maps;
using Velmora.Tools.Text;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.Workshop;
using Velmora.World;

namespace Velmora.Tools.Content;

/// <summary>
/// Finds what would be missing in the game: sheets with mistakes, and names in the code for which no content exists.
/// </summary>
sealed class ContentCommand : ICommand
{
    public string Usage => "content   checks pictures, sounds, maps, texts, and every name that the code uses";

    public int Run(string[] words)
    {
        // If two classes claim the same template, no game can start, so nothing else can be checked.
        if (TemplateCheck.ClaimedTwice().ToList() is { Count: > 0 } claimed)
        {
            claimed.ForEach(Console.Error.WriteLine);
            return 1;
        }
        var art = Book.Read(ContentFolder.Of("art"));
        var sounds = SoundBook.Load(Path.GetDirectoryName(ContentFolder.Of("sounds"))!);
        var known = Known(PictureBook.Installed, sounds);
        var (nameCount, unknownNames) = new NameCheck(known).Check([.. Kinds.Floors, typeof(Game).Assembly]);
        var mistakesInTemplates = TemplateCheck.Mistakes(PictureBook.Installed, known).ToList();
        var mistakes = art
            .StrayColors.Concat(sounds.Mistakes())
            .Concat(unknownNames)
            .Concat(MistakesInTables(known))
            .Concat(WorldCheck.Mistakes(Worlds.Table.Rows(), known))
            .Concat(mistakesInTemplates)
            .Concat(mistakesInTemplates.Count > 0 ? [] : MistakesOnMaps(PictureBook.Installed))
            .Concat(MistakesInCatalogues(PictureBook.Installed))
            .Concat(GiftCheck.Mistakes())
            .Concat(HouseCheck.Mistakes())
            .Concat(EventCheck.Mistakes())
            .Concat(LightCheck.Mistakes())
            .Concat(new Translations(ContentFolder.Of("texts")).Faults())
            .Order(StringComparer.Ordinal)
            .ToList();
        foreach (var mistake in mistakes)
            Console.Error.WriteLine(mistake);
        Console.WriteLine($"{nameCount} names, {mistakes.Count} mistakes");
        return mistakes.Count == 0 ? 0 : 1;
    }

    /// <summary>
    /// Finds names in tables for which no content exists. An underscore in a table can stand for a space.
    /// </summary>
    static IEnumerable<string> MistakesInTables(Dictionary<ContentKind, IReadOnlySet<string>> known) =>
        from table in GiftCheck.Tables.Concat([Worlds.Table, Worlds.DepthTable, Stores.Table])
        from row in table.Rows()
        from word in row.Words.Names
        let kind = table.Words.GetValueOrDefault(word)
        let name = row.Words.Text(word)
        where
            kind is not null && !known[kind.Value].Contains(name) && !known[kind.Value].Contains(name.Replace('_', ' '))
        select $"{table.File}, row {row.Row}: no {kind.ToString()!.ToLowerInvariant()} is called \"{name}\"."
            + Likely.Name(name, known[kind.Value]);

    /// <summary>Creates everything that stands on a map, because some names are put together only then.</summary>
    static IEnumerable<string> MistakesOnMaps(PictureBook pictures)
    {
        using var game = GameScene.Create(new Outside { Pictures = pictures });
        var mistakes = new List<string>();
        foreach (var map in MapFolder.Read(mistakes))
        foreach (var thing in map.Things.Where(thing => thing.Code != TileCodes.PLAYER))
        {
            var missing = pictures.MissedBy(() =>
                game.Templates.Make(thing.Template, game.Root, Worlds.Of(map).Dress(thing)).Destroy()
            );
            mistakes.AddRange(missing.Select(mistake => $"maps/{map.Name}, {thing.Template}: {mistake}"));
        }
        return mistakes;
    }

    static IEnumerable<string> MistakesInCatalogues(PictureBook pictures)
    {
        var mistakes = new List<string>();
        var catalogue = new Catalogue(pictures, mistakes.Add);
        foreach (var category in Enum.GetValues<PlayerEquipment.Category>())
            catalogue.Equipment(category);
        catalogue.Heroes();
        mistakes.AddRange(
            from list in DecorationCatalogue.Read(Path.Combine(AppContext.BaseDirectory, "content"), mistakes.Add)
            from item in list.itemList
            from missing in item.Missing(pictures)
            select $"catalogues/{DecorationCatalogue.Files[list.category]}, number {item.id}: {missing}"
        );
        mistakes.AddRange(MistakesInPieces(pictures));
        return mistakes;
    }

    /// <summary>
    /// Creates each piece of the workshop in both forms that players see: on the stage, and on the stage's small
    /// picture.
    /// </summary>
    static IEnumerable<string> MistakesInPieces(PictureBook pictures)
    {
        using var game = GameScene.Create(new Outside { Pictures = pictures });
        var mistakes = new List<string>();
        var catalogue = new WorkshopCatalogue(mistakes.Add);
        foreach (var theme in catalogue.Themes)
        foreach (var piece in catalogue.Objects.Where(theme.Offers))
        {
            var missing = pictures.MissedBy(() =>
            {
                var map = StageText.Begin(theme).Put(piece.At(new(1, 1)));
                game.Templates.Make(piece.Thing.Template, game.Root, Worlds.Of(map).Dress(piece.Thing)).Destroy();
                new StagePicture(map).Destroy();
            });
            mistakes.AddRange(missing.Select(mistake => $"catalogues/pieces, number {piece.id}: {mistake}"));
        }
        return mistakes;
    }

    static Dictionary<ContentKind, IReadOnlySet<string>> Known(PictureBook pictures, SoundBook sounds)
    {
        var subjects = pictures.Subjects.Select(pictures.Subject).ToList();
        return new()
        {
            // A lone picture may be called by its subject's name.
            [ContentKind.Picture] = subjects
                .SelectMany(subject => subject.Pictures.Values.Select(picture => picture.Name))
                .Concat(
                    subjects
                        .Where(subject => subject.Pictures.ContainsKey(subject.Name))
                        .Select(subject => subject.Name)
                )
                .ToHashSet(),
            [ContentKind.Subject] = subjects.Select(subject => subject.Name).ToHashSet(),
            [ContentKind.Clip] = subjects.SelectMany(subject => subject.Clips.Keys).ToHashSet(),
            [ContentKind.Particles] = subjects
                .SelectMany(subject => subject.Particles.Keys.Select(effect => $"{subject.Name}/{effect}"))
                .ToHashSet(),
            [ContentKind.Sound] = sounds.Effects.ToHashSet(),
            [ContentKind.Music] = sounds.Clips.ToHashSet(),
            [ContentKind.Playlist] = sounds.Playlists.ToHashSet(),
            [ContentKind.Text] = TextFile
                .Parse(File.ReadAllText(Path.Combine(ContentFolder.Of("texts"), "English.txt")))
                .Keys.ToHashSet(),
            [ContentKind.Template] = Kinds
                .Marked<TemplateAttribute>()
                .Select(static template => template.Mark.Name)
                .ToHashSet(),
        };
    }
}

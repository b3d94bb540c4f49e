using Velmora.Engine;
using Velmora.Engine.Art;

namespace Velmora.Tools.Sheets;

/// <summary>Shows all clothes on dog and cat, to judge how they fit.</summary>
sealed class Wardrobe(Game game)
{
    /// <summary>The pictures that show whether clothes fit: standing, hopping and seated.</summary>
    static readonly string[] fittings = ["front", "front-hop-3", "ride"];

    /// <summary>Further pictures of a hero in clothes, which are shown in one colour only.</summary>
    static readonly string[] otherViews = ["side", "back", "side-hop-3", "back-hop-3", "ride-front", "ride-back"];

    readonly HeroFigures heroes = new(game);

    /// <summary>Everything that heroes can wear: subjects with an icon and with the views of a hero.</summary>
    IEnumerable<Subject> Clothes =>
        game
            .Pictures.Subjects.Select(game.Pictures.Subject)
            .Where(subject => HeroFigures.IsLayer(subject) && subject.Pictures.ContainsKey("icon"));

    public void AddTo(Board board)
    {
        foreach (var piece in Clothes)
            board.Add(piece.Name.Replace('_', ' '), Worn(piece));
    }

    /// <summary>
    /// A piece of clothing in every colour on dog and cat, then in further views in one colour, then its icons.
    /// </summary>
    IEnumerable<Figure> Worn(Subject piece)
    {
        var dyes = piece.Colors.Keys.DefaultIfEmpty<string?>(null).ToList();
        foreach (var dye in dyes)
        foreach (var (i, animal) in HeroFigures.Animals.Index())
        foreach (var picture in fittings)
            yield return heroes.Dressed(animal, HeroFigures.Dyed(piece, dye), picture) with
            {
                Name = i == 0 && picture == fittings[0] ? dye ?? "" : "",
            };
        foreach (var (i, picture) in otherViews.Index())
            yield return heroes.Dressed(HeroFigures.Animals[i % 2], HeroFigures.Dyed(piece, dyes[0]), picture);
        foreach (var dye in dyes)
            yield return heroes.IconOf(HeroFigures.Dyed(piece, dye));
    }
}

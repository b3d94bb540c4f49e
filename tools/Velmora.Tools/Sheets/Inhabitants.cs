using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Art;

namespace Velmora.Tools.Sheets;

/// <summary>Shows all enemies, then all props that stand on maps, in every clip and as silhouettes.</summary>
/// <param name="seen">The names of all subjects that appear on maps.</param>
sealed class Inhabitants(Game game, IReadOnlySet<string> seen)
{
    /// <summary>Small pictures that the game draws above or below others. They aren't shown on their own.</summary>
    static readonly string[] marks = ["shadow", "alert", "enemy", "talk"];

    public void AddTo(Board board)
    {
        var enemies = Enemies().Distinct().ToList();
        var props = seen.Except(marks)
            .Where(name => !IsHero(name))
            .Order(StringComparer.Ordinal)
            .Select(game.Pictures.Subject)
            .Except(enemies)
            .ToList();
        foreach (var enemy in enemies)
            board.Add(Words(enemy.Name), ByClip(enemy));
        board.Add("Props", props.SelectMany(Together));

        Figure[] all =
        [
            .. HeroFigures.Animals.Select(animal => new HeroFigures(game).Standing(animal) with { Name = animal }),
            .. enemies.Concat(props).Select(Largest),
        ];
        board.Add("Side by side", all);
        board.Add("In one colour", all.Select(figure => figure.Silhouette));
    }

    /// <summary>The pictures of all enemies, except those of later worlds, which aren't drawn yet.</summary>
    IEnumerable<Subject> Enemies()
    {
        foreach (var (type, mark) in Kinds.Marked<TemplateAttribute>())
            if (type.IsAssignableTo(typeof(Enemy)))
            {
                var art = Parameters.Parse(mark.Parameters).Text("art");
                if (game.Pictures.Subjects.Contains(art))
                    yield return game.Pictures.Subject(art);
            }
    }

    bool IsHero(string name) => name == "hero" || HeroFigures.IsLayer(game.Pictures.Subject(name));

    /// <summary>Shows each clip under its name, then the pictures that belong to no clip.</summary>
    static IEnumerable<Figure> ByClip(Subject subject) =>
        subject
            .Clips.Values.SelectMany(clip =>
                Figure.Series(clip.Name, Figure.PicturesOf(subject, clip).Select(part => new Figure("", part)))
            )
            .Concat(WithoutClip(subject));

    /// <summary>Shows each picture once, all of them under the subject's name.</summary>
    static IEnumerable<Figure> Together(Subject subject) =>
        Figure.Series(
            Words(subject.Name),
            PartsOf(subject)
                .DistinctBy(part => part.Picture)
                .Select(part => new Figure("", part))
                .Concat(WithoutClip(subject))
        );

    static IEnumerable<Figure> WithoutClip(Subject subject) =>
        subject
            .Pictures.Values.Except(PartsOf(subject).Select(part => part.Picture))
            .Select(picture => new Figure("", picture));

    static IEnumerable<FigurePart> PartsOf(Subject subject) =>
        subject.Clips.Values.SelectMany(clip => Figure.PicturesOf(subject, clip));

    static Figure Largest(Subject subject) =>
        new(
            Words(subject.Name),
            subject.Pictures.Values.MaxBy(picture => picture.Source.Width * picture.Source.Height)!
        );

    static string Words(string name) => name.Replace('_', ' ');
}

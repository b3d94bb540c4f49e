using Velmora.Engine;
using Velmora.Engine.Art;

namespace Velmora.Tools.Sheets;

/// <summary>Shows dogs and cats in every fur, view and clip, and the pictures around them.</summary>
sealed class Cast(Game game)
{
    static readonly string[] views = ["Front", "Back"];

    readonly HeroFigures heroes = new(game);

    public void AddTo(Board board)
    {
        board.Add("Dog or cat", HeroFigures.Animals.SelectMany(Portraits));
        foreach (var animal in HeroFigures.Animals)
            board.Add($"{animal} in every view and clip", ClipsOf(animal).SelectMany(clip => Play(animal, clip)));
        board.Add("All heroes", heroes.Skins().Select(skin => heroes.Standing(skin, "front")));
        board.Add(
            "From other sides",
            heroes.Skins().SelectMany(skin => new[] { heroes.Standing(skin, "side"), heroes.Standing(skin, "back") })
        );
        board.Add("Their icons and medals", heroes.Skins().SelectMany(heroes.IconsOf));
        board.Add("Around them", new[] { "hero", "revive_behind", "revive_front" }.SelectMany(Pictures));
        board.Add("Portraits", game.Pictures.Subjects.Where(name => name.EndsWith("_portrait")).SelectMany(Pictures));
    }

    /// <summary>The names of the clips that all layers play, then of those that only the head plays.</summary>
    IEnumerable<string> ClipsOf(string animal) =>
        game.Pictures.Subject($"{animal}_body").Clips.Keys.Union(game.Pictures.Subject($"{animal}_head").Clips.Keys);

    /// <summary>
    /// Returns the pictures of a clip. Where only the head has this clip, the body stands still beneath it.
    /// </summary>
    IEnumerable<Figure> Play(string animal, string clip)
    {
        var body = game.Pictures.Subject($"{animal}_body");
        var head = game.Pictures.Subject($"{animal}_head");
        var heads = Figure.PicturesOf(head, head.Clips[clip]).ToList();
        var bodies = body.Clips.TryGetValue(clip, out var same)
            ? Figure.PicturesOf(body, same)
            : Enumerable.Repeat(StandingStill(body, clip), heads.Count);
        var shadow = new FigurePart(game.Pictures["hero/shadow"]);
        return Figure.Series(clip, bodies.Zip(heads, (below, above) => new Figure("", [shadow, below, above])));
    }

    /// <summary>
    /// Returns the picture of a body that stands still, seen from the same side as in a clip. A clip's name ends with
    /// its view, but for the side, and with "2" if there is another one like it: "HurtBack", "HitFront2", "Hurt".
    /// </summary>
    static FigurePart StandingStill(Subject body, string clip)
    {
        var view = views.FirstOrDefault(clip.TrimEnd('2').EndsWith, "");
        return Figure.PicturesOf(body, body.Clips["Idle" + view]).First();
    }

    /// <summary>The animal's large pictures, without those in which it hops: they differ only in its height.</summary>
    IEnumerable<Figure> Portraits(string animal) => Pictures(animal).Where(figure => !figure.Name.Contains("hop"));

    IEnumerable<Figure> Pictures(string subject) =>
        game.Pictures.Subject(subject).Pictures.Select(picture => new Figure(picture.Key, picture.Value));
}

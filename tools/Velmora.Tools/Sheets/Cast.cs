using Velmora.Engine;

namespace Velmora.Tools.Sheets;

/// <summary>Shows dogs and cats in every fur, view and clip, and the pictures around them.</summary>
sealed class Cast(Game game)
{
    static readonly string[] views = ["Front", "", "Back"];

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
        var still = "Idle" + views.FirstOrDefault(view => view != "" && clip.TrimEnd('2').EndsWith(view), "");
        foreach (var (i, part) in Figure.PicturesOf(head, head.Clips[clip]).Index())
        {
            var beneath = body.Clips.TryGetValue(clip, out var same)
                ? Figure.PicturesOf(body, same).ElementAt(i)
                : Figure.PicturesOf(body, body.Clips[still]).First();
            yield return new Figure(i == 0 ? clip : "", [new FigurePart(game.Pictures["hero/shadow"]), beneath, part]);
        }
    }

    IEnumerable<Figure> Portraits(string animal) => Pictures(animal).Where(figure => !figure.Name.Contains("hop"));

    IEnumerable<Figure> Pictures(string subject) =>
        game.Pictures.Subject(subject).Pictures.Select(picture => new Figure(picture.Key, picture.Value));
}

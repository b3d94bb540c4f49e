using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sprites;

namespace Velmora.Tools.Sheets;

/// <summary>
/// Shows dogs and cats in every fur, view and clip, with and without clothes, put together as in the game.
/// </summary>
sealed class Heroes(Game game)
{
    public static readonly string[] Animals = ["dog", "cat"];
    static readonly string[] Views = ["Front", "", "Back"];

    /// <summary>The pictures that show whether clothes fit: standing, hopping and seated.</summary>
    static readonly string[] Fittings = ["front", "front-hop-3", "ride"];

    /// <summary>Further pictures of a hero in clothes, which are shown in one colour only.</summary>
    static readonly string[] OtherViews = ["side", "back", "side-hop-3", "back-hop-3", "ride-front", "ride-back"];

    /// <summary>One of the pictures that make up a hero, with the colours that replace its own.</summary>
    readonly record struct Layer(Subject Subject, IReadOnlyList<ColorPair> Colors);

    /// <summary>Everything that heroes can wear: subjects with an icon and with the views of a hero.</summary>
    IEnumerable<Subject> Clothes =>
        game
            .Pictures.Subjects.Select(game.Pictures.Subject)
            .Where(subject => IsLayer(subject) && subject.Pictures.ContainsKey("icon"));

    public static bool IsLayer(Subject subject) => subject.Clips.ContainsKey("IdleFront");

    public void AddTo(Board board)
    {
        board.Add("Dog or cat", Animals.SelectMany(Portraits));
        foreach (var animal in Animals)
            board.Add($"{animal} in every view and clip", ClipsOf(animal).SelectMany(clip => Play(animal, clip)));
        board.Add("All heroes", Skins().Select(skin => Standing(skin, "front")));
        board.Add(
            "From other sides",
            Skins().SelectMany(skin => new[] { Standing(skin, "side"), Standing(skin, "back") })
        );
        board.Add("Their icons and medals", Skins().SelectMany(Icons));
        board.Add("Around them", Pictures("hero").Concat(Pictures("revive_behind")).Concat(Pictures("revive_front")));
        board.Add("Portraits", game.Pictures.Subjects.Where(name => name.EndsWith("_portrait")).SelectMany(Pictures));
    }

    public void AddClothesTo(Board board)
    {
        foreach (var piece in Clothes)
            board.Add(piece.Name.Replace('_', ' '), Worn(piece));
    }

    public Figure Standing(string animal) => Standing(animal, "front") with { Name = animal };

    public Figure Standing(string animal, string picture) => Standing(SkinOf(animal, ""), picture);

    // ---- clothes

    /// <summary>
    /// A piece of clothing in every colour on dog and cat, then in further views in one colour, then its icons.
    /// </summary>
    IEnumerable<Figure> Worn(Subject piece)
    {
        var dyes = piece.Colors.Keys.DefaultIfEmpty("").ToList();
        foreach (var dye in dyes)
        foreach (var (i, animal) in Animals.Index())
        foreach (var picture in Fittings)
            yield return Dressed(animal, Dyed(piece, dye), picture) with
            {
                Name = i == 0 && picture == Fittings[0] ? dye : "",
            };
        foreach (var (i, picture) in OtherViews.Index())
            yield return Dressed(Animals[i % 2], Dyed(piece, dyes[0]), picture);
        foreach (var dye in dyes)
            yield return new Figure("", Part(Dyed(piece, dye), "icon"));
    }

    static Layer Dyed(Subject subject, string dye) => new(subject, dye == "" ? [] : subject.Colors[dye]);

    Figure Dressed(string animal, Layer piece, string picture)
    {
        var (body, head) = SkinOf(animal, "");
        return Stack(picture, body, piece, head);
    }

    // ---- furs and hats

    /// <summary>The bodies and heads of all heroes, in each of their colours.</summary>
    IEnumerable<(Layer Body, Layer Head)> Skins() =>
        from name in game.Pictures.Subjects
        where name.EndsWith("_head")
        from dye in game.Pictures.Subject(name).Colors.Keys.Prepend("")
        select SkinOf(name[..^"_head".Length], dye);

    /// <summary>
    /// Returns a hero's body and head. A hat is part of the head's picture, so its wearer has the usual body of his
    /// animal. The head's colours apply to the body, too.
    /// </summary>
    (Layer Body, Layer Head) SkinOf(string name, string dye)
    {
        var head = Dyed(game.Pictures.Subject($"{name}_head"), dye);
        var body = game.Pictures.Subjects.Contains($"{name}_body") ? name : name.Split('_')[0];
        return (head with { Subject = game.Pictures.Subject($"{body}_body") }, head);
    }

    Figure Standing((Layer Body, Layer Head) skin, string picture) => Stack(picture, skin.Body, skin.Head);

    IEnumerable<Figure> Icons((Layer Body, Layer Head) skin)
    {
        var stills = skin.Head with { Subject = game.Pictures.Subject(skin.Head.Subject.Name[..^"_head".Length]) };
        yield return new Figure("", Part(stills, "icon"));
        yield return new Figure("", Part(stills, "medal"));
    }

    // ---- putting together

    Figure Stack(string picture, params Layer[] layers) =>
        new("", [new FigurePart(game.Pictures["hero/shadow"]), .. layers.Select(layer => Part(layer, picture))]);

    FigurePart Part(Layer layer, string picture) =>
        new(layer.Subject.Pictures[picture]) { Look = Look.Plain with { Palette = PaletteOf(layer) } };

    int PaletteOf(Layer layer)
    {
        var (name, picture) = (layer.Subject.Name, layer.Subject.Pictures.Keys.First());
        var sprite = game.Root.AddChild(name).Add(new Sprite($"{name}/{picture}"));
        ColorSwapTool.Instance.ChangeToTargetColors(
            sprite,
            [.. layer.Colors.Select(pair => new ColorSwapColors(pair))]
        );
        return sprite.Palette;
    }

    // ---- clips

    /// <summary>The names of the clips that all layers play, then of those that only the head plays.</summary>
    IEnumerable<string> ClipsOf(string animal) =>
        game.Pictures.Subject($"{animal}_body").Clips.Keys.Union(game.Pictures.Subject($"{animal}_head").Clips.Keys);

    IEnumerable<Figure> Play(string animal, string clip)
    {
        var (body, head) = (game.Pictures.Subject($"{animal}_body"), game.Pictures.Subject($"{animal}_head"));
        var still = "Idle" + Views.FirstOrDefault(view => view != "" && clip.TrimEnd('2').EndsWith(view), "");
        foreach (var (i, part) in Figure.PicturesOf(head, head.Clips[clip]).Index())
        {
            var moves = body.Clips.TryGetValue(clip, out var same);
            var beneath = Figure.PicturesOf(body, moves ? same! : body.Clips[still]).ElementAt(moves ? i : 0);
            yield return new Figure(i == 0 ? clip : "", [new FigurePart(game.Pictures["hero/shadow"]), beneath, part]);
        }
    }

    IEnumerable<Figure> Portraits(string animal) => Pictures(animal).Where(figure => !figure.Name.Contains("hop"));

    IEnumerable<Figure> Pictures(string subject) =>
        game.Pictures.Subject(subject).Pictures.Select(picture => new Figure(picture.Key, picture.Value));
}

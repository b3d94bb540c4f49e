using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;

namespace Velmora.Tools.Sheets;

/// <summary>Dog and cat in every view and clip, bare and in clothes of each colour, as the game puts them together.</summary>
sealed class Heroes(Game game)
{
    public static readonly string[] Clothes = ["trousers", "shoes", "shirt"];
    public static readonly string[] Animals = ["dog", "cat"];
    static readonly string[] Views = ["Front", "", "Back"];

    readonly Subject dress = game.Pictures.Subject(Clothes[^1]);

    /// <summary>The drawn colour first.</summary>
    IEnumerable<string> Colours => dress.Colors.Keys.Prepend("");

    public void AddTo(Board board)
    {
        board.Add("Dog or cat", Animals.SelectMany(Portraits));
        foreach (var animal in Animals)
            board.Add($"{animal} in every view and clip", ClipsOf(animal).SelectMany(clip => Play(animal, clip, null)));
        board.Add("Five layers", Animals.SelectMany(Layers));
        foreach (var colour in Colours)
            board.Add(
                $"Dressed in {(colour == "" ? "sky" : colour)}",
                Animals.SelectMany(animal => ClipsOf(animal).SelectMany(clip => Play(animal, clip, colour)))
            );
        board.Add("Around them", Pictures("hero").Concat(Pictures("revive_behind")).Concat(Pictures("revive_front")));
        board.Add("Portraits", game.Pictures.Subjects.Where(name => name.EndsWith("_portrait")).SelectMany(Pictures));
    }

    /// <summary>What all layers play, then what the head plays alone while they breathe.</summary>
    IEnumerable<string> ClipsOf(string animal) =>
        dress.Clips.Keys.Union(game.Pictures.Subject($"{animal}_head").Clips.Keys);

    IEnumerable<Figure> Play(string animal, string clip, string? colour)
    {
        var layers = Layers(animal, colour).ToList();
        var head = layers[^1].Subject;
        var still = "Idle" + Views.FirstOrDefault(view => view != "" && clip.TrimEnd('2').EndsWith(view), "");
        var length = Figure.PicturesOf(head, head.Clips[clip]).Count();
        for (var i = 0; i < length; i++)
            yield return new Figure(
                i == 0 ? clip : "",
                [
                    new FigurePart(game.Pictures["hero/shadow"]),
                    .. layers.Select(layer => Part(layer, layer.Subject.Clips.GetValueOrDefault(clip), still, i)),
                ]
            );
    }

    static FigurePart Part((Subject Subject, int Palette) layer, Clip? clip, string still, int index) =>
        Figure.PicturesOf(layer.Subject, clip ?? layer.Subject.Clips[still]).ElementAt(clip is null ? 0 : index) with
        {
            Look = Look.Plain with { Palette = layer.Palette },
        };

    IEnumerable<(Subject Subject, int Palette)> Layers(string animal, string? colour)
    {
        yield return (game.Pictures.Subject($"{animal}_body"), 0);
        foreach (var piece in colour is null ? [] : Clothes.Select(game.Pictures.Subject))
            yield return (piece, PaletteOf(piece, colour!));
        yield return (game.Pictures.Subject($"{animal}_head"), 0);
    }

    int PaletteOf(Subject piece, string colour)
    {
        var sprite = game.Root.AddChild(piece.Name).Add(new Engine.Sprites.Sprite($"{piece.Name}/front"));
        var pairs = colour == "" ? [] : piece.Colors[colour];
        ColorSwapTool.Instance.ChangeToTargetColors(sprite, [.. pairs.Select(pair => new ColorSwapColors(pair))]);
        return sprite.Palette;
    }

    IEnumerable<Figure> Portraits(string animal) =>
        Pictures(animal)
            .Where(figure => !figure.Name.Contains("hop"))
            // Their faces in all furs and hats need no name.
            .Select(figure => figure.Name.StartsWith("icon-") ? figure with { Name = "" } : figure);

    public Figure Standing(string animal) => Play(animal, "IdleFront", null).First() with { Name = animal };

    IEnumerable<Figure> Layers(string animal) =>
        Layers(animal, "").Select(layer => new Figure(layer.Subject.Name, layer.Subject.Pictures["front"]));

    IEnumerable<Figure> Pictures(string subject) =>
        game.Pictures.Subject(subject).Pictures.Select(picture => new Figure(picture.Key, picture.Value));
}

using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sprites;

namespace Velmora.Tools.Sheets;

/// <summary>Puts dogs and cats together from their layers, in any fur and with any clothes, as the game does.</summary>
sealed class HeroFigures(Game game)
{
    const string HeadSuffix = "_head";

    public static readonly string[] Animals = ["dog", "cat"];

    /// <summary>One of the pictures that make up a hero, with the colours that replace its own.</summary>
    public readonly record struct Layer(Subject Subject, IReadOnlyList<ColorPair> Colors);

    /// <summary>A hero without clothes. A hat is part of the head's picture.</summary>
    public readonly record struct Skin(string Name, Layer Body, Layer Head);

    public static bool IsLayer(Subject subject) => subject.Clips.ContainsKey("IdleFront");

    /// <param name="dye">One of the subject's colours; null for those in which it is painted.</param>
    public static Layer Dyed(Subject subject, string? dye) => new(subject, dye is null ? [] : subject.Colors[dye]);

    /// <summary>All heroes, in each of their colours.</summary>
    public IEnumerable<Skin> Skins() =>
        from name in game.Pictures.Subjects
        where name.EndsWith(HeadSuffix)
        from dye in game.Pictures.Subject(name).Colors.Keys.Prepend<string?>(null)
        select SkinOf(name[..^HeadSuffix.Length], dye);

    /// <summary>
    /// Returns a hero's body and head. Whoever wears a hat has the usual body of his animal. The head's colours apply
    /// to the body, too.
    /// </summary>
    Skin SkinOf(string name, string? dye = null)
    {
        var head = Dyed(game.Pictures.Subject(name + HeadSuffix), dye);
        var body = game.Pictures.Subjects.Contains($"{name}_body") ? name : name.Split('_')[0];
        return new(name, head with { Subject = game.Pictures.Subject($"{body}_body") }, head);
    }

    public Figure Standing(string animal, string picture = "front") => Standing(SkinOf(animal), picture);

    public Figure Standing(Skin skin, string picture) => Stack(picture, skin.Body, skin.Head);

    public Figure Dressed(string animal, Layer piece, string picture)
    {
        var skin = SkinOf(animal);
        return Stack(picture, skin.Body, piece, skin.Head);
    }

    public Figure IconOf(Layer piece) => new("", Part(piece, "icon"));

    /// <summary>Returns the hero's icon and his medal.</summary>
    public IEnumerable<Figure> IconsOf(Skin skin)
    {
        var stills = skin.Head with { Subject = game.Pictures.Subject(skin.Name) };
        yield return IconOf(stills);
        yield return new Figure("", Part(stills, "medal"));
    }

    Figure Stack(string picture, params Layer[] layers) =>
        new("", [new FigurePart(game.Pictures["hero/shadow"]), .. layers.Select(layer => Part(layer, picture))]);

    FigurePart Part(Layer layer, string picture) =>
        new(layer.Subject.Pictures[picture]) { Look = Look.Plain with { Palette = PaletteOf(layer) } };

    int PaletteOf(Layer layer)
    {
        var name = layer.Subject.Name;
        var picture = layer.Subject.Pictures.Keys.First();
        var sprite = game.Root.AddChild(name).Add(new Sprite($"{name}/{picture}"));
        ColorSwapTool.Instance.ChangeToTargetColors(sprite, ColorSwapColors.Of(layer.Colors));
        sprite.Object.Destroy();
        return sprite.Palette;
    }
}

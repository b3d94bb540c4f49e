using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sprites;
using Velmora.House;

namespace Velmora.Tools.Sheets;

/// <summary>Shows all furniture from each side and in each colour, with its icon, and with a dog on every seat.</summary>
sealed class Furnishings(Game game)
{
    static readonly PixelArea sampleArea = new(0, 0, 96, 64);

    public void AddTo(Board board)
    {
        foreach (var list in HouseEditorManager.Instance.itemLists)
            board.Add($"{list.category}", list.itemList.SelectMany(Views));
    }

    IEnumerable<Figure> Views(DecorationItem item)
    {
        var name = $"{item.id}";
        if (item.type is DecorationItem.Type.Floor or DecorationItem.Type.Wall)
        {
            var picture = item.type == DecorationItem.Type.Floor ? DecorationPictures.Floor : DecorationPictures.Wall;
            yield return new Figure(name, Part(item, game.Pictures[$"{item.art}/{picture}"].Cut(sampleArea)));
            name = "";
        }
        else
            foreach (var facing in item.Facings())
            {
                yield return FigureOf(item, facing, name);
                name = "";
            }
        yield return new Figure(name, Part(item, game.Pictures[item.iconSprite]));
    }

    Figure FigureOf(DecorationItem item, Direction facing, string name)
    {
        var piece = game.Root.AddChild("Piece").Add<DecorationItemPrefab>();
        piece.Set(item);
        piece.SetCurrentRotation(Enum.GetValues<Direction>().First(turn => item.FacingDirection(turn) == facing));
        piece.SetDepth(0);
        var parts = piece
            .Object.FindAllBelow<Sprite>()
            .Where(sprite => sprite.Picture is not null)
            .Select(sprite =>
                (
                    sprite.Order,
                    Part: new FigurePart(sprite.Picture!) { Look = Look.Plain with { Palette = sprite.Palette } }
                )
            );
        if (item.category == DecorationItem.Category.Seat)
            parts = parts.Concat(DogOn(piece, facing).Select(part => (Extensions.GetSortingOrder(0) + 5, part)));
        return new Figure(name, [.. parts.OrderBy(piece => piece.Order).Select(piece => piece.Part)]);
    }

    /// <summary>A dog that sits on the seat.</summary>
    IEnumerable<FigurePart> DogOn(DecorationItemPrefab seat, Direction facing)
    {
        var view = facing switch
        {
            Direction.Up => "back",
            Direction.Down => "front",
            _ => "side",
        };
        var place = new Vector2((1 - seat.CustomSize.x) / 2f, 0) + seat.GetPositionBasedOnRotation();
        return new HeroFigures(game)
            .Standing("dog", view)
            .Parts.Skip(1)
            .Select(part =>
                part with
                {
                    Pose = Pose.Rest with
                    {
                        Shift = place * Frame.ArtPixels,
                        // Heroes are drawn looking to the left.
                        Scale = new(view == "side" ? -1 : 1, 1),
                    },
                }
            );
    }

    FigurePart Part(DecorationItem item, Picture picture)
    {
        var sprite = game.Root.AddChild(item.art).Add(new Sprite { Picture = picture });
        ColorSwapTool.Instance.ChangeToTargetColors(sprite, item.ColorSwaps(game.Pictures));
        return new FigurePart(picture) { Look = Look.Plain with { Palette = sprite.Palette } };
    }
}

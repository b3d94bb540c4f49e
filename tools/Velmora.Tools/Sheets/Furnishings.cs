using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sprites;
using Velmora.House;

namespace Velmora.Tools.Sheets;

/// <summary>
/// Shows all furniture from each side and in each colour, with its icon, and with a dog on every seat.
/// </summary>
sealed class Furnishings(Game game)
{
    /// <summary>How far whoever sits on a seat is drawn above it. The seat's front part lies still higher.</summary>
    const int OrderOnSeat = 5;

    static readonly PixelArea sampleArea = new(0, 0, 96, 64);

    readonly record struct Layer(int Order, FigurePart Part);

    public void AddTo(Board board)
    {
        foreach (var list in HouseEditorManager.Instance.itemLists)
            board.Add($"{list.category}", list.itemList.SelectMany(Views));
    }

    /// <summary>Shows a piece from each side, then its icon.</summary>
    IEnumerable<Figure> Views(DecorationItem item)
    {
        var views = item.type switch
        {
            DecorationItem.Type.Floor => [Sample(item, DecorationPictures.Floor)],
            DecorationItem.Type.Wall => [Sample(item, DecorationPictures.Wall)],
            _ => item.Facings().Select(facing => Standing(item, facing)),
        };
        return Figure.Series($"{item.id}", views.Append(new("", Dyed(item, game.Pictures[item.iconSprite]))));
    }

    /// <summary>A part of a floor or wall, which are too large to be shown whole.</summary>
    Figure Sample(DecorationItem item, string picture) =>
        new("", Dyed(item, game.Pictures[$"{item.art}/{picture}"].Cut(sampleArea)));

    Figure Standing(DecorationItem item, Direction facing)
    {
        var piece = game.Root.AddChild("Piece").Add<DecorationItemPrefab>();
        piece.Set(item);
        piece.SetCurrentRotation(Enum.GetValues<Direction>().First(turn => item.FacingDirection(turn) == facing));
        piece.SetDepth(0);
        var layers =
            from sprite in piece.Object.FindAllBelow<Sprite>()
            where sprite.Picture is not null
            select new Layer(
                sprite.Order,
                new FigurePart(sprite.Picture!) { Look = Look.Plain with { Palette = sprite.Palette } }
            );
        if (item.category == DecorationItem.Category.Seat)
            layers = layers.Concat(
                DogOn(piece, facing).Select(part => new Layer(Extensions.GetSortingOrder(0) + OrderOnSeat, part))
            );
        return new Figure("", [.. layers.OrderBy(layer => layer.Order).Select(layer => layer.Part)]);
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
        var middle = new Vector2((1 - seat.CustomSize.x) / 2f, 0);
        var place = middle + seat.GetPositionBasedOnRotation();
        return new HeroFigures(game)
            .Standing("dog", view)
            // The first part is the shadow, which lies on the ground.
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

    /// <summary>A picture in the colours of this piece, because several pieces share their art.</summary>
    FigurePart Dyed(DecorationItem item, Picture picture)
    {
        var sprite = game.Root.AddChild(item.art).Add(new Sprite { Picture = picture });
        ColorSwapTool.Instance.ChangeToTargetColors(sprite, item.ColorSwaps(game.Pictures));
        return new FigurePart(picture) { Look = Look.Plain with { Palette = sprite.Palette } };
    }
}

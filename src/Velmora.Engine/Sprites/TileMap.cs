using System.Numerics;
using System.Runtime.InteropServices;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Sprites;

/// <summary>
/// A layer of a map: many pictures that stand still on its cells. Cell {0, 0} is the upper left one; rows count
/// downwards. Pictures out of sight cost next to nothing.
/// </summary>
public sealed class TileMap : Drawable
{
    readonly List<Piece> pieces = [];

    /// <param name="Reach">How far the picture reaches from its place, at most, on any side.</param>
    readonly record struct Piece(
        Picture Picture,
        Vector2 Place,
        float Reach,
        int X,
        int Row,
        int Order,
        bool IsFlipped,
        LitBy Light,
        int Palette = 0
    );

    /// <summary>A colour that is multiplied with all pictures; its opacity fades them.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>A row of the palette table; 0 for the pictures' own colours.</summary>
    public int Palette { get; set; }

    /// <summary>
    /// The line at which a neighbouring map begins, in this map's own space. Pictures beyond the line, in the direction
    /// of <c>Way</c>, are left to the neighbour. None is cut, so trees of both maps stand side by side. A picture that
    /// reaches back as far as <c>Sight</c> behind the line stays, because the player sees it.
    /// </summary>
    public (Vector2 Place, Vector2 Way, float Sight)? Border { get; set; }

    /// <summary>
    /// Any picture of the map. A recoloured map has only pictures of one subject, so this one is enough to find it.
    /// </summary>
    public Picture? FirstPicture => pieces.Count > 0 ? pieces[0].Picture : null;

    /// <summary>
    /// Adds a picture to a cell, over what lies there already. Its pivot is at the middle of the cell.
    /// </summary>
    /// <param name="shift">An offset from the middle of the cell in art pixels, y upwards.</param>
    /// <param name="order">A drawing order that is added to the map's own.</param>
    public void Lay(
        Picture picture,
        int x,
        int row,
        Vector2 shift = default,
        int order = 0,
        bool isFlipped = false,
        LitBy light = LitBy.Lamps
    )
    {
        var place = new Vector2(x + 0.5f, 0.5f - row) + shift / Frame.ArtPixels;
        var reach = Vector2.Max(picture.Pivot, picture.Size - picture.Pivot);
        pieces.Add(new(picture, place, Math.Max(reach.X, reach.Y) / Frame.ArtPixels, x, row, order, isFlipped, light));
    }

    /// <summary>Adds everything that lies on another map.</summary>
    public void Lay(TileMap other) => pieces.AddRange(other.pieces);

    /// <summary>Removes everything that was added to a cell.</summary>
    public void Clear(int x, int row) => pieces.RemoveAll(piece => piece.X == x && piece.Row == row);

    public void Clear() => pieces.Clear();

    /// <summary>
    /// Gives each piece another picture and a row of the palette table. The new pictures may belong to many subjects.
    /// </summary>
    public void Dress(Func<Picture, (Picture Picture, int Palette)> costume)
    {
        for (var i = 0; i < pieces.Count; i++)
        {
            var (picture, palette) = costume(pieces[i].Picture);
            pieces[i] = pieces[i] with { Picture = picture, Palette = palette };
        }
    }

    /// <summary>Whether one of the map's pictures hides a thing with this drawing order at a point.</summary>
    public bool Covers(Vector2 place, int order)
    {
        place -= Object.Position;
        foreach (ref readonly var piece in CollectionsMarshal.AsSpan(pieces))
            if (
                Math.Abs(place.X - piece.Place.X) <= piece.Reach
                && Math.Abs(place.Y - piece.Place.Y) <= piece.Reach
                && Order + piece.Order > order
                && piece.Picture.Covers((place - piece.Place) * Frame.ArtPixels, piece.IsFlipped)
            )
                return true;
        return false;
    }

    public override void Draw(DrawList list)
    {
        if (Tint.A <= 0)
            return;
        const float unit = 1f / Frame.ArtPixels;
        var world = Object.World;
        var place = new Matrix3x2(world.M11 * unit, world.M12 * unit, world.M21 * unit, world.M22 * unit, 0, 0);
        var flipped = place with { M11 = -place.M11, M12 = -place.M12 };
        var look = new Look(Tint, Palette: Palette);
        var inDusk = look with { Tint = Tint * list.Ambient, Unlit = true };
        var asThing = list.Lit(look);
        var byItself = look with { Unlit = true };
        var centre = (list.View.Least + list.View.Most) / 2;
        var sight = (list.View.Most - list.View.Least) / 2;
        var scale = Math.Max(Object.LocalScale.X, Object.LocalScale.Y);
        foreach (ref readonly var piece in CollectionsMarshal.AsSpan(pieces))
        {
            if (IsLeftToNeighbour(piece))
                continue;
            var where = Vector2.Transform(piece.Place, world);
            var beyond = Vector2.Abs(where - centre) - sight;
            if (Math.Max(beyond.X, beyond.Y) > piece.Reach * scale)
                continue;
            ref var turned = ref piece.IsFlipped ? ref flipped : ref place;
            turned.Translation = where;
            ref var plain = ref piece.Light == LitBy.Lamps ? ref look : ref byItself;
            if (piece.Light == LitBy.Dusk)
                plain = ref inDusk;
            else if (piece.Light == LitBy.Things)
                plain = ref asThing;
            list.Add(
                piece.Picture,
                turned,
                Order + piece.Order,
                piece.Palette == 0 ? plain : plain with { Palette = piece.Palette }
            );
        }
    }

    bool IsLeftToNeighbour(in Piece piece)
    {
        if (Border is not var (place, way, sight))
            return false;
        var beyond = Vector2.Dot(piece.Place - place, way);
        return beyond > 0 && beyond + sight > ReachAgainst(way, piece);
    }

    /// <summary>Returns how far a piece reaches back from its place towards this map's side of a border.</summary>
    static float ReachAgainst(Vector2 way, in Piece piece)
    {
        var (before, after) = (piece.Picture.Pivot, piece.Picture.Size - piece.Picture.Pivot);
        if (piece.IsFlipped)
            (before.X, after.X) = (after.X, before.X);
        var pixels =
            way.X > 0 ? before.X
            : way.X < 0 ? after.X
            : way.Y > 0 ? after.Y
            : before.Y;
        return pixels / Frame.ArtPixels;
    }
}

using static Velmora.Painter.Subjects.Town.Stores.StoreRoom;

namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>The frame around each store, and the light that falls in.</summary>
sealed class StoreFrame : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("store_frame/frame", Frame);
        album.Add("store_frame/sunbeam", Sunbeam);
    }

    /// <summary>The light that falls through a window onto the floor, with the shadow of its bars.</summary>
    static Picture Sunbeam() =>
        new(
            62,
            66,
            (column, row) =>
            {
                var across = column + 0.5 - 17 - row * 0.42;
                var isLit = Abs(across) is > 1.6 and < 17 && Abs(row - 33) > 1.6;
                return isLit ? Colour(Cream, Shine, 110) : Rgba.Clear;
            }
        );
}

namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>
/// A piece of clothing is a sheet: its layer in every pose, and its icon. Most are painted in Berry with a trim in
/// Gold, because those are the ramps that the dyes of shirt.txt replace.
/// </summary>
static class Hangers
{
    public static void AddPiece(this Album album, string sheet, Action<Shirt> wear, Func<Icon> icon) =>
        album.AddPiece(sheet, (view, pose) => new Shirt(view, pose), wear, icon);

    public static void AddPiece(this Album album, string sheet, Action<Pants> wear, Func<Icon> icon) =>
        album.AddPiece(sheet, (view, pose) => new Pants(view, pose), wear, icon);

    public static void AddPiece(this Album album, string sheet, Action<Shoes> wear, Func<Icon> icon) =>
        album.AddPiece(sheet, (view, pose) => new Shoes(view, pose), wear, icon);

    static void AddPiece<T>(this Album album, string sheet, Func<View, Pose, T> hanger, Action<T> wear, Func<Icon> icon)
        where T : Garment
    {
        album.AddLayer(
            sheet,
            (view, pose) =>
            {
                var piece = hanger(view, pose);
                wear(piece);
                return piece;
            }
        );
        album.Add($"{sheet}/icon", () => icon().Image());
    }
}

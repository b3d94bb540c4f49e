namespace Velmora.Workshop;

/// <summary>
/// The picture of a piece, as it looks on a stage of this place. If it is too high for its frame, the upper part is
/// shown.
/// </summary>
public sealed class PiecePicture : Widget
{
    readonly List<(Picture Picture, Vector2 Place, Pose Pose, Look Look)> layers = [];
    readonly Vector2 low;
    readonly Vector2 size;

    public PiecePicture(WorkshopObject piece, WorkshopTheme theme)
    {
        Clips = true;
        if (piece.icon != "")
            layers.Add((Game.Pictures[piece.icon], Vector2.Zero, Pose.Rest, new Look(Color.White)));
        else
            Copy(piece, theme);
        var high = new Vector2(float.MinValue);
        low = new Vector2(float.MaxValue);
        foreach (var (picture, place, pose, _) in layers)
        {
            var left = pose.Scale.X < 0 ? picture.Size.X - picture.Pivot.X : picture.Pivot.X;
            var corner = place - new Vector2(left, picture.Size.Y - picture.Pivot.Y);
            low = Vector2.Min(low, corner);
            high = Vector2.Max(high, corner + picture.Size);
        }
        size = high - low;
    }

    /// <summary>Copies the sprites of a piece, which is made for that and removed again.</summary>
    void Copy(WorkshopObject piece, WorkshopTheme theme)
    {
        var words = theme.IsTestRoom ? piece.Thing.Parameters : Worlds.At(theme.WorldId).Dress(piece.Thing);
        var thing = Game.Templates.Make(piece.Thing.Template, Game.Root, words);
        thing.LocalScale = Vector2.One;
        thing.Get<Props.GridThing>()!.Set(default);
        foreach (var sprite in thing.FindAllBelow<Sprite>().OrderBy(sprite => sprite.Order))
            if (sprite is { Picture: { } picture, Alpha: > 0, Object: { IsActive: true, World.M22: not 0 } })
                layers.Add(
                    (
                        picture,
                        (sprite.Object.Position - thing.Position) * Frame.ArtPixels,
                        Pose.Rest with
                        {
                            Scale = new Vector2(sprite.IsFlipped ? -1 : 1, 1),
                        },
                        new Look(sprite.Tint, Palette: sprite.Palette)
                    )
                );
        thing.Destroy();
    }

    protected override void Draw(Brush brush)
    {
        var corner = Corner + new Vector2((Size.X - size.X) / 2, Math.Min((Size.Y - size.Y) / 2, Size.Y - size.Y));
        foreach (var (picture, place, pose, look) in layers)
            brush.Picture(picture, new Vector2(MathF.Floor(corner.X), MathF.Floor(corner.Y)) + place - low, pose, look);
    }
}

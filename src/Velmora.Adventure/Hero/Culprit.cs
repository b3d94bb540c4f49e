namespace Velmora.Hero;

/// <summary>Whoever has struck him, in a balloon with the hearts that are left: nobody wonders what that was.</summary>
sealed class Culprit(SceneObject hearts)
{
    /// <summary>Of whoever is larger, in pixels.</summary>
    const float MostHeight = 17;
    const float Room = 0.6f;
    const float Padding = 0.5f;
    const float Height = 0.68f;
    const float LastWidth = 1.7f;

    readonly Sprite plate = hearts.AddChild("Balloon").Add(new Sprite("panels/balloon") { IsUnlit = true });
    readonly Sprite portrait = hearts.AddChild("Culprit").Add(new Sprite { IsUnlit = true });

    /// <param name="width">Of the hearts.</param>
    /// <returns>So far they move aside for him.</returns>
    public float Show(Picture? striker, float width, int row)
    {
        var plateSize = new Vector2(width + Room + Padding, Height);
        Show(striker, MostHeight, -(width + Room) / 2 - 0.05f, plateSize, row);
        plate.Object.LocalPosition = new Vector2(-Room / 2, 0);
        return striker is null ? 0 : Room / 2;
    }

    /// <summary>Large: no heart is left.</summary>
    public float ShowAlone(Picture? striker, int row)
    {
        Show(striker, MostHeight * 2, 0, new Vector2(LastWidth, Height * 2), row);
        plate.Object.LocalPosition = Vector2.Zero;
        return 0;
    }

    void Show(Picture? striker, float mostHeight, float x, Vector2 size, int row)
    {
        plate.Object.IsActiveItself = portrait.Object.IsActiveItself = striker is not null;
        if (striker is null)
            return;
        portrait.Picture = striker;
        var scale = Math.Min(1, mostHeight / striker.Size.Y);
        portrait.Object.LocalScale = new Vector2(scale);
        // He stands on the balloon's lower edge.
        var foot = (striker.Size.Y - striker.Pivot.Y) * scale / Frame.ArtPixels;
        portrait.Object.LocalPosition = new Vector2(x, 0.1f - size.Y / 2 + foot);
        plate.Size = size;
        plate.UpdateSpriteDepth(row);
        portrait.UpdateSpriteDepth(row, extra: 1);
    }
}

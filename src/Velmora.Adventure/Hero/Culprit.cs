namespace Velmora.Hero;

/// <summary>Whoever has struck him, in a balloon with the hearts that are left: nobody wonders what that was.</summary>
sealed class Culprit(SceneObject hearts)
{
    /// <summary>Of whoever is larger, in pixels.</summary>
    const float MostHeight = 17;
    const float Room = 0.6f;
    const float Padding = 0.5f;
    const float Height = 0.68f;

    readonly Sprite plate = hearts.AddChild("Balloon").Add(new Sprite("panels/balloon") { IsUnlit = true });
    readonly Sprite portrait = hearts.AddChild("Culprit").Add(new Sprite { IsUnlit = true });

    /// <param name="width">Of the hearts.</param>
    /// <returns>So far they move aside for him.</returns>
    public float Show(Picture? striker, float width, int row)
    {
        plate.Object.IsActiveItself = portrait.Object.IsActiveItself = striker is not null;
        if (striker is null)
            return 0;
        portrait.Picture = striker;
        var scale = Math.Min(1, MostHeight / striker.Size.Y);
        portrait.Object.LocalScale = new Vector2(scale);
        // He stands on the balloon's lower edge.
        var foot = (striker.Size.Y - striker.Pivot.Y) * scale / Frame.ArtPixels;
        portrait.Object.LocalPosition = new Vector2(-(width + Room) / 2 - 0.05f, 0.1f - Height / 2 + foot);
        plate.Size = new Vector2(width + Room + Padding, Height);
        plate.Object.LocalPosition = new Vector2(-Room / 2, 0);
        plate.UpdateSpriteDepth(row);
        portrait.UpdateSpriteDepth(row, extra: 1);
        return Room / 2;
    }
}

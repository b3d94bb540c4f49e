namespace Velmora.TownLife;

/// <summary>Pictures of all worlds, side by side. They shrink and darken as they slide away from the middle.</summary>
sealed class WorldCarousel : Pages
{
    const float PageWidth = 214;

    /// <summary>How much a picture shrinks and darkens on its way from the middle to the edge.</summary>
    const float Shrink = 0.6f;
    const float Darken = 0.4f;

    bool isHard;

    public WorldCarousel()
        : base(PageWidth)
    {
        for (var world = 0; world <= Worlds.All.Count; world++)
        {
            var page = world;
            Add(new Widget { new WorldPicture().At(Anchor.Center) }.OnClick(() => GoToScreen(page)));
        }
        PageMoved += UpdateBasedOnDistance;
        this.High(WorldPicture.PictureHeight + 14);
    }

    /// <summary>Shows all worlds, or their hard stages.</summary>
    public void Show(bool isHard)
    {
        this.isHard = isHard;
        for (var world = 0; world < Children.Count; world++)
            PictureOf(Children[world]).Show(world, isHard);
    }

    /// <summary>Shows the world in the middle in a season.</summary>
    public void Dress(string season) => PictureOf(Children[CurrentPage]).Show(CurrentPage, isHard, season);

    static WorldPicture PictureOf(SceneObject page) => (WorldPicture)page.Children[0];

    static void UpdateBasedOnDistance(Widget page, float distance)
    {
        var light = 1 - Darken * distance;
        var picture = PictureOf(page);
        picture.LocalScale = new Vector2(1 - Shrink * distance);
        picture.Color = new Color(light, light, light, 1);
    }
}

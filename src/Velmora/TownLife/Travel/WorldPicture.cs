namespace Velmora.TownLife;

/// <summary>A picture of a world, which floats gently. The pictures of hard stages glow.</summary>
sealed class WorldPicture : Widget
{
    const float BobSeconds = 0.6f;
    const float BobHeight = 3;
    public const float PictureWidth = 256;
    public const float PictureHeight = 132;

    readonly Image image = new Image().Fill();
    readonly Image glow;

    public WorldPicture()
    {
        var floating = new Widget
        {
            image,
            new Image("panels/picture_frame").Fill(-3),
            new Image().Fill(-8).In(out glow),
        }.Fill();
        glow.Add(new Animator("world_pictures") { IsInRealTime = true }).Play("Glow");
        Add(floating);
        LetsTouchesPass = true;
        this.Sized(PictureWidth, PictureHeight);
        floating
            .MoveAnchoredTo(new Vector2(0, BobHeight), BobSeconds)
            .Ease(Ease.InOutQuad)
            .Repeat(Loop.Yoyo)
            .InRealTime();
    }

    public Color Color
    {
        set => image.Color = value;
    }

    /// <summary>Returns a world's picture; behind the last world, one that promises more.</summary>
    static Picture Of(int world, bool isHard)
    {
        var name = world < Worlds.All.Count ? Worlds.At(world).Name.ToLowerInvariant() : "soon";
        return Game.Current.Pictures[isHard ? $"world_pictures/{name}-hard" : $"world_pictures/{name}"];
    }

    /// <param name="season">The season in which the world is shown. A world without that season looks as usual.</param>
    public void Show(int world, bool isHard, string season = "")
    {
        var usual = Of(world, isHard);
        var dressed = $"{usual.Name}-{season}";
        image.Picture = Game.Pictures.Has(dressed) ? Game.Pictures[dressed] : usual;
        glow.IsActiveItself = isHard;
    }
}

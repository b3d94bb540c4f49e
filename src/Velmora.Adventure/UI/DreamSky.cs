namespace Velmora.UI;

/// <summary>
/// The night behind the loading screen's island. The moon stands behind it; clouds drift, and the islands of the other
/// worlds float on both sides, where only a wide window reaches.
/// </summary>
sealed class DreamSky : Widget
{
    /// <summary>How high the moon's middle is above the window's: it frames the island's trees.</summary>
    const float MoonHeight = 4;

    /// <summary>
    /// How far beside the middle the other worlds' islands float. Nearer, they would cover words in tall windows.
    /// </summary>
    const float FarAway = 292;

    /// <summary>The light of the night on things far away.</summary>
    static readonly Color nightTint = Color.Parse("#9c8fc4");

    /// <summary>Where stars twinkle, as shares of the window.</summary>
    static readonly Vector2[] stars =
    [
        new(0.08f, 0.9f),
        new(0.3f, 0.95f),
        new(0.93f, 0.92f),
        new(0.7f, 0.06f),
        new(0.06f, 0.45f),
        new(0.95f, 0.36f),
        new(0.36f, 0.1f),
    ];

    public DreamSky()
    {
        foreach (var star in stars)
            Add(Living("Twinkle").At(star, 0, 0));
        Add(new Image("dream_sky/moon").At(Anchor.Center, 0, MoonHeight));
        Add(Far("Toy").At(Anchor.Center, FarAway, 92));
        Add(Far("Music").At(Anchor.Center, -FarAway, -84));
        Add(Living("CloudBefore").At(new Vector2(0.84f, 0.93f), 0, 0));
        Add(Living("CloudBehind").At(new Vector2(0.2f, 0.06f), 0, 0));
        Add(Living("CloudBehind").At(Anchor.Center, -96, 34));
        Add(Living("CloudBefore").At(Anchor.Center, 104, -64));
        LetsTouchesPass = true;
    }

    static Image Far([ContentName(ContentKind.Clip)] string clip)
    {
        var island = Living(clip);
        island.Tint = nightTint;
        return island;
    }

    static Image Living([ContentName(ContentKind.Clip)] string clip)
    {
        var image = new Image();
        image.Add(new Animator("dream_sky") { IsInRealTime = true }).Play(clip);
        return image;
    }
}

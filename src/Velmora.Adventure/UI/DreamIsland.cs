namespace Velmora.UI;

/// <summary>
/// The floating island of the loading screen. While the bar below it fills, the dog trots across, before the sleeping
/// mushroom and all that grows there.
/// </summary>
sealed class DreamIsland : Widget
{
    /// <summary>How high the middle of the meadow is above the island's lowest stone.</summary>
    const float Meadow = 76;

    /// <summary>How far before the middle of the meadow the dog walks: nothing that grows there may hide it.</summary>
    const float Before = 13;

    /// <summary>Where the dog's way begins and ends, counted from the island's middle.</summary>
    const float WayBegins = -84;

    /// <inheritdoc cref="WayBegins"/>
    const float WayEnds = 84;

    static readonly string[] dogLayers = ["dog_body", "dog_head"];

    /// <summary>Mirrored, because the dog's pictures look to the left.</summary>
    readonly Widget dog = new Widget("Dog") { LocalScale = new Vector2(-1, 1) }.Sized(48, 56);

    readonly List<Animator> gaits = [];

    public DreamIsland(Widget sleeper)
    {
        Add(Swaying("Idle"));
        dog.Add(new Image("hero/shadow").At(Anchor.Bottom, 0, -4));
        foreach (var sheet in dogLayers)
        {
            var layer = new Image { Ground = Anchor.Bottom }.Fill();
            gaits.Add(layer.Add(new Animator(sheet) { IsInRealTime = true }));
            dog.Add(layer);
        }
        Add(sleeper.At(Anchor.Bottom, 8, Meadow - 8));
        Add(Swaying("Front"));
        Add(dog);
        Lead(0, isTrotting: false);
        this.Sized(248, 164);
    }

    /// <param name="way">How much of the way lies behind the dog, from 0 to 1.</param>
    /// <param name="isTrotting">Whether the dog goes on; otherwise it waits.</param>
    public void Lead(float way, bool isTrotting)
    {
        dog.At(Anchor.Bottom, MathF.Round(float.Lerp(WayBegins, WayEnds, way)), Meadow - Before);
        foreach (var gait in gaits)
            if (isTrotting || gait.State == "Trot")
                gait.Trigger(isTrotting ? "Trot" : "Idle");
    }

    static Image Swaying([ContentName(ContentKind.Clip)] string clip)
    {
        var layer = new Image { Ground = Anchor.Bottom }.At(Anchor.Bottom, 0, Meadow);
        layer.Add(new Animator("dream_island") { IsInRealTime = true }).Play(clip);
        return layer;
    }
}

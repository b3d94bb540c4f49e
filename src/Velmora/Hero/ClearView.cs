using Velmora.Props;

namespace Velmora.Hero;

/// <summary>What hides his face pales, and he can be seen through it, until he has gone on.</summary>
sealed class ClearView : Component, IUpdated
{
    const float PaleAlpha = 0.45f;
    const float FadeSeconds = 0.15f;

    /// <summary>The largest things stand so many cells to the right of the one that the grid knows, and so high.</summary>
    const int LargestWidth = 4;
    const int LargestHeight = 3;

    static readonly Vector2 face = new(0, 0.5f);

    readonly List<Sprite> paled = [];
    Player hero = null!;
    Location? seenIn;
    Vector2Int seenFrom;

    protected override void OnCreated() => hero = Object.Get<Player>()!;

    public void Update()
    {
        var grid = LocationManager.Instance;
        if (hero.currentPosIndex == seenFrom && grid.currentLocation == seenIn)
            return;
        (seenIn, seenFrom) = (grid.currentLocation, hero.currentPosIndex);
        foreach (var sprite in paled)
            Fade(sprite, 1);
        paled.Clear();

        if (seenIn is null)
            return;
        var eyes = seenIn.Object.Position + seenFrom.Centre + face;
        for (var row = seenFrom.y + 1; row <= seenFrom.y + LargestHeight; row++)
        for (var x = seenFrom.x - LargestWidth; x <= seenFrom.x + 1; x++)
            if (
                grid.GetAboveFloorTransform(new(x, row)) is { } thing
                && thing.Get<GridThing>()?.OnGrid?.Stops.HasFlag(Stops.Shots) == true
            )
                Pale(thing, eyes);
    }

    void Pale(SceneObject thing, Vector2 eyes)
    {
        if (thing.Get<Sprite>() is { } sprite && sprite.Covers(eyes))
        {
            paled.Add(sprite);
            Fade(sprite, PaleAlpha);
        }
        for (var i = 0; i < thing.Children.Count; i++)
            Pale(thing.Children[i], eyes);
    }

    static void Fade(Sprite sprite, float alpha)
    {
        sprite.KillTweens();
        sprite.FadeTo(alpha, FadeSeconds);
    }
}

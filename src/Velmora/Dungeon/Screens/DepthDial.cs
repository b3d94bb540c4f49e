namespace Velmora.Dungeon;

/// <summary>
/// Half a dial with a segment for each depth. A hand points at today's depth; locked ones are chained.
/// </summary>
sealed class DepthDial : Widget
{
    /// <summary>Angles in degrees, counterclockwise from the top.</summary>
    const float angleFirstLevel = 65;
    const float distanceBetweenLevels = 45;

    /// <summary>The hand starts this many degrees before the first depth.</summary>
    const float RestDegrees = 20;

    internal const float TurnSeconds = 3;
    const float GlowSeconds = 0.5f;
    const float GlowStrength = 0.3f;

    /// <summary>The height of the hand's axis above the lower edge, on the small dial.</summary>
    const float HubHeight = 9;

    readonly string art;
    readonly Image[] segments = [.. Worlds.Depths.Select(_ => new Image())];
    readonly Image[] chains = [.. Worlds.Depths.Select(_ => new Image())];
    readonly Image hand;

    public DepthDial(bool isLarge = false)
    {
        art = isLarge ? "dial_large" : "dial";
        var face = new Image($"{art}/face");
        Add(face);
        foreach (var segment in segments)
            Add(segment);
        foreach (var chain in chains)
            Add(chain);
        var hub = HubHeight * (isLarge ? 2 : 1);
        Add(hand = new Image($"{art}/hand") { Ground = Anchor.Center }.At(Anchor.Bottom, 0, hub));
        hand.Pivot = Anchor.Center;
        var cap = new Image($"{art}/hub").At(Anchor.Bottom, 0, hub);
        cap.Pivot = Anchor.Center;
        Add(cap);
        this.Sized(face.Picture!.Size.X, face.Picture.Size.Y);
    }

    /// <summary>Points the hand at a depth.</summary>
    public void Show(int depth)
    {
        hand.KillTweens();
        hand.LocalRotation = AngleOf(depth);
        Light(depth);
    }

    /// <summary>Points the hand at the depth above this one, from where it will turn.</summary>
    public void ShowBefore(int depth)
    {
        Show(Math.Max(0, depth - 1));
        if (depth == 0)
            hand.LocalRotation = AngleOf(0) + RestDegrees;
    }

    /// <summary>Turns the hand from the depth above to this one.</summary>
    public void TurnTo(int depth)
    {
        ShowBefore(depth);
        hand.TurnTo(AngleOf(depth), TurnSeconds).Ease(Ease.InOutQuad).InRealTime();
    }

    /// <summary>Lights the segments down to this depth, which pulses.</summary>
    public void Light(int depth)
    {
        var progress = DungeonManager.Instance.Progress;
        for (var i = 0; i < segments.Length; i++)
        {
            var look =
                i < depth ? ""
                : i == depth ? "-today"
                : "-shut";
            segments[i].Picture = Game.Pictures[$"{art}/{i}{look}"];
            chains[i].Picture = Game.Pictures[$"{art}/{i}-chain"];
            chains[i].IsActiveItself = i > depth && !progress.IsTilesetUnlocked(i);
            segments[i].KillTweens();
            segments[i].Flash = 0;
        }
        var today = segments[depth];
        Game.Tweens.Value(today, 0, GlowStrength, GlowSeconds, flash => today.Flash = flash)
            .Repeat(Loop.Yoyo)
            .InRealTime();
    }

    static float AngleOf(int depth) => angleFirstLevel - distanceBetweenLevels * depth;
}

namespace Velmora.Workshop;

/// <summary>
/// A world's badge. While it is pressed, a bubble tells how to win it; after a tap, it does so for a moment. A finger
/// that slides on shows the next badge.
/// </summary>
public sealed class ButtonBadgeInfo : Pressable
{
    /// <summary>A shorter press is a tap.</summary>
    const float TapSeconds = 0.35f;

    readonly int badgeId;
    readonly ContainerBadgeInfo info;
    readonly Image badge = new();

    /// <summary>The real time of the press; long ago if the finger has slid since, which is no tap.</summary>
    double pressedAt;

    public ButtonBadgeInfo(int badgeId, ContainerBadgeInfo info)
    {
        this.badgeId = badgeId;
        this.info = info;
        Add(badge);
        Name = $"Badge {badgeId}";
    }

    /// <param name="isSmall">Whether the small picture is used, because the badge stands beside other things.</param>
    public void Show(bool isSmall = false)
    {
        var name = Worlds.All[badgeId].Name.ToLowerInvariant();
        var isWon = WorldBadge.IsWon(badgeId);
        badge.Picture = Game.Pictures[
            isSmall ? $"small_badges/{(isWon ? name : "locked")}" : $"badges/{name}{(isWon ? "" : "-locked")}"
        ];
    }

    protected override void OnPressed(Finger finger)
    {
        base.OnPressed(finger);
        info.Show(badgeId, this);
        pressedAt = Game.Time.Real.Now;
    }

    protected override bool WantsDrag(Vector2 way) => true;

    protected override void OnDragBegan(Finger finger)
    {
        pressedAt = double.NegativeInfinity;
        Read(finger);
    }

    protected override void OnDragged(Finger finger) => Read(finger);

    protected override void OnDragEnded(Finger finger) => info.Hide();

    void Read(Finger finger)
    {
        foreach (var other in Parent!.Children)
            if (other is ButtonBadgeInfo badge && badge.Contains(badge.ToLocal(finger.Position)))
                info.Show(badge.badgeId, badge);
    }

    protected override void OnReleased(Finger finger)
    {
        base.OnReleased(finger);
        if (Game.Time.Real.Now - pressedAt < TapSeconds)
            info.ShowForAMoment(badgeId, this);
        else
            info.Hide();
    }

    protected override void OnSubmitted() => info.ShowForAMoment(badgeId, this);
}

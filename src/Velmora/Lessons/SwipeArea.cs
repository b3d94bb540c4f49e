using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// The lower part of the screen, where the first lesson asks for a swipe. A hand shows the gesture; players with keys
/// or a gamepad see a picture of these instead.
/// </summary>
sealed class SwipeArea : Component
{
    /// <summary>
    /// The area's height as a share of the screen. Swipes don't count higher up, where the hand would hide the hero.
    /// </summary>
    public const float HeightShare = 0.6f;

    public const float BrightAlpha = 0.8f;
    const float DimAlpha = 0.18f;
    const float DimSeconds = 0.2f;
    const float HighlightSeconds = 0.7f;

    /// <summary>How high the text stands above the hand.</summary>
    const float AboveHand = 76;

    /// <summary>How high the text stands above the picture of keys or a gamepad.</summary>
    const float AboveDevice = 106;

    readonly Widget hand = new Image { Ground = Anchor.Top }
        .Sized(24, 31)
        .At(Anchor.Bottom, 0, 36);
    readonly Image device = new Image { LocalScale = new Vector2(2) }.At(Anchor.Bottom, 0, 14);
    readonly Animator gesture;

    public SwipeArea() => gesture = hand.Add(new Animator("hand"));

    public Image Background { get; } = new Image("lesson/swipe_area").Fill(8);
    public Label Text { get; } = new(style: Lettering.On(Tone.Plum).Large());

    /// <summary>Whether the area is flashing, because a swipe began above it.</summary>
    public bool IsHighlighted { get; private set; }

    /// <summary>Whether only the area's frame is left, because the player has understood.</summary>
    public bool IsDim { get; private set; }

    /// <summary>Whether the player steers by keys or a gamepad, so that no swipe is asked for.</summary>
    public bool ShowsDevice => device.IsActiveItself;

    Widget Area => (Widget)Object;

    protected override void OnCreated()
    {
        Area.Add(Background);
        Area.Add(hand);
        Area.Add(device);
        Area.Add(Text);
    }

    /// <param name="picture">A picture of the player's device; null if he swipes or uses a mouse.</param>
    /// <param name="isByMouse">Whether the player uses a mouse, which may begin anywhere on the screen.</param>
    public void Explain([ContentName(ContentKind.Text)] string words, string? picture, bool isByMouse)
    {
        Text.Say(words);
        Text.At(Anchor.Bottom, 0, picture is null ? AboveHand : AboveDevice);
        hand.IsActiveItself = picture is null;
        gesture.Play(isByMouse ? "Tap" : "Swipe");
        Background.IsActiveItself = picture is null && !isByMouse;
        device.IsActiveItself = picture is not null;
        if (picture is not null)
            device.Picture = Game.Pictures[picture];
    }

    /// <summary>Makes the area flash.</summary>
    public void Highlight()
    {
        if (IsHighlighted)
            return;
        IsHighlighted = true;
        IsDim = false;
        Area.KillTweens();
        Text.KillTweens();
        hand.KillTweens();
        hand.Alpha = 1;
        Text.Alpha = 1;
        Text.LocalScale = Vector2.One;
        Area.FadeTo(1, 0.1f);
        Text.ScaleTo(1.3f, 0.15f).Delay(0.1f).Repeat(Loop.Yoyo, 4);
        Background.FadeTo(0.09f, 0.15f).Delay(0.1f).Repeat(Loop.Yoyo, 4);
        Call(EndHighlight, HighlightSeconds);
    }

    void EndHighlight() => IsHighlighted = false;

    /// <summary>
    /// Leaves only the area's frame. A player who has walked with keys doesn't need that either.
    /// </summary>
    public void Dim()
    {
        if (IsDim)
            return;
        Area.KillTweens();
        Area.FadeTo(ShowsDevice ? 0 : DimAlpha, DimSeconds);
        Text.FadeTo(0, DimSeconds);
        hand.FadeTo(0, DimSeconds);
        IsHighlighted = false;
        IsDim = true;
    }
}

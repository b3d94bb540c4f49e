namespace Velmora.UI;

/// <summary>A round button beside the play field, with room for a clock below its picture.</summary>
public sealed class FloatingButton : Pressable
{
    const float PopSeconds = 0.35f;
    const float PaleAlpha = 0.75f;
    const float BeatSeconds = 0.45f;
    const float GlowSeconds = 1;
    const float HopSeconds = 3;
    const float FirstHopSeconds = 1;

    readonly SharedText clock = new();
    readonly Widget face;
    readonly Widget clockPlate;
    readonly Image image;
    readonly Image glow = new Image("hud/glow").At(Anchor.Top, 0, 7).Faded(0);
    readonly Component owner;
    readonly Action hop;

    /// <summary>What the button shows of its key at the moment; null before its first look.</summary>
    bool? beats;

    /// <inheritdoc cref="beats"/>
    bool? glows;
    bool hops;

    public readonly Image notification;

    public FloatingButton(Component owner, ColumnKey key)
    {
        this.owner = owner;
        Key = key;
        Depth = 0;
        hop = Hop;
        var up = Game.Pictures[key.Tone.Of("hud/orb")];
        var down = Game.Pictures[$"{key.Tone.Of("hud/orb")}-down"];
        Add(
            new Widget
            {
                new Image(up).At(Anchor.Top).In(out var orb),
                new Widget { new Image(key.Icon).In(out image) }
                    .At(Anchor.Top, 0, -4)
                    .Sized(42, 34),
            }
                .Fill()
                .In(out face)
        );
        Add(
            clockPlate = new Widget
            {
                new Image("panels/plate_small").Fill((-4, 0)).Floating(),
                new ClockFace(clock, Lettering.Clock).At(Anchor.Center),
            }
                .At(Anchor.Bottom)
                .High(14)
                .Hidden()
        );
        Add(notification = new WaitingMark().Hidden());
        Add(glow);
        StateChanged += () => orb.Picture = IsDown ? down : up;
        this.Sized(42, 56);
        IsActiveItself = false;
    }

    public ColumnKey Key { get; }

    /// <summary>Whether the button's gift is active at the moment, or not ready again.</summary>
    public bool HasGiven => Key.Beats || !Key.IsReady;

    /// <summary>
    /// In a wide window the right direction key leads from the column across the play field to the bar, instead of to
    /// the energy plate, which is nearer but above.
    /// </summary>
    protected override bool UseDirection(Vector2 way)
    {
        var bar = ScreenIngame.Instance.Bottom;
        if (!Game.Outside.Screen.IsLandscape || way.X <= 0 || !bar.IsActive || bar.First is not { } first)
            return false;
        Game.Canvas.Focus.Show(first);
        return true;
    }

    /// <summary>Shows the button as it is now. Its picture may have changed with the season.</summary>
    /// <param name="pops">Whether it pops up before the player's eyes.</param>
    public void Appear(bool pops)
    {
        image.Picture = Game.Pictures[Key.Face];
        Look();
        this.KillTweens();
        IsActiveItself = true;
        LocalScale = pops ? Vector2.Zero : Vector2.One;
        if (pops)
            this.ScaleTo(1, PopSeconds).Ease(Ease.OutBack);
    }

    /// <summary>Updates the button to the present state of its key.</summary>
    public void Look()
    {
        notification.IsActiveItself = Key.HasNews;
        face.Alpha = Key.IsReady ? 1 : PaleAlpha;
        ShowClock();
        if (beats != Key.Beats)
            Beat(Key.Beats);
        if (glows != Key.Glows)
            Glow(Key.Glows);
        if (hops != Key.Hops)
            LetHop(Key.Hops);
    }

    void ShowClock()
    {
        var text = Key.Clock;
        if (clock.Text == text)
            return;
        clock.Text = text;
        clockPlate.IsActiveItself = clock.Text != "";
    }

    void Beat(bool isAtWork)
    {
        beats = isAtWork;
        image.KillTweens();
        image.LocalScale = Vector2.One;
        if (isAtWork)
            image.ScaleTo(1.15f, BeatSeconds).Ease(Ease.InQuad).Repeat(Loop.Yoyo);
    }

    void Glow(bool isLuring)
    {
        glows = isLuring;
        glow.KillTweens();
        glow.Alpha = 0;
        if (isLuring)
            glow.FadeTo(0.25f, GlowSeconds).Repeat(Loop.Yoyo);
    }

    void LetHop(bool isEager)
    {
        hops = isEager;
        owner.CancelCall(hop);
        this.KillTweens();
        LocalScale = Vector2.One;
        if (isEager)
            owner.Call(hop, FirstHopSeconds);
    }

    void Hop()
    {
        LocalScale = Vector2.One;
        this.ScaleTo(1.3f, 0.22f).Ease(Ease.OutQuad).Repeat(Loop.Yoyo, 4);
        owner.Call(hop, HopSeconds);
    }
}

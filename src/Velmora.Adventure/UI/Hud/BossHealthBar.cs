namespace Velmora.UI;

/// <summary>
/// The health bar and the name of a boss, shown during the fight. The bar lies below the arena: above, it would hide
/// whoever fights in the highest row.
/// </summary>
public sealed class BossHealthBar : Component
{
    const float SlideSeconds = 0.2f;

    /// <summary>The bar stands empty for a moment before it fills, so that the player looks there.</summary>
    const float EmptySeconds = 0.4f;
    const float FillSeconds = 1.5f;
    const float LossSeconds = 0.2f;

    /// <summary>The number of ticks that are heard while the bar fills for the first time.</summary>
    const int Ticks = 18;
    const float TickSeconds = 0.05f;

    /// <summary>Distance from the window's lower edge to the bar's middle.</summary>
    const float Shown = 10;

    /// <summary>Distance from a tall window's lower edge, where a key lies, to the bar's middle.</summary>
    const float ShownAboveKey = 67;

    /// <inheritdoc cref="Shown"/>
    const float Hidden = -14;

    /// <summary>Distance from the upper edge to the name.</summary>
    const float NameY = -36;

    /// <summary>The name's size as it appears. It shrinks to its usual size at once.</summary>
    const float NameScale = 1.6f;
    const float NameShrinkSeconds = 0.25f;
    const float NameSeconds = 2.2f;
    const float NameFadeSeconds = 0.3f;

    readonly BossPlate plate = new BossPlate().Hidden();
    readonly Label name = new Label(style: Lettering.On(Tone.Berry).Large()).At(Anchor.Top, 0, NameY).Hidden();

    /// <summary>How full the bar is shown, from 0 to 1.</summary>
    float share;

    /// <summary>Whether the bar has slid in.</summary>
    bool isIn;

    /// <summary>Whether the window is wide, so that no key lies below the bar.</summary>
    bool isWide;

    /// <summary>The visible part, which slides in and out.</summary>
    public Widget bar => plate;

    float Height =>
        !isIn ? Hidden
        : isWide ? Shown
        : ShownAboveKey;

    protected override void OnCreated()
    {
        bar.At(Anchor.Bottom).Pivot = Anchor.Center;
        Place();
        ((Widget)Object).Add(bar);
        ((Widget)Object).Add(name);
    }

    public void Fit(bool isWide)
    {
        this.isWide = isWide;
        Place();
    }

    /// <summary>Empties the bar and gives it room for this many hits.</summary>
    public void Set(int hp)
    {
        plate.Set(hp);
        Fill(0);
    }

    /// <summary>Slides the bar in and fills it up with rising ticks.</summary>
    public IEnumerator<Wait> Show()
    {
        bar.KillTweens();
        bar.IsActiveItself = true;
        Fill(0);
        Slide(isIn: true);
        yield return Wait.Seconds(EmptySeconds);

        Game.Tweens.Value(bar, 0, 1, FillSeconds, Fill).Ease(Ease.InCubic);
        for (var i = 0; i < Ticks; i++)
        {
            Game.Mixer.Play("ui_bar_boss_fill", pitch: 1 + share / 2);
            yield return Wait.Seconds(TickSeconds);
        }
        Game.Mixer.Play("ui_bar_boss_fill_complete");
    }

    /// <summary>Shows the boss's name for about two seconds, before the fight begins.</summary>
    public void ShowName([ContentName(ContentKind.Text)] string boss)
    {
        name.Say(boss);
        name.KillTweens();
        name.IsActiveItself = true;
        name.Alpha = 1;
        name.LocalScale = new Vector2(NameScale);
        name.ScaleTo(1, NameShrinkSeconds).Ease(Ease.OutBack);
        name.FadeTo(0, NameFadeSeconds).Delay(NameSeconds).OnDone(() => name.IsActiveItself = false);
    }

    /// <summary>Shows the full bar at once, for a player who skips the boss's entrance.</summary>
    public void ShowFull()
    {
        StopRoutines();
        name.IsActiveItself = false;
        bar.KillTweens();
        isIn = true;
        Place();
        Fill(1);
    }

    public void Hide() => Slide(isIn: false).OnDone(() => bar.IsActiveItself = false);

    /// <summary>Shows the boss's health after a hit.</summary>
    /// <param name="qty">The hits that the boss can still take, of <paramref name="max"/>.</param>
    public void UpdateHp(int qty, int max)
    {
        bar.KillTweens();
        Place();
        Game.Tweens.Value(bar, share, (float)qty / max, LossSeconds, Fill);
        bar.Beat();
    }

    void Fill(float amount)
    {
        share = amount;
        plate.Fill(amount);
    }

    Tween Slide(bool isIn)
    {
        this.isIn = isIn;
        return bar.MoveAnchoredTo(new(0, Height), SlideSeconds);
    }

    void Place() => bar.AnchoredPosition = new(0, Height);
}

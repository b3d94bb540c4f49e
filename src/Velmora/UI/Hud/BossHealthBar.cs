namespace Velmora.UI;

/// <summary>A boss's strength: a piece for each hit that it can take.</summary>
public sealed class BossHealthBar : Component
{
    const float FillSeconds = 1.5f;
    const int Ticks = 18;
    const float TickSeconds = 0.05f;

    /// <summary>Its middle, from the window's edge inwards.</summary>
    const float Shown = 13;

    /// <inheritdoc cref="Shown"/>
    const float Hidden = -14;

    float inwards = Hidden;

    readonly List<Image> pieces = [];
    readonly Picture full = Game.Current.Pictures["hud/boss_piece"];
    readonly Picture lost = Game.Current.Pictures["hud/boss_piece-lost"];
    float share;

    /// <summary>What is seen of it.</summary>
    public Widget bar { get; } = new Plate(gap: 1, padding: new Insets(20, 4, 5, 4)).High(18).Hidden();

    protected override void OnCreated()
    {
        Fit(isWide: false);
        bar.Add(new Image("icons/skull").At(Anchor.Left).Floating());
        ((Widget)Object).Add(bar);
    }

    /// <summary>In a wide window it lies below the arena: above, it would hide who strikes from the highest row.</summary>
    public void Fit(bool isWide)
    {
        bar.AnchorMin = bar.AnchorMax = isWide ? Anchor.Bottom : Anchor.Top;
        bar.Pivot = Anchor.Center;
        Place(inwards);
    }

    void Place(float from)
    {
        inwards = from;
        bar.AnchoredPosition = PlaceOf(from);
    }

    Vector2 PlaceOf(float from) => new(0, bar.AnchorMin == Anchor.Bottom ? from : -from);

    Tween Slide(float to)
    {
        inwards = to;
        return bar.MoveAnchoredTo(PlaceOf(to), 0.2f);
    }

    /// <summary>From its coming to the moment when it leaves.</summary>
    public bool IsShown { get; private set; }

    /// <summary>Empty, with room for so many hits.</summary>
    public void Set(int hp)
    {
        foreach (var piece in pieces)
            piece.Destroy();
        pieces.Clear();
        for (var i = 0; i < hp; i++)
        {
            pieces.Add(new Image(lost));
            bar.Add(pieces[i]);
        }
        Fill(0);
    }

    /// <summary>Slides in and fills up, with rising ticks.</summary>
    public IEnumerator<Wait> Show()
    {
        bar.KillTweens();
        bar.IsActiveItself = IsShown = true;
        Fill(0);
        Slide(Shown);
        yield return Wait.Seconds(0.4f);

        Game.Tweens.Value(bar, 0, 1, FillSeconds, Fill).Ease(Ease.InCubic);
        for (var i = 0; i < Ticks; i++)
        {
            Game.Mixer.Play("ui_bar_boss_fill", pitch: 1 + share / 2);
            yield return Wait.Seconds(TickSeconds);
        }
        Game.Mixer.Play("ui_bar_boss_fill_complete");
    }

    /// <summary>He doesn't want to watch it coming.</summary>
    public void ShowFull()
    {
        StopRoutines();
        bar.KillTweens();
        Place(Shown);
        Fill(1);
    }

    public void Hide()
    {
        IsShown = false;
        Slide(Hidden).OnDone(() => bar.IsActiveItself = false);
    }

    public void UpdateHp(int qty, int max)
    {
        bar.KillTweens();
        bar.LocalScale = Vector2.One;
        Place(Shown);
        Game.Tweens.Value(bar, share, (float)qty / max, 0.2f, Fill);
        bar.ScaleTo(1.4f, 0.13f).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo, 2);
    }

    void Fill(float amount)
    {
        share = amount;
        for (var i = 0; i < pieces.Count; i++)
            pieces[i].Picture = i < MathF.Round(share * pieces.Count) ? full : lost;
    }
}

namespace Velmora.House;

/// <summary>Tools for one task at a time. What lies at the window's edges comes in from there, and leaves that way.</summary>
public sealed class EdgeTools : Widget
{
    const float InSeconds = 0.3f;
    const float OutSeconds = 0.2f;

    readonly Widget leaving = new Widget { LetsTouchesPass = true }.Fill();

    /// <summary>As long as something slides, no second tap presses what has come under the finger.</summary>
    readonly Widget shield = new Widget { IsSolid = true }
        .Fill()
        .Hidden();

    public EdgeTools()
    {
        Add(leaving);
        Add(Present);
        Add(shield);
    }

    public bool AreSliding => shield.IsActiveItself;

    /// <summary>What is there now.</summary>
    public Widget Present { get; } = new Widget().Fill();

    /// <param name="slides">For another task; else they are there at once.</param>
    public void Show(Widget tools, bool slides)
    {
        leaving.KillTweens();
        leaving.DestroyChildren();
        Present.KillTweens();
        (Present.Alpha, shield.IsActiveItself) = (1, false);
        if (slides)
            Leave();
        Present.DestroyChildren();
        Present.Add(tools);
        if (!slides)
            return;
        Game.Canvas.ArrangeNow();
        Slide(Present, static panel => panel.ComeIn(InSeconds));
        shield.IsActiveItself = true;
        Present.Alpha = 0;
        Present.FadeTo(1, InSeconds).InRealTime().OnDone(() => shield.IsActiveItself = false);
    }

    void Leave()
    {
        while (Present.Children.Count > 0)
            leaving.Add((Widget)Present.Children[0]);
        Slide(leaving, static panel => panel.GoOut(OutSeconds));
        leaving.Alpha = 1;
        leaving.FadeTo(0, OutSeconds).InRealTime().OnDone(leaving.DestroyChildren);
    }

    static void Slide(SceneObject place, Action<EdgePanel> slide)
    {
        foreach (var child in place.Children)
            if (child is EdgePanel panel)
                slide(panel);
            else
                Slide(child, slide);
    }
}

/// <summary>Lies at an edge of the window.</summary>
public sealed class EdgePanel : Widget
{
    readonly Widget panel;
    readonly Vector2 way;

    /// <param name="way">The edge lies there.</param>
    public EdgePanel(Widget panel, Vector2 way)
    {
        (this.panel, this.way) = (panel, way);
        Add(panel.Fill());
    }

    internal void ComeIn(float seconds)
    {
        panel.AnchoredPosition = way * Size;
        panel.MoveAnchoredTo(Vector2.Zero, seconds).Ease(Ease.OutQuad).InRealTime();
    }

    internal void GoOut(float seconds)
    {
        panel.KillTweens();
        panel.MoveAnchoredTo(way * Size, seconds).Ease(Ease.InQuad).InRealTime();
    }
}

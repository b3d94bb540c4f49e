namespace Velmora.House;

/// <summary>
/// A set of tools for one task. Panels at the window's edges slide in from there when the task begins, and out again
/// when it ends.
/// </summary>
public sealed class EdgeTools : Widget
{
    const float InSeconds = 0.3f;
    const float OutSeconds = 0.2f;

    readonly Widget leaving = new Widget { LetsTouchesPass = true }.Fill();

    /// <summary>
    /// Keeps fingers away while panels slide, so that a second tap doesn't press something that has just come under the
    /// finger.
    /// </summary>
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

    /// <summary>The tools that are shown now.</summary>
    public Widget Present { get; } = new Widget().Fill();

    /// <param name="slides">
    /// Whether the panels slide, because another task begins. If not, they are there at once.
    /// </param>
    public void Show(Widget tools, bool slides)
    {
        StopSliding();
        if (slides)
            SlideOut();
        Present.DestroyChildren();
        Present.Add(tools);
        if (slides)
            SlideIn();
    }

    void StopSliding()
    {
        leaving.KillTweens();
        leaving.DestroyChildren();
        Present.KillTweens();
        Present.Alpha = 1;
        shield.IsActiveItself = false;
    }

    void SlideIn()
    {
        Game.Canvas.ArrangeNow();
        Slide(Present, static panel => panel.ComeIn(InSeconds));
        shield.IsActiveItself = true;
        Present.Alpha = 0;
        Present.FadeTo(1, InSeconds).InRealTime().OnDone(() => shield.IsActiveItself = false);
    }

    void SlideOut()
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

namespace Velmora.House;

/// <summary>A panel at an edge of the window, which can slide in and out.</summary>
public sealed class EdgePanel : Widget
{
    readonly Widget panel;
    readonly Vector2 way;

    /// <param name="way">The direction in which the edge lies.</param>
    public EdgePanel(Widget panel, Vector2 way)
    {
        this.panel = panel;
        this.way = way;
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

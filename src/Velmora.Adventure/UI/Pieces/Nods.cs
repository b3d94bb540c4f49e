namespace Velmora.UI;

/// <summary>
/// Lets a widget grow for a moment. When a press has no effect, this shows the player what he could press instead.
/// </summary>
public static class Nods
{
    const float Seconds = 0.1f;

    /// <summary>Growth in canvas units, the same for large and small widgets.</summary>
    const float Growth = 10;

    public static void Nod(this Widget widget)
    {
        widget.KillTweens();
        widget.LocalScale = Vector2.One;
        widget.ScaleTo(1 + Growth / widget.Width, Seconds).Repeat(Loop.Yoyo, 4).InRealTime();
    }
}

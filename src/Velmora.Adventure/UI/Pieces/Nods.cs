namespace Velmora.UI;

/// <summary>Whoever presses what does nothing, or not yet, sees what he could press.</summary>
public static class Nods
{
    const float Seconds = 0.1f;

    /// <summary>Canvas units, however large it is.</summary>
    const float Growth = 10;

    public static void Nod(this Widget widget)
    {
        widget.KillTweens();
        widget.LocalScale = Vector2.One;
        widget.ScaleTo(1 + Growth / widget.Width, Seconds).Repeat(Loop.Yoyo, 4).InRealTime();
    }
}

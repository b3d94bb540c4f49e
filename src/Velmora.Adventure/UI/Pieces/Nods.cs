namespace Velmora.UI;

/// <summary>Lets a widget grow for a moment, so that the player looks there.</summary>
public static class Nods
{
    const float NodSeconds = 0.1f;

    /// <summary>How much wider a nodding widget gets, in canvas units: the same for large and small ones.</summary>
    const float NodGrowth = 10;

    const float BeatScale = 1.4f;
    const float BeatSeconds = 0.13f;

    /// <summary>Shows the player what he could press, when a press has had no effect.</summary>
    public static void Nod(this Widget widget)
    {
        widget.KillTweens();
        widget.LocalScale = Vector2.One;
        widget.ScaleTo(1 + NodGrowth / widget.Width, NodSeconds).Repeat(Loop.Yoyo, 4).InRealTime();
    }

    /// <summary>Shows that a counter has changed: hearts, tickets or a boss's health.</summary>
    public static Tween Beat(this Widget counter)
    {
        counter.LocalScale = Vector2.One;
        return counter.ScaleTo(BeatScale, BeatSeconds).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo, 2);
    }
}

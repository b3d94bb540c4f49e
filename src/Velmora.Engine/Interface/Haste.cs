using System.Numerics;

namespace Velmora.Engine.Interface;

/// <summary>
/// Whoever taps on and on means what he began with. What has come in its place meanwhile, by itself or by his own first
/// tap, is pressed after a pause, or when he must have seen it.
/// </summary>
public sealed class Haste(Canvas canvas)
{
    /// <summary>Between two taps of somebody who reads what he presses.</summary>
    const double PauseSeconds = 0.4;

    /// <summary>The same before what can't be taken back: a slow double click is no decision, nor a click and then a key.</summary>
    const double DecisionSeconds = 0.7;

    /// <summary>So long nobody taps at something without seeing it.</summary>
    const double SeenAfterSeconds = 1.5;

    /// <summary>So far a hasty finger strays.</summary>
    const float SameSpot = 24;

    object? meant;
    object? instead;
    double since;
    double last = double.NegativeInfinity;
    Vector2? spot;

    /// <summary>His own press has led him to where he is.</summary>
    bool isExpected;

    /// <summary>No finger has met it yet.</summary>
    (Widget Widget, double Since)? newcomer;

    /// <summary>Something is pressed.</summary>
    /// <param name="target">What would hear it.</param>
    /// <param name="isForGood">Nobody knows what it would do, so it may be for good.</param>
    /// <returns>Whether that is meant.</returns>
    public bool Means(object target, bool isForGood = false)
    {
        var now = canvas.Game.Time.Real.Now;
        isForGood |= WantsCalm(target);
        var isNew = HasPaused(target, isForGood);
        if (!isNew && meant is Widget before && IsRenewed(before))
            meant = null;
        last = now;
        if (!isNew && target != meant && !HearsHaste(target))
        {
            if (instead != target)
                (instead, since) = (target, now);
            if (now - since < SeenAfterSeconds || isForGood)
                return false;
        }
        (meant, instead, isExpected) = (target, null, false);
        return true;
    }

    static bool WantsCalm(object target) => target is Pressable { WantsCalm: true };

    /// <summary>Whether pressing it now would be meant.</summary>
    public bool IsReadyFor(Widget target) =>
        HasPaused(target, WantsCalm(target)) || HearsHaste(target) || (target == meant && !IsRenewed(target));

    bool HasPaused(object target, bool isForGood) =>
        canvas.Game.Time.Real.Now - last
        >= (isForGood && !isExpected && meant != target ? DecisionSeconds : PauseSeconds);

    /// <summary>Something else has come: whatever he is about to press was there before.</summary>
    /// <param name="isExpected">He has gone there himself, and needs less time to see it.</param>
    public void Surprise(bool isExpected = false)
    {
        (meant, instead, spot, last) = (null, null, null, canvas.Game.Time.Real.Now);
        this.isExpected = isExpected;
    }

    /// <summary>The same for what comes beside other things: only whoever presses there is surprised.</summary>
    internal void Surprise(Widget by) => newcomer = (by, canvas.Game.Time.Real.Now);

    /// <summary>He has looked around: his next press is a new one.</summary>
    public void Pause() => last = double.NegativeInfinity;

    /// <summary>A finger comes down there, and meets this: the canvas itself where it is the world's.</summary>
    internal bool Means(Widget target, Vector2 place)
    {
        if (newcomer is var (other, came) && Focus.IsAround(other, target))
        {
            (meant, instead, spot, last) = (null, null, null, Math.Max(last, came));
            newcomer = null;
        }
        if (spot is { } there && (Vector2.Distance(place, there) > SameSpot || IsStillThere(meant as Widget, there)))
            Pause();
        spot = place;
        return Means(target);
    }

    /// <summary>Then he has chosen the new one, however quick he was.</summary>
    bool IsStillThere(Widget? widget, Vector2 place)
    {
        var found = canvas.Under(place) ?? canvas;
        while (found != widget && found.Parent is Widget around && around != canvas)
            found = around;
        return found == widget && !IsRenewed(widget);
    }

    static bool HearsHaste(object target)
    {
        if (WantsCalm(target))
            return false;
        for (var place = target as Widget; place is not null; place = place.Parent as Widget)
            if (place.HearsHaste)
                return true;
        return false;
    }

    bool IsRenewed(Widget widget)
    {
        for (var place = widget; place is not null; place = place.Parent as Widget)
            if (place.renewed >= last)
                return true;
        return false;
    }
}

using System.Numerics;

namespace Velmora.Engine.Interface;

/// <summary>
/// Protects against accidental presses. A player who taps quickly means the widget he began with. Another one that has
/// appeared in its place meanwhile reacts only after a pause, or when the player must have seen it.
/// </summary>
public sealed class Haste(Canvas canvas)
{
    /// <summary>The least pause between two taps of a player who reads what he presses.</summary>
    const double PauseSeconds = 0.4;

    /// <summary>
    /// A hand that has set out for a button arrives within this time. If the button has appeared meanwhile, or does
    /// something else now, the player can't have meant that. Only buttons that spend something wait for such a hand.
    /// </summary>
    const double HandSeconds = 0.4;

    /// <summary>
    /// The least pause before a press that can't be undone: neither a slow double click nor a click followed by a key
    /// is a decision.
    /// </summary>
    const double DecisionSeconds = 0.7;

    /// <summary>After this long, a player who keeps tapping on a new widget must have seen it.</summary>
    const double SeenSeconds = 1.5;

    /// <summary>How far quick taps on the same spot may lie apart, in canvas units.</summary>
    const float SameSpotReach = 24;

    /// <summary>The target with which the player began his quick taps.</summary>
    object? meant;

    /// <summary>Another target that the player taps instead, and the time since which he does.</summary>
    object? otherTarget;
    double otherSince;

    /// <summary>The time of the last press.</summary>
    double lastPress = double.NegativeInfinity;

    /// <summary>The place of the last touch.</summary>
    Vector2? lastSpot;

    /// <summary>The player's own press has led to the current widget, so a short pause is enough.</summary>
    bool isExpected;

    /// <summary>A widget that has appeared unasked, and the time from which the player must have seen it.</summary>
    (Widget Widget, double Seen)? newcomer;

    /// <summary>Notes a press, which counts only if the player means it.</summary>
    /// <param name="target">The widget that the press would reach.</param>
    /// <param name="isForGood">Nobody knows what the press would do, so it may be impossible to undo.</param>
    /// <returns>False if the press doesn't count.</returns>
    public bool TryPress(object target, bool isForGood = false)
    {
        var now = canvas.Game.Time.Real.Now;
        isForGood |= WantsCalm(target);
        var isNew = HasPaused(target, isForGood);
        if (!isNew && meant is Widget before && IsRenewed(before))
            meant = null;
        var isCalm = now - lastPress >= PauseSeconds;
        lastPress = now;
        if (IsJustOffered(target))
            return false;
        if (!isNew && target != meant && !HearsHaste(target))
        {
            if (otherTarget != target)
            {
                otherTarget = target;
                otherSince = now;
            }
            var hasSeenIt = now - otherSince >= SeenSeconds;
            var isHarmless = !isForGood || isCalm && target is Pressable { CostsNothing: true };
            if (!hasSeenIt || !isHarmless)
                return false;
        }
        meant = target;
        otherTarget = null;
        isExpected = false;
        return true;
    }

    /// <summary>Whether a button that spends something has only just come to mean what it does.</summary>
    bool IsJustOffered(object target) =>
        target is Pressable { Spends: true } key
        && canvas.Game.Time.Real.Now < Math.Max(key.Offered, key.renewed) + HandSeconds;

    static bool WantsCalm(object target) => target is Pressable { WantsCalm: true };

    /// <summary>Whether a press on the widget would count now.</summary>
    public bool IsReadyFor(Widget target) =>
        !IsJustOffered(target)
        && (HasPaused(target, WantsCalm(target)) || HearsHaste(target) || (target == meant && !IsRenewed(target)));

    bool HasPaused(object target, bool isForGood)
    {
        var needsDecision = isForGood && !isExpected && meant != target;
        return canvas.Game.Time.Real.Now - lastPress >= (needsDecision ? DecisionSeconds : PauseSeconds);
    }

    /// <summary>
    /// Reports that something else has appeared: a press that follows at once was meant for what was there before.
    /// </summary>
    /// <param name="isExpected">The player has opened it himself, and needs less time to see it.</param>
    public void Surprise(bool isExpected = false)
    {
        meant = null;
        otherTarget = null;
        lastSpot = null;
        lastPress = canvas.Game.Time.Real.Now;
        this.isExpected = isExpected;
    }

    /// <summary>
    /// Reports that a widget has appeared unasked: only presses on this widget have to wait, until the player must have
    /// seen it.
    /// </summary>
    internal void Surprise(Widget by, float seconds) => newcomer = (by, canvas.Game.Time.Real.Now + seconds);

    /// <summary>Reports that the player has looked around, so his next press counts as a new one.</summary>
    public void Pause() => lastPress = double.NegativeInfinity;

    /// <summary>
    /// Notes a touch, which counts only if it is meant for its target: the canvas itself if the touch belongs to the
    /// world.
    /// </summary>
    internal bool TryPress(Widget target, Vector2 place)
    {
        if (newcomer is var (other, seen) && target.IsWithin(other))
        {
            var now = canvas.Game.Time.Real.Now;
            meant = null;
            otherTarget = null;
            if (now < seen)
            {
                // If the player presses there again, he has seen what it is.
                lastSpot = place;
                lastPress = now;
                isExpected = true;
                return false;
            }
            newcomer = null;
        }
        if (lastSpot is { } last)
        {
            var isElsewhere = Vector2.Distance(place, last) > SameSpotReach;
            if (isElsewhere || IsStillThere(meant as Widget, last))
                Pause();
        }
        lastSpot = place;
        return TryPress(target);
    }

    /// <summary>
    /// Whether the widget that was meant is still at the same place. If so, the player has chosen the new target on
    /// purpose, however quick he was.
    /// </summary>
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
            if (place.renewed >= lastPress)
                return true;
        return false;
    }
}

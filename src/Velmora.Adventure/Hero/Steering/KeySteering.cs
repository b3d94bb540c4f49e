using Velmora.Play;

namespace Velmora.Hero;

/// <summary>
/// Arrow keys, WASD and the gamepad: a finger held on the arrow buttons, in every control type. Whoever plays round a corner
/// presses the next key before he has arrived, so each press is told when the hero can follow it without losing the last.
/// </summary>
sealed class KeySteering
{
    /// <summary>More would lead him on long after the player has seen a danger.</summary>
    const int MostWaiting = 3;

    /// <summary>So long after the last news, one that still waits isn't meant any more.</summary>
    const float Patience = 0.5f;

    /// <summary>Keys that go down together are one press that has slipped: the last one counts.</summary>
    const float SlipSeconds = 0.04f;

    /// <summary>Who holds a key for longer walks on by it, and means his next one at once.</summary>
    const float TapSeconds = 0.25f;

    // The latest comes last.
    readonly List<Direction> down = new(4);

    /// <summary>Still down since another place: they say nothing until they have been up.</summary>
    readonly List<Direction> stale = new(4);
    readonly Queue<Direction> early = new(MostWaiting);
    Direction told = Direction.None;
    double toldAt;
    double pressedAt = double.NegativeInfinity;
    bool hasSlipped;

    /// <summary>By the last key that he was told.</summary>
    bool hasWalkedOn;

    /// <summary>After some taps he has only turned back, and arrives before his finger is up again.</summary>
    bool isTap;

    /// <summary>Some presses wait for their turn.</summary>
    public bool HasEarly => early.Count > 0;

    bool IsHeld => told != Direction.None;

    /// <summary>Keeps a press that comes while the hero is still busy with the last one. He follows it afterwards.</summary>
    public void Keep(Direction press, double now)
    {
        hasSlipped = early.Count == 0 && now < pressedAt + SlipSeconds;
        if (early.Count < MostWaiting)
            early.Enqueue(press);
        pressedAt = now;
    }

    /// <summary>What is down now was meant for the place that he has left.</summary>
    public void Forget()
    {
        (told, isTap) = (Direction.None, false);
        early.Clear();
        stale.Clear();
        stale.AddRange(down);
    }

    public Order Read(InputState input, Player hero)
    {
        var now = hero.Game.Time.Game.Now;
        foreach (var direction in Direction.Sides)
        {
            if (!input.IsHeld(direction))
            {
                down.Remove(direction);
                stale.Remove(direction);
            }
            else if (!down.Contains(direction))
            {
                down.Add(direction);
                if (!hero.Fight.IsStillToldOf(direction))
                    Keep(direction, now);
            }
        }
        if (hero.IsUnderway)
        {
            pressedAt = now;
            while (early.Count > 1)
                early.Dequeue();
        }
        else if (now > Math.Max(toldAt, pressedAt) + Patience)
            early.Clear();

        var (was, began) = (IsHeld, false);
        if (was)
            hasWalkedOn = now > toldAt + TapSeconds;
        var canHear = hero is { IsUnderway: false, dead: false };
        if (canHear && early.TryPeek(out var next) && (hasSlipped || hasWalkedOn || hero.Steps.CanHear(next)))
            Tell(early.Dequeue());
        else if (isTap || !down.Contains(told))
            (told, isTap) = (Direction.None, false);
        // One is still down, and he goes on with it.
        if (!IsHeld && early.Count == 0 && now >= toldAt + hero.moveTime && hero.Steps.HaveRested)
            for (var i = down.Count - 1; i >= 0 && !IsHeld; i--)
                if (!stale.Contains(down[i]))
                    Tell(down[i]);
        return new(began, was && !IsHeld, IsHeld, told);

        void Tell(Direction press)
        {
            isTap =
                !hasWalkedOn
                && hero is { isMoving: true, canMove: true }
                && press.ToVector2() == -hero.lastMoveDirection;
            (told, toldAt, began, hasSlipped) = (press, now, true, false);
        }
    }
}

using Velmora.Play;

namespace Velmora.Hero;

/// <summary>
/// Steers the hero with keys and gamepads. A player who walks around a corner presses the next key before the hero has
/// arrived, so each press waits until the hero can follow it without losing the last.
/// </summary>
sealed class KeySteering
{
    /// <summary>
    /// The most presses that can wait. More would lead the hero on long after the player has seen a danger.
    /// </summary>
    const int MostWaiting = 3;

    /// <summary>Seconds after the last press or command in which a waiting press is still meant.</summary>
    const float PatienceSeconds = 0.5f;

    /// <summary>
    /// Two keys that go down within this time, and are down together, are one press that has slipped. The last one
    /// counts.
    /// </summary>
    const float SlipSeconds = 0.04f;

    /// <summary>
    /// Two keys that are down together for longer are held on purpose, or by a stick that is pulled aslant. Whoever
    /// rolls from key to key has let go of the first one by then.
    /// </summary>
    const float TogetherSeconds = 0.12f;

    /// <summary>
    /// A key that is held for longer makes the hero walk on, and then the next press is followed at once.
    /// </summary>
    const float TapSeconds = 0.25f;

    /// <summary>The keys that are down; the latest comes last.</summary>
    readonly List<Direction> down = new(4);

    /// <summary>
    /// Keys that are still down since the hero was in another place. They say nothing until they have been released.
    /// </summary>
    readonly List<Direction> staleKeys = new(4);

    /// <summary>Presses that wait until the hero can follow them.</summary>
    readonly Queue<Direction> earlyPresses = new(MostWaiting);

    /// <summary>The direction that the hero was told last, as long as its key counts; otherwise None.</summary>
    Direction lastTold = Direction.None;

    /// <summary>The moment when the hero was told that direction.</summary>
    double toldAt;

    /// <summary>The moment of the last press, whether the hero has followed it or not.</summary>
    double pressedAt = double.NegativeInfinity;

    /// <summary>Whether the last press has slipped, as <see cref="SlipSeconds"/> tells.</summary>
    bool hasSlipped;

    /// <summary>Whether the last key was held so long that the hero has walked on by it.</summary>
    bool hasWalkedOn;

    /// <summary>
    /// Whether the last press has only turned the hero back. He arrives before the key is up again, so one cell must be
    /// enough.
    /// </summary>
    bool isTap;

    /// <summary>Whether presses wait for their turn.</summary>
    public bool HasEarly => earlyPresses.Count > 0;

    bool IsHeld => lastTold != Direction.None;

    /// <summary>
    /// The key that is held together with the one that the hero was told last; None if there is none.
    /// </summary>
    Direction SecondAt(double now)
    {
        if (IsHeld && now > toldAt + TogetherSeconds)
            foreach (var key in down)
                if (key.IsVertical() != lastTold.IsVertical() && !staleKeys.Contains(key))
                    return key;
        return Direction.None;
    }

    /// <summary>
    /// Keeps a press that comes while the hero is still busy with the last one. He follows it afterwards.
    /// </summary>
    public void Keep(Direction press, double now)
    {
        hasSlipped = earlyPresses.Count == 0 && now < pressedAt + SlipSeconds && down.Count > 1;
        if (earlyPresses.Count < MostWaiting)
            earlyPresses.Enqueue(press);
        pressedAt = now;
    }

    /// <summary>Ignores keys that are down now, because they were meant for the place that the hero has left.</summary>
    public void Forget()
    {
        lastTold = Direction.None;
        isTap = false;
        earlyPresses.Clear();
        staleKeys.Clear();
        staleKeys.AddRange(down);
    }

    public Order Read(InputState input, Player hero)
    {
        var now = hero.Game.Time.Game.Now;
        NoteKeys(input, hero, now);
        ForgetOldPresses(hero, now);

        var wasHeld = IsHeld;
        var began = false;
        if (wasHeld)
            hasWalkedOn = now > toldAt + TapSeconds;
        var canHear = hero is { IsUnderway: false, dead: false };
        if (canHear && earlyPresses.TryPeek(out var next) && (hasSlipped || hasWalkedOn || hero.Steps.CanHear(next)))
            Tell(earlyPresses.Dequeue());
        else if (isTap || !down.Contains(lastTold))
        {
            lastTold = Direction.None;
            isTap = false;
        }
        // A key is still down, so the hero goes on with it.
        if (!IsHeld && earlyPresses.Count == 0 && now >= toldAt + hero.moveTime && hero.Steps.HaveRested)
            for (var i = down.Count - 1; i >= 0 && !IsHeld; i--)
                if (!staleKeys.Contains(down[i]))
                    Tell(down[i]);
        return new(began, wasHeld && !IsHeld, IsHeld, hero.PassWall(lastTold, SecondAt(now)));

        void Tell(Direction press)
        {
            isTap =
                !hasWalkedOn
                && hero is { isMoving: true, canMove: true }
                && press.ToVector2() == -hero.lastMoveDirection;
            lastTold = press;
            toldAt = now;
            began = true;
            hasSlipped = false;
        }
    }

    /// <summary>Notes which keys are down, and keeps each new press until the hero can follow it.</summary>
    void NoteKeys(InputState input, Player hero, double now)
    {
        foreach (var direction in Direction.Sides)
        {
            if (!input.IsHeld(direction))
            {
                down.Remove(direction);
                staleKeys.Remove(direction);
            }
            else if (!down.Contains(direction))
            {
                down.Add(direction);
                if (!hero.Fight.Foes.IsMeantForFelled(direction))
                    Keep(direction, now);
            }
        }
    }

    /// <summary>Forgets presses that the player no longer means. On a longer way only the last one counts.</summary>
    void ForgetOldPresses(Player hero, double now)
    {
        if (hero.IsUnderway)
        {
            pressedAt = now;
            while (earlyPresses.Count > 1)
                earlyPresses.Dequeue();
        }
        else if (now > Math.Max(toldAt, pressedAt) + PatienceSeconds)
            earlyPresses.Clear();
    }
}

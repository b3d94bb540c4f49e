using Velmora.Enemies;

namespace Velmora.Bosses;

/// <summary>
/// The moment in which a boss lies open and one blow counts. Light falls on the boss, an arrow hangs over it, and stars
/// show for how long. A hero who has died before the boss and rises again still finds it open.
/// </summary>
sealed class WeakMoment
{
    /// <summary>How long the boss stays open at least for a hero who has just been revived.</summary>
    const float ForRisenSeconds = 3;

    readonly Limelight limelight;
    readonly StrikeNow strikeNow;
    readonly Func<bool> isOver;
    double end;

    /// <summary>Whether the boss waits for a hero who died before it. Until he rises, it lies in the dark.</summary>
    bool waitsForHero;

    /// <param name="place">The place of the arrow's tip, relative to the boss's own cell.</param>
    public WeakMoment(SceneObject boss, Vector2 place, Limelight limelight)
    {
        this.limelight = limelight;
        strikeNow = new StrikeNow(boss, radius: 1.2f);
        strikeNow.HangAt(place);
        isOver = IsOver;
    }

    /// <summary>Whether a blow counts now.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>Waits until the boss gets up again.</summary>
    public Wait UntilOver => Wait.Until(isOver);

    static double Now => Game.Current.Time.Game.Now;

    public void UpdateDepth(int row, int extra) => strikeNow.UpdateDepth(row, extra);

    public void Begin(float seconds)
    {
        end = Now + seconds;
        IsOpen = true;
        InviteBlow();
    }

    /// <summary>Ends the moment, because a blow has hit the boss.</summary>
    /// <param name="seconds">How long the boss takes to pull itself together.</param>
    public void EndByBlow(float seconds)
    {
        End();
        end = Now + seconds;
    }

    public void End()
    {
        IsOpen = false;
        limelight.GoOut();
        strikeNow.Hide();
    }

    bool IsOver()
    {
        if (IsOpen && GameManager.Instance.player.dead)
        {
            end = Math.Max(end, Now + ForRisenSeconds);
            if (!waitsForHero)
                WaitForHero();
        }
        else if (IsOpen && waitsForHero)
            InviteBlow();
        return Game.Current.Time.Game.HasReached(end);
    }

    void InviteBlow()
    {
        waitsForHero = false;
        limelight.LightUp(isOnBoss: true);
        strikeNow.Show((float)(end - Now));
    }

    /// <summary>
    /// Takes arrow, stars and light off the boss, because they would hide the hero who has fallen before it.
    /// </summary>
    void WaitForHero()
    {
        waitsForHero = true;
        limelight.LightUp(isOnBoss: false);
        strikeNow.Hide();
    }
}

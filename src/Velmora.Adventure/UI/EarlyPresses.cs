namespace Velmora.UI;

/// <summary>
/// Direction keys that the player presses for the game, though a screen has just opened by itself. They choose nothing
/// there. Steps for which he has pressed before he could see the screen are made once it has closed.
/// </summary>
sealed class EarlyPresses
{
    /// <summary>
    /// The longest time in which the player may still steer the hero, without having seen that a screen has opened by
    /// itself.
    /// </summary>
    const float LongestSteeringOn = 1.2f;

    readonly OwedSteps owedSteps = new();
    double opened;
    double end;

    /// <summary>Whether keys are meant for the screen from now on.</summary>
    public bool AreOver => Game.Current.Time.Real.Now >= end;

    /// <summary>Whether the player has had time to see the screen.</summary>
    public bool CanBeSeen => Game.Current.Time.Real.Now >= opened + ScreenBaseModel.SightSeconds;

    /// <param name="opened">The moment when the screen begins to open.</param>
    /// <param name="seconds">How long keys aren't meant for the screen.</param>
    public void Begin(double opened, float seconds)
    {
        this.opened = opened;
        end = opened + seconds;
        owedSteps.Begin();
    }

    /// <summary>Waits so many seconds longer, because the player still steers the hero.</summary>
    public void Add(Direction way, float seconds)
    {
        if (!CanBeSeen)
            owedSteps.Add(way);
        end = Math.Max(end, Math.Min(Game.Current.Time.Real.Now + seconds, opened + LongestSteeringOn));
    }

    /// <summary>Makes the steps that are still owed, because the screen has closed.</summary>
    public void MakeSteps() => owedSteps.Make();
}

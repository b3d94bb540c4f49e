namespace Velmora.UI;

/// <summary>
/// What an open screen stops: the hero's steps, game time, the HUD, the screens below, and whatever else it names. Each
/// screen releases only its own holds, so whatever lies behind other screens stays hidden.
/// </summary>
sealed class ScreenHolds(ScreenBaseModel screen)
{
    /// <summary>Keeps the hero where he is until the screen begins to close.</summary>
    Hold? player;

    /// <summary>Hides the HUD until the screen has closed.</summary>
    Hold? hud;

    /// <summary>Stops game time until the screen has closed.</summary>
    Hold? time;

    /// <summary>Hides the screens below and stops other things until the screen begins to close.</summary>
    readonly List<Hold> others = [];

    /// <summary>Whether the screen has hidden others below it when it opened.</summary>
    public bool CoversOthers { get; private set; }

    /// <summary>
    /// Stops or frees the hero and the HUD. Called in each step while the screen is open, because its answers may
    /// change: a race's screen lets the hero run and stops him at the end.
    /// </summary>
    public void Keep(bool letsPlayerWalk, bool hidesHud)
    {
        if (letsPlayerWalk)
            player?.Dispose();
        else if (player is not { IsHeld: true })
            player = InputManager.InstanceOrNull?.StopPlayerMovement(screen);
        if (hidesHud)
            ScreenIngame.Instance.HiddenHolds.Take(screen, ref hud);
        else
            hud?.Dispose();
    }

    /// <summary>Takes the holds that last until the screen begins to close.</summary>
    /// <param name="covered">The holds that hide the screens below.</param>
    /// <param name="stops">The holds of whatever else the screen stops.</param>
    public void Take(IEnumerable<Holds> covered, IEnumerable<Holds> stops)
    {
        ReleaseOthers();
        foreach (var below in covered)
            others.Add(below.Take(screen));
        CoversOthers = others.Count > 0;
        foreach (var holds in stops)
            others.Add(holds.Take(screen));
    }

    public void StopTime() => ScreenManager.Instance.TimeHolds.Take(screen, ref time);

    /// <summary>Lets the hero go, and shows what was hidden below, because the screen begins to close.</summary>
    public void Release()
    {
        player?.Dispose();
        ReleaseOthers();
    }

    void ReleaseOthers()
    {
        others.ForEach(static hold => hold.Dispose());
        others.Clear();
    }
}

using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>
/// A game without a machine in the arcade. It is only started for trying out, and leads into the town when it ends.
/// </summary>
public abstract class SmallGame : Minigame
{
    Understudy understudy = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        understudy = Object.Add<Understudy>();
    }

    /// <summary>Moves the hidden hero to the cell of the figure that the player steers.</summary>
    internal void Follow(Vector2Int cell) => understudy.Follow(cell);

    public override void Load()
    {
        ignorePlayerStartPos = true;
        base.Load();
    }

    public override void Introduce(ScreenIngame hud) => ScreenManager.Instance.Open<ScreenLeaveGame>();

    public override void Leave()
    {
        ScreenManager.Instance.Hide(ScreenLeaveGame.Instance);
        base.Leave();
    }

    internal static void EndMinigame() => LocationManager.Instance.MoveToTown();
}

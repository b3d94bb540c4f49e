using Velmora.Enemies;

namespace Velmora.World;

/// <summary>
/// Events on the hero's way. The town, its lessons and its gifts listen to them, so the worlds needn't know the town.
/// </summary>
public abstract class WorldNews : Manager<LocationManager>
{
    /// <summary>The hero is on his way to another place. The player still sees the old one.</summary>
    public event Action? Departed;

    /// <summary>Another place has become the present one, and is about to be seen.</summary>
    public event Action<Location>? Entered;

    /// <summary>The hero has arrived in a place and looks around.</summary>
    public event Action<Location>? Arrived;

    /// <summary>A stage's way on is open, though enemies may still threaten the hero.</summary>
    public event Action<Stage>? Opened;

    /// <summary>A stage is won: its way on is open, and nothing threatens the hero any more.</summary>
    public event Action<Stage>? Won;

    /// <summary>An enemy has died, whatever has killed it.</summary>
    public event Action<Enemy>? EnemyBeaten;

    /// <summary>A game or a test of a single stage begins, and no place exists yet.</summary>
    public event Action? Beginning;

    /// <summary>The very first stage begins, in which the player learns to walk.</summary>
    public event Action? FirstSteps;

    /// <summary>
    /// The hero has come into a room between two runs, either from this stage or, if it is null, from the town.
    /// </summary>
    public event Action<Checkpoint, Stage?>? Rested;

    /// <summary>The hero has woken up in the last room after a defeat.</summary>
    public event Action<Checkpoint>? Woke;

    /// <summary>The hero has left a boss, by defeat, by a restart or by going away.</summary>
    public event Action? LeftBoss;

    protected void TellBeginning() => Beginning?.Invoke();

    internal void TellDeparted() => Departed?.Invoke();

    internal void TellEntered() => Entered?.Invoke(LocationManager.Instance.currentLocation!);

    internal void TellArrived() => Arrived?.Invoke(LocationManager.Instance.currentLocation!);

    internal void TellFirstSteps() => FirstSteps?.Invoke();

    internal void TellRested(Checkpoint room, Stage? from) => Rested?.Invoke(room, from);

    internal void TellWoke(Checkpoint room) => Woke?.Invoke(room);

    internal void TellOpened(Stage stage) => Opened?.Invoke(stage);

    protected void TellWon(Stage stage) => Won?.Invoke(stage);

    internal void TellBeaten(Enemy enemy) => EnemyBeaten?.Invoke(enemy);

    internal void TellLeftBoss() => LeftBoss?.Invoke();
}

using Velmora.Enemies;

namespace Velmora.World;

/// <summary>
/// What happens on the hero's way, for whoever wants to hear of it. So the town, its lessons and its gifts know the worlds,
/// and not the other way round.
/// </summary>
public abstract class WorldNews : Manager<LocationManager>
{
    /// <summary>Another place is the present one, and about to be seen.</summary>
    public event Action<Location>? Entered;

    /// <summary>He stands there and looks around.</summary>
    public event Action<Location>? Arrived;

    /// <summary>The way on is open, though somebody may still threaten him.</summary>
    public event Action<Stage>? Opened;

    /// <summary>It is open, and nothing threatens him any more.</summary>
    public event Action<Stage>? Won;

    /// <summary>An enemy has died, by whatever it was.</summary>
    public event Action<Enemy>? EnemyBeaten;

    /// <summary>The game begins, or what is tried out: nothing is there yet.</summary>
    public event Action? Beginning;

    /// <summary>The very first stage begins, which teaches how to walk.</summary>
    public event Action? FirstSteps;

    /// <summary>He has come into a room between two runs, from that stage or from the town.</summary>
    public event Action<Checkpoint, Stage?>? Rested;

    /// <summary>After a defeat he is in the last room again.</summary>
    public event Action<Checkpoint>? Woke;

    /// <summary>A boss has beaten him.</summary>
    public event Action? LeftBoss;

    protected void TellBeginning() => Beginning?.Invoke();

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

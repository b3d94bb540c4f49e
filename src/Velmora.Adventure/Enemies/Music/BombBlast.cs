using Velmora.Props;

namespace Velmora.Enemies.Music;

/// <summary>
/// The explosion of a bomb note. It hurts the hero on all nine cells that the bomb had marked, including the bomb's
/// own.
/// </summary>
[Template("BombBlast")]
public sealed class BombBlast : GridThing, IDanger
{
    /// <summary>Time from the beginning of the explosion until it hurts.</summary>
    const float HurtSeconds = 0.15f;

    /// <summary>Time until nothing is seen of the explosion any more.</summary>
    const float GoneSeconds = 1.2f;

    /// <summary>
    /// How many rows further in front the explosion is drawn, so that it covers everybody whom it reaches.
    /// </summary>
    const int RowsBefore = 2;

    readonly Action strike;
    readonly Action goHome;

    /// <summary>Whether the explosion hasn't hurt anybody yet.</summary>
    bool isDangerous;
    Picture? bombPortrait;

    public BombBlast()
    {
        strike = Strike;
        goHome = () => Game.Pools.Return(Object);
    }

    public IEnumerable<Vector2Int> Threatened =>
        isDangerous ? TileGrid.Square(currentPosIndex, distance: 1, includeSelf: true) : [];

    /// <summary>The bomb itself, so that the player learns what has struck the hero.</summary>
    public override Picture? Portrait => bombPortrait;

    public static void Begin(Enemy bomb)
    {
        var thing = bomb.Game.Pools.Take("BombBlast", bomb.Object.Parent!);
        thing.LocalPosition = bomb.currentPosIndex.Centre;
        var blast = thing.Get<BombBlast>()!;
        blast.bombPortrait = bomb.Portrait;
        blast.Set(bomb.currentPosIndex);
        blast.Burst();
    }

    protected override void Build(Parameters parameters)
    {
        Object.Add(new Sprite());
        Object.Add(new Animator("bomb_blast"));
    }

    void Burst()
    {
        isDangerous = true;
        var order = Extensions.GetSortingOrder(currentPosIndex.y + RowsBefore);
        Particles.Burst("bomb_blast/Notes", Object, Vector2.Zero, order);
        Particles.Burst("bomb_blast/Sparks", Object, Vector2.Zero, order);
        CameraController.Shake(duration: 0.15f, amount: 3);
        Call(strike, HurtSeconds);
        Call(goHome, GoneSeconds);
    }

    void Strike()
    {
        isDangerous = false;
        // With the last bomb the stage is won, and nothing threatens the hero any more.
        if (LocationManager.Instance.currentStage is { completed: true })
            return;
        MarkedCells.Strike(this, "Music Otamatone");
    }

    public override void UpdateDepth(int row, int extra = 0) => base.UpdateDepth(row + RowsBefore, extra);
}

using Velmora.Props;
using Velmora.World.Landscapes;

namespace Velmora.Bosses;

/// <summary>
/// A trombone that slides into the hall from its side, cell by cell, and back again. It is in the way as long as it is
/// there, and throws back a hero whom it runs into.
/// </summary>
[Template("B-TromboneBossMusic")]
public sealed class TromboneBossMusic : Block, IUpdated, IDanger
{
    /// <summary>The number of cells that the trombone slides forward.</summary>
    const int maxMoves = 6;

    /// <summary>How long the trombone usually slides from cell to cell, in seconds.</summary>
    const float moveTime = 0.2f;

    /// <summary>The trombone appears, draws back a little, and slides forward after this time.</summary>
    const float WindUpSeconds = 1;
    const float AppearSeconds = 0.5f;

    /// <summary>How far the trombone looks out of the wall at first, and after it has drawn back, in cells.</summary>
    const float AppearDistance = 0.25f;

    /// <inheritdoc cref="AppearDistance"/>
    const float DrawnBackDistance = 0.1f;
    const float DrawBackSeconds = 0.2f;

    /// <summary>The distance from the middle of the first cell to the wall, out of which the slide comes.</summary>
    const float WallDistance = 0.5f;
    const float ReturnSeconds = 0.5f;

    /// <summary>The share of a step after which the trombone takes the next cell.</summary>
    const float EntryShare = 0.6f;

    readonly Action tryMove;
    readonly Action changePosition;
    readonly Action recycle;
    readonly List<Vector2Int> positionsMoved = [];
    Sprite spriteTiled = null!;
    Sprite spriteFront = null!;
    Vector2Int start;
    Direction dir;
    float stepSeconds;
    int qtyMoves;
    bool isReturning;

    public TromboneBossMusic()
    {
        tryMove = TryMove;
        changePosition = ChangePosition;
        recycle = Recycle;
    }

    /// <summary>All cells that the trombone can reach, from the moment it appears until it slides back.</summary>
    public IEnumerable<Vector2Int> Threatened
    {
        get
        {
            var cell = start;
            for (var i = 0; i < maxMoves && !isReturning; i++)
                yield return cell += dir;
        }
    }

    public override Picture? Portrait => spriteFront.Picture;

    static Player Hero => GameManager.Instance.player;

    /// <summary>Sends a trombone from a cell at the side of the hall to the hall's other half.</summary>
    /// <param name="moveTimeMultiplier">How many times faster than usual the trombone slides.</param>
    public static void Slide(Boss boss, Vector2Int from, float moveTimeMultiplier)
    {
        var thing = boss.Game.Pools.Take("B-TromboneBossMusic", boss.Object.Parent!);
        thing.Get<TromboneBossMusic>()!.Begin(from, moveTime / moveTimeMultiplier);
    }

    protected override void Build(Parameters parameters)
    {
        // The trombone lies as high as the ground is drawn.
        var body = Object.AddChild("Body");
        body.LocalPosition = Landscape.Lift;
        spriteTiled = body.AddChild("Slide").Add(new Sprite("trombone/slide"));
        spriteFront = body.Add(new Sprite("trombone/bell"));
    }

    protected override void Reset()
    {
        qtyMoves = 0;
        isReturning = false;
        positionsMoved.Clear();
    }

    void Begin(Vector2Int cell, float secondsPerCell)
    {
        start = cell;
        stepSeconds = secondsPerCell;
        dir = cell.x < Grid.Width / 2 ? Direction.Right : Direction.Left;
        spriteFront.IsFlipped = dir == Direction.Left;
        Object.LocalPosition = cell.Centre;
        Set(cell);
        Object.MoveLocalTo(cell.Centre + dir.ToVector2() * AppearDistance, AppearSeconds).Ease(Ease.OutBack);
        Object
            .MoveLocalTo(cell.Centre + dir.ToVector2() * DrawnBackDistance, DrawBackSeconds)
            .Delay(WindUpSeconds - DrawBackSeconds);
        Game.Mixer.Play("enemy_musicBoss_trombone_appear", at: Object.Position);
        Call(tryMove, WindUpSeconds);
    }

    /// <summary>Lets the trombone's slide reach back to the wall.</summary>
    public void Update()
    {
        var length = MathF.Abs(Object.LocalPosition.X - start.Centre.X) + WallDistance;
        spriteTiled.Size = new Vector2(length, 1);
        spriteTiled.Object.LocalPosition = dir.ToVector2() * (-length / 2);
    }

    /// <summary>Begins the next step forward, or the way back after the last one.</summary>
    void TryMove()
    {
        if (qtyMoves++ >= maxMoves)
        {
            ReturnToPosition();
            return;
        }
        Object.MoveLocalTo((currentPosIndex + dir).Centre, stepSeconds).Ease(Ease.Linear);
        Call(changePosition, stepSeconds * EntryShare);
    }

    /// <summary>Takes the next cell, or strikes whatever is in the way there and slides back.</summary>
    void ChangePosition()
    {
        var target = currentPosIndex + dir;
        // The hero's place is checked before the blow, which pushes him out of the way.
        var hits = Grid.IsPlayer(target);
        if (hits)
            Hero.ReceiveAttack(dir.ToVector2(), "Boss Music", this);
        else
            Grid.ThingAt<DestructibleProp>(target)?.Hit(isPlayer: false, delay: 0);
        if (hits || !Grid.AboveFloorIsTotallyEmpty(target))
        {
            ReturnToPosition();
            return;
        }
        Grid.PutObjectOnPosition(target, TileCodes.BLOCK, Object);
        positionsMoved.Add(target);
        currentPosIndex = target;
        Call(tryMove, stepSeconds * (1 - EntryShare));
    }

    void ReturnToPosition()
    {
        isReturning = true;
        Game.Mixer.Play("enemy_musicBoss_trombone_hide", at: Object.Position);
        foreach (var cell in positionsMoved)
            Grid.RemoveObjectFromPosition(cell, TileCodes.BLOCK);
        Object.KillTweens();
        Object.MoveLocalTo(start.Centre, ReturnSeconds).Ease(Ease.Linear);
        Call(recycle, ReturnSeconds);
    }

    void Recycle() => Game.Pools.Return(Object);
}

using Velmora.Enemies;

namespace Velmora.Props;

/// <summary>Pushes stones and the hero one cell on, and whatever is in their way has to yield.</summary>
[Template("FTR-DirectionalFloor", "face=Right")]
[MapWord("face", typeof(Direction))]
public sealed class DirectionalFloor : FloorTrigger
{
    const float PushSeconds = 0.1f;

    Direction direction;
    Animator animator = null!;

    static LocationManager Locations => LocationManager.Instance;

    protected override void Build(Parameters parameters)
    {
        direction = parameters.One<Direction>("face");
        Object.Add(new Sprite());
        animator = Object.Add(new Animator($"pusher_floor_{direction.ToString().ToLowerInvariant()}"));
    }

    public override void OnTrigger()
    {
        TryMove();
        animator.Trigger("Move");
        Game.Mixer.Play("misc_directionalFloor_move", at: Object.Position);
    }

    void TryMove()
    {
        var thing = Locations.GetAboveFloorTransform(currentPosIndex);
        if (thing?.Get<Player>() is { } hero)
            Push(hero);
        else
            PushStone(thing);
    }

    void Push(Player hero)
    {
        var target = currentPosIndex + direction;
        if (Locations.GetAboveFloorId(target) == LocationManager.MINECART)
            hero.TryMove(direction);
        else if (!MakesRoom(target) || !hero.Carry(direction, PushSeconds))
            hero.Jolt(direction);
    }

    bool MakesRoom(Vector2Int cell)
    {
        var thing = Locations.GetAboveFloorTransform(cell);
        switch (Locations.GetAboveFloorId(cell))
        {
            case LocationManager.EMPTY_FLOOR:
                return true;
            case LocationManager.ENEMY:
                thing?.Get<Enemy>()?.ForceKill(direction.ToVector2());
                return true;
            case LocationManager.DESTRUCTIBLE_PROP:
                thing?.Get<DestructibleProp>()?.Hit(isPlayer: true, delay: 0);
                return true;
            default:
                return PushStone(thing);
        }
    }

    /// <returns>False when it stays, and when it is no stone.</returns>
    bool PushStone(SceneObject? thing) =>
        thing?.Get<PuzzleStone>() switch
        {
            Stone stone => stone.TryMove(direction.ToVector2(), movedByDirectionalFloor: true),
            SlidingStonePuzzle stone => stone.StartMoveToDirection(direction.ToVector2()),
            _ => false,
        };
}

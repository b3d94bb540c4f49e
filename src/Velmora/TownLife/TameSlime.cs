using Velmora.Props;

namespace Velmora.TownLife;

/// <summary>A tame slime that lives in the town. It hops about near its home, and makes way for the hero.</summary>
[Template("AP-Slime", "art=blue_slime")]
[OnGrid(TileCodes.ANIMATED_PROP, Layer.AnimatedProp)]
public sealed class TameSlime : GridThing
{
    const int RoamRadius = 2;
    const float HopSeconds = 0.25f;
    const float ShortestRest = 1;
    const float LongestRest = 5;

    Sprite body = null!;
    Animator animator = null!;
    Vector2Int home;

    protected override void Build(Parameters parameters)
    {
        Object.AddChild("Shadow").Add(new Sprite("shadow/16"));
        var picture = Object.AddChild("Picture");
        body = picture.Add(new Sprite());
        animator = picture.Add(new Animator(parameters.Text("art")));
    }

    public override void Set(Vector2Int cell)
    {
        base.Set(cell);
        home = cell;
    }

    protected override void OnEnabled()
    {
        EventManager.StartListening(EventManager.PlayerChangePosition, MakeWay);
        Object.KillTweens();
        if (IsStarted)
            Object.LocalPosition = currentPosIndex.Centre;
        StartRoutine(Live());
    }

    protected override void OnDisabled() => EventManager.StopListening(EventManager.PlayerChangePosition, MakeWay);

    void MakeWay()
    {
        if (GameManager.Instance.player.currentPosIndex == currentPosIndex)
            HopAway(isInTheWay: true);
    }

    IEnumerator<Wait> Live()
    {
        while (true)
        {
            yield return Wait.Seconds(Game.Random.Between(ShortestRest, LongestRest));
            HopAway();
        }
    }

    /// <param name="isInTheWay">Whether any free cell is good enough, because the slime has to move.</param>
    void HopAway(bool isInTheWay = false)
    {
        var ways = Direction.Sides;
        var first = Game.Random.Below(ways.Length);
        for (var i = 0; i < ways.Length; i++)
        {
            var way = ways[(first + i) % ways.Length];
            var cell = currentPosIndex + way;
            var (right, down) = (Math.Abs(cell.x - home.x), Math.Abs(cell.y - home.y));
            if (Math.Max(right, down) > RoamRadius || !Grid.AboveFloorIsTotallyEmpty(cell))
                continue;
            // Right behind somebody, the slime would seem to grow out of his hat.
            if (!isInTheWay && !Grid.AboveFloorIsTotallyEmpty(cell + Direction.Down))
                continue;
            currentPosIndex = cell;
            if (way.IsHorizontal())
                body.IsFlipped = way == Direction.Left;
            animator.Trigger("Move");
            Object.MoveLocalTo(cell.Centre, HopSeconds);
            UpdateDepth(cell.y);
            return;
        }
    }
}

namespace Velmora.Props;

/// <summary>A butterfly that flutters from cell to cell, over whatever is there.</summary>
[Template("AP-Butterfly")]
[OnGrid(TileCodes.ANIMATED_PROP, Layer.AnimatedProp)]
public sealed class Butterfly : GridThing
{
    /// <summary>The butterfly looks for a free cell so many times before it stays where it is.</summary>
    const int Tries = 10;

    /// <summary>The longest flight in each direction, in cells.</summary>
    const int LongestWay = 3;
    const float SecondsACell = 2;
    const float RiseSeconds = 0.6f;
    const float SinkSeconds = 1;
    const float RestHeight = 0.5f;
    const float FlightHeight = 0.9f;

    /// <summary>The butterfly rests for at least so many seconds between two flights.</summary>
    const float ShortestRest = 2;
    const float LongestRest = 4;

    /// <summary>
    /// The butterfly is drawn so far in front of its row, because it flies over all that stands there.
    /// </summary>
    const int AboveThings = 15;

    Sprite shadow = null!;
    Sprite spriteButterfly = null!;
    SceneObject transformButterfly = null!;
    Vector2Int startPosIndex;
    Vector2 startPosition;

    protected override void Build(Parameters parameters)
    {
        shadow = Object.AddChild("Shadow").Add(new Sprite("shadow/8") { Alpha = 0.5f });
        transformButterfly = Object.AddChild("Picture");
        transformButterfly.LocalPosition = new Vector2(0, RestHeight);
        spriteButterfly = transformButterfly.Add(new Sprite());
        transformButterfly.Add(new Animator("butterfly"));
        ColorSwapTool.Instance.ChangeToTargetColors(spriteButterfly, Game.Whims.Pick(ColorsLibrary.Instance.butterfly));
    }

    public override void Set(Vector2Int cell)
    {
        base.Set(cell);
        startPosIndex = cell;
        startPosition = Object.LocalPosition;
        StartRoutine(Live());
    }

    /// <summary>Starts the butterfly again when the hero comes back into its room.</summary>
    protected override void OnEnabled()
    {
        if (IsStarted)
            Set(startPosIndex);
    }

    protected override void OnDisabled()
    {
        Object.KillTweens();
        transformButterfly.KillTweens();
        Object.LocalPosition = startPosition;
        transformButterfly.LocalPosition = new Vector2(0, RestHeight);
    }

    IEnumerator<Wait> Live()
    {
        yield return Wait.Seconds(Game.Whims.Between(0, 0.1f));
        while (true)
        {
            var seconds = Fly(ChooseCell());
            yield return Wait.Seconds(seconds + Game.Whims.Between(ShortestRest, LongestRest));
        }
    }

    Vector2Int ChooseCell()
    {
        for (var i = 0; i < Tries; i++)
        {
            var cell = new Vector2Int(currentPosIndex.x + Way(), currentPosIndex.y + Way());
            if (Grid.IsFloor(cell) && Grid.GetAnimatedPropsTileData(cell).id is null or "")
                return cell;
        }
        return currentPosIndex;

        int Way() => Game.Whims.Between(1, LongestWay) * (Game.Whims.Percent(50) ? 1 : -1);
    }

    /// <returns>The seconds that the flight takes.</returns>
    float Fly(Vector2Int cell)
    {
        var seconds = SecondsACell * Vector2.Distance(currentPosIndex.Centre, cell.Centre);
        if (seconds == 0)
            return 0;
        var row = Math.Max(currentPosIndex.y, cell.y);
        shadow.UpdateSpriteDepth(row);
        spriteButterfly.UpdateSpriteDepth(row, AboveThings);
        currentPosIndex = cell;
        Object.MoveLocalTo(cell.Centre, seconds).Ease(Ease.InOutQuad);
        transformButterfly.MoveLocalYTo(FlightHeight, RiseSeconds).Ease(Ease.InOutQuad);
        transformButterfly.MoveLocalYTo(RestHeight, SinkSeconds).Ease(Ease.InOutQuad).Delay(seconds - SinkSeconds);
        return seconds;
    }
}

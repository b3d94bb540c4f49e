using Velmora.Props;

namespace Velmora.Minigames;

/// <summary>
/// A note that falls cell by cell. It can be caught on a cell from half a step before until half a step after it
/// reaches the cell's middle. A note that nobody catches breaks on the floor below the pad.
/// </summary>
[Template("NT-Note")]
public sealed class Note : GridThing
{
    /// <summary>A note falls from one cell to the next in so many seconds.</summary>
    const float moveTime = 0.4f;
    internal const int FirstRow = 1;
    const int LastRow = 11;
    const int FirstColumn = 7;

    /// <summary>A missed note lies broken on the floor for so long before it fades.</summary>
    const float BrokenSeconds = 0.25f;

    /// <summary>A missed note is flattened by its fall, and springs back in this time.</summary>
    const float SpringSeconds = 0.12f;
    const float FadeOutSeconds = 0.2f;
    const float TrailFadeSeconds = 0.12f;

    /// <summary>A caught note flies onto the player's head in this time, and vanishes there in as much again.</summary>
    const float CatchSeconds = 0.08f;

    /// <summary>After a jump that came too early, the note stays behind the player's figure for so long.</summary>
    const float JumpSeconds = 0.26f;

    /// <summary>
    /// How far above his cell's middle the player's head is, on which a caught note bounces, in tiles.
    /// </summary>
    internal const float CatchHeight = 0.95f;

    /// <summary>
    /// How far a note leans to the left and to the right as it swings down its string, from cell to cell.
    /// </summary>
    const float SwingDegrees = 9;

    /// <summary>
    /// How far above a note's foot its tail of light begins, in tiles: at the upper edge of its head.
    /// </summary>
    const float TrailHeight = 0.4f;

    /// <summary>The notes' colours, with one for each column.</summary>
    static readonly string[] colors = ["leaf", "berry", "gold"];

    /// <summary>The columns down which notes fall.</summary>
    internal static readonly int[] Columns = [.. Enumerable.Range(FirstColumn, colors.Length)];

    static readonly Vector2 flattened = new(1.4f, 0.5f);

    readonly Action comeForward;

    Sprite spriteRenderer = null!;
    Sprite trail = null!;
    Lane lane = null!;
    Routine? fall;
    bool isBehind;

    public Note() => comeForward = () => PassBehind(false);

    /// <summary>Whether the note can still be caught.</summary>
    public bool canGet { get; private set; }

    internal static string ColorOf(int column) => colors[column - FirstColumn];

    protected override void Build(Parameters parameters)
    {
        spriteRenderer = Object.Add(new Sprite("falling_note/note"));
        trail = Object.AddChild("Trail").Add(new Sprite());
        trail.Object.LocalPosition = new Vector2(0, TrailHeight);
    }

    /// <summary>Lets the note fall down a lane, from its top.</summary>
    internal void Fall(Lane lane)
    {
        this.lane = lane;
        canGet = true;
        isBehind = false;
        Object.LocalScale = Vector2.One;
        Object.LocalRotation = -SwingDegrees;
        spriteRenderer.Picture = Game.Pictures["falling_note/note"];
        ColorSwapTool.Instance.Dye(spriteRenderer, lane.Color);
        trail.Picture = Game.Pictures[$"falling_note/trail-{lane.Color}"];
        Set(new Vector2Int(lane.End.x, FirstRow));
        Object.LocalPosition = currentPosIndex.Centre;
        spriteRenderer.Alpha = 0;
        spriteRenderer.FadeTo(1, 0.15f);
        trail.Alpha = 0;
        trail.FadeTo(1, moveTime);
        fall = StartRoutine(Run());
    }

    /// <summary>A note is seen before the player's figure, until he jumps.</summary>
    public override void UpdateDepth(int row, int extra = 0)
    {
        base.UpdateDepth(isBehind ? FirstRow : LastRow + 1, extra);
        trail.Order = spriteRenderer.Order - 1;
    }

    /// <summary>Lets the player's figure jump before a note that is right above his head.</summary>
    internal void MakeWay(Vector2Int jump)
    {
        if (!canGet || currentPosIndex != jump + Direction.Up)
            return;
        PassBehind(true);
        CancelCall(comeForward);
        Call(comeForward, JumpSeconds);
    }

    void PassBehind(bool isBehind)
    {
        this.isBehind = isBehind;
        UpdateDepth(currentPosIndex.y);
    }

    IEnumerator<Wait> Run()
    {
        Object.TurnTo(SwingDegrees, moveTime).Ease(Ease.InOutSine).Repeat(Loop.Yoyo);
        while (currentPosIndex.y < LastRow)
        {
            var next = currentPosIndex + Direction.Down;
            Object.MoveLocalTo(next.Centre, moveTime).Ease(Ease.Linear);
            yield return Wait.Seconds(moveTime / 2);
            if (next == lane.End)
                lane.Flare();
            else if (next.y > lane.End.y)
                Miss();
            else if (next == lane.End + Direction.Up)
                lane.IsNoteNear = true;
            Set(next);
            yield return Wait.Seconds(moveTime / 2);
        }
        Object.KillTweens();
        Object.LocalRotation = 0;
        spriteRenderer.Picture = Game.Pictures["falling_note/broken"];
        Object.LocalScale = flattened;
        Object.ScaleTo(1, SpringSeconds).Ease(Ease.OutQuad);
        yield return Wait.Seconds(BrokenSeconds);
        spriteRenderer.FadeTo(0, FadeOutSeconds);
        yield return Wait.Seconds(FadeOutSeconds);
        Game.Pools.Return(Object);
    }

    void Miss()
    {
        canGet = false;
        PassBehind(false);
        lane.IsNoteNear = false;
        HideTrail();
        lane.Dull();
    }

    void HideTrail()
    {
        trail.KillTweens();
        trail.FadeTo(0, TrailFadeSeconds);
    }

    /// <summary>Makes the note fly to the player who has caught it, and vanish.</summary>
    public void Get(float playerPosY)
    {
        if (!canGet)
            return;
        canGet = false;
        CancelCall(comeForward);
        PassBehind(true);
        lane.IsNoteNear = false;
        HideTrail();
        fall?.Stop();
        Object.KillTweens();
        fall = StartRoutine(Vanish(playerPosY));
    }

    IEnumerator<Wait> Vanish(float playerPosY)
    {
        Game.Mixer.Play("misc_coin_get", at: Object.Position);
        Object.MoveLocalYTo(playerPosY + CatchHeight, CatchSeconds);
        Object.ScaleTo(1.25f, CatchSeconds).Ease(Ease.OutQuad);
        yield return Wait.Seconds(CatchSeconds);
        Object.ScaleTo(0, CatchSeconds).Ease(Ease.InQuad);
        yield return Wait.Seconds(CatchSeconds);
        Game.Pools.Return(Object);
    }
}

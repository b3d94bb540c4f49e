using Velmora.Props;

namespace Velmora.Minigames;

/// <summary>
/// A note that falls cell by cell. It can be caught on a cell from half a step before until half a step after it
/// reaches the cell's middle.
/// </summary>
[Template("NT-Note")]
public sealed class Note : GridThing
{
    const float moveTime = 0.4f;
    internal const int FirstRow = 1;
    const int LastRow = 11;

    const float FadeOutSeconds = 0.2f;

    /// <summary>How long a caught note flies onto the player's head, and how long it takes to vanish in its ring.</summary>
    const float CatchSeconds = 0.08f;

    /// <summary>How far above his cell's middle the player's head is, on which a caught note bounces, in tiles.</summary>
    internal const float CatchHeight = 0.95f;

    const int FirstColumn = 7;

    /// <summary>The notes' colours, with one for each column.</summary>
    static readonly string[] colors = ["leaf", "berry", "gold"];

    /// <summary>The columns down which notes fall.</summary>
    internal static readonly int[] Columns = [.. Enumerable.Range(FirstColumn, colors.Length)];

    Sprite spriteRenderer = null!;
    Routine? fall;

    /// <summary>Whether the note can still be caught.</summary>
    public bool canGet { get; private set; }

    internal static string ColorOf(int column) => colors[column - FirstColumn];

    protected override void Build(Parameters parameters) =>
        spriteRenderer = Object.Add(new Sprite("falling_note/note"));

    public void Fall(int column)
    {
        canGet = true;
        Object.LocalScale = Vector2.One;
        ColorSwapTool.Instance.Dye(spriteRenderer, ColorOf(column));
        Set(new Vector2Int(column, FirstRow));
        Object.LocalPosition = currentPosIndex.Centre;
        spriteRenderer.Alpha = 0;
        spriteRenderer.FadeTo(1, 0.15f);
        fall = StartRoutine(Run());
    }

    /// <summary>A note stays before the player's figure, so that its last steps and its catch are seen.</summary>
    public override void UpdateDepth(int row, int extra = 0) => base.UpdateDepth(LastRow + 1, extra);

    IEnumerator<Wait> Run()
    {
        while (currentPosIndex.y < LastRow)
        {
            var next = currentPosIndex + Direction.Down;
            Object.MoveLocalTo(next.Centre, moveTime).Ease(Ease.Linear);
            yield return Wait.Seconds(moveTime / 2);
            Set(next);
            yield return Wait.Seconds(moveTime / 2);
        }
        canGet = false;
        spriteRenderer.FadeTo(0, FadeOutSeconds);
        yield return Wait.Seconds(FadeOutSeconds);
        Game.Pools.Return(Object);
    }

    /// <summary>Makes the note fly to the player who has caught it, and vanish.</summary>
    public void Get(float playerPosY)
    {
        if (!canGet)
            return;
        canGet = false;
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

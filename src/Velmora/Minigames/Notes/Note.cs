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
    const int FirstRow = 1;
    const int LastRow = 11;

    /// <summary>The notes' colours by column.</summary>
    static readonly Dictionary<int, string> colors = new()
    {
        [7] = "leaf",
        [8] = "berry",
        [9] = "gold",
    };

    internal static string ColorOf(int column) => colors[column];

    Sprite spriteRenderer = null!;
    Routine? fall;

    /// <summary>Whether the note can still be caught.</summary>
    public bool canGet { get; private set; }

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
        spriteRenderer.FadeTo(0, 0.2f);
        yield return Wait.Seconds(0.2f);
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
        Object.MoveLocalYTo(playerPosY, 0.1f);
        Object.ScaleTo(1.7f, 0.2f).Ease(Ease.OutBack);
        yield return Wait.Seconds(0.2f);
        Object.ScaleTo(0, 0.2f).Ease(Ease.Linear);
        yield return Wait.Seconds(0.2f);
        Game.Pools.Return(Object);
    }
}

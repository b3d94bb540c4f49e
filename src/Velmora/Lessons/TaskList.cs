using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// The rows of a lesson's tasks. They appear large in the middle of the screen and shrink to its left edge, and each
/// ticked row leaves its place to the next.
/// </summary>
public sealed class TaskList : Widget
{
    /// <summary>How much larger the list is in the middle of the screen than at its edge.</summary>
    const float Large = 2;
    const float ShadeSeconds = 0.3f;
    const float FirstRowSeconds = 0.3f;
    const float RowSeconds = 0.4f;
    const float PopSeconds = 0.5f;
    const float ReadSeconds = 2.9f;
    const float ShrinkSeconds = 0.7f;

    /// <summary>A ticked row is on its way out for so long before the others move up.</summary>
    const float LeaveSeconds = 1.4f;
    const float MoveUpSeconds = 0.2f;

    /// <summary>The place of the rows, from the upper left corner of the screen: just below the hero's level.</summary>
    static readonly Vector2 corner = new(-2, -95);

    public TaskList(int rows)
        : base("Tasks")
    {
        Size = TutorialQuest.RowSize * new Vector2(1, rows);
        StandInMiddle();
    }

    /// <summary>
    /// The dark background while the list is large. It takes the touch that ends the reading, which mustn't send the
    /// hero anywhere.
    /// </summary>
    public Widget Shade { get; } = new Backdrop().Fill().Hidden();

    /// <summary>Adds a row below the others, which pops up after them.</summary>
    public void Append(TutorialQuest row)
    {
        var number = Children.Count;
        Add(row.At(Anchor.Top, 0, PlaceOf(number)));
        row.LocalScale = Vector2.Zero;
        row.ScaleTo(1, PopSeconds).Ease(Ease.OutBack).Delay(FirstRowSeconds + number * RowSeconds).InRealTime();
    }

    /// <summary>Removes all rows and stops all animations.</summary>
    public void Clear()
    {
        DestroyChildren();
        this.KillTweens();
        Shade.KillTweens();
        Shade.IsActiveItself = false;
        StandInMiddle();
    }

    void StandInMiddle()
    {
        this.At(Anchor.Center);
        LocalScale = new Vector2(Large);
    }

    /// <summary>Puts the list to the left edge at once.</summary>
    public void StandAtEdge()
    {
        HangOnCorner();
        AnchoredPosition = corner;
        LocalScale = Vector2.One;
    }

    /// <summary>
    /// Lets the player read the large list while time stands still, and then shrinks it to the left edge.
    /// </summary>
    public IEnumerator<Wait> ShowLarge()
    {
        Shade.Alpha = 0;
        Shade.IsActiveItself = true;
        Shade.LetsTouchesPass = false;
        Shade.FadeTo(1, ShadeSeconds).InRealTime();
        yield return Wait.Until(Reading.UntilPlayedOn(ReadSeconds));

        Shade.LetsTouchesPass = true;
        HangOnCorner();
        this.MoveAnchoredTo(corner, ShrinkSeconds).Ease(Ease.InOutQuad);
        this.ScaleTo(1, ShrinkSeconds).Ease(Ease.InOutQuad);
        Shade.FadeTo(0, ShrinkSeconds).OnDone(() => Shade.IsActiveItself = false);
    }

    /// <summary>
    /// Ties the list to the upper left corner, so that it stays there when the window changes. It doesn't move on the
    /// screen by that.
    /// </summary>
    void HangOnCorner()
    {
        var seen = Position;
        AnchorMin = Anchor.TopLeft;
        AnchorMax = Anchor.TopLeft;
        Pivot = Anchor.Left;
        Game.Canvas.ArrangeNow();
        Position = seen - new Vector2(TutorialQuest.RowSize.X * Large / 2, 0);
    }

    /// <summary>Moves the other rows up while a ticked one leaves.</summary>
    public IEnumerator<Wait> CloseGap()
    {
        yield return Wait.Seconds(LeaveSeconds);
        var place = 0;
        foreach (var row in Children.OfType<TutorialQuest>())
            if (!row.completed)
                row.MoveAnchoredTo(new Vector2(0, PlaceOf(place++)), MoveUpSeconds);
    }

    static float PlaceOf(int row) => -row * TutorialQuest.RowSize.Y;
}

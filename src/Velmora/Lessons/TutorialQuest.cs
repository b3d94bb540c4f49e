using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// A task in the list: its picture, its text, and a tick once it is done. A press explains it, if the lesson can.
/// </summary>
public sealed class TutorialQuest : Pressable
{
    /// <summary>The size of a row. Doubled, it still fits the smallest window.</summary>
    public static readonly Vector2 RowSize = new(148, 42);

    const float HalfTurnSeconds = 0.1f;
    const float ReadSeconds = 1;
    const float LeaveSeconds = 0.5f;
    const float LeaveWay = 190;

    readonly Label textCount;
    public readonly Label textDescription;
    public readonly Image imageIcon;
    public readonly Image imageCheck;

    /// <summary>The picture, which turns over when the task is done.</summary>
    public readonly Widget transformCompletedContent;

    public TutorialQuest()
    {
        Add(new Image("panels/panel").Fill());
        Add(
            new Row(gap: 6, padding: (10, 6))
            {
                new Widget("Picture")
                {
                    new Image().At(Anchor.Center).In(out imageIcon),
                    new Image("panels/tick_box-on").At(Anchor.Center).Hidden().In(out imageCheck),
                    new Label(style: Lettering.On(Tone.Plum)).At(Anchor.BottomRight, 4, -4).In(out textCount),
                }
                    .Sized(30, 28)
                    .In(out transformCompletedContent),
                new Label(style: Lettering.Text.FromStart()) { MaxLines = 2 }
                    .Growing()
                    .In(out textDescription),
            }.Fill()
        );
        Size = RowSize;
    }

    /// <summary>The task's number in the lesson, even after other rows have left the list.</summary>
    public int tutoId { get; private set; }
    public bool completed { get; private set; }

    public void Set([ContentName(ContentKind.Text)] string textKey, Picture icon, int number, params object[] values)
    {
        textDescription.Say(textKey, values);
        imageIcon.Picture = icon;
        tutoId = number;
    }

    /// <summary>Shows the progress of a task that counts something.</summary>
    public void ShowCount(int done, int count) =>
        textCount.Text = string.Create(CultureInfo.InvariantCulture, $"{done}/{count}");

    /// <summary>Marks the task as done. The list plays <see cref="AnimateComplete"/>.</summary>
    public void SetCompleted() => completed = true;

    /// <summary>Turns the picture over to the tick, and then moves the row out to the left.</summary>
    public IEnumerator<Wait> AnimateComplete()
    {
        transformCompletedContent.ScaleTo(new Vector2(0, 1), HalfTurnSeconds);
        yield return Wait.Seconds(HalfTurnSeconds);

        textCount.IsActiveItself = false;
        imageIcon.IsActiveItself = false;
        imageCheck.IsActiveItself = true;
        transformCompletedContent.ScaleTo(1.2f, 0.1f);
        transformCompletedContent.ScaleTo(1, 0.07f).Delay(0.1f);
        yield return Wait.Seconds(ReadSeconds);

        this.MoveLocalXTo(LocalPosition.X - LeaveWay, LeaveSeconds);
        yield return Wait.Seconds(LeaveSeconds);

        IsActiveItself = false;
    }
}

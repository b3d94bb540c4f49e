using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>One task: its picture, what to do, and a tick once it is done. Pressing it explains it, where somebody can.</summary>
public sealed class TutorialQuest : Pressable
{
    /// <summary>Twice as large it still fits the smallest window.</summary>
    public static readonly Vector2 RowSize = new(148, 42);

    const float HalfTurnSeconds = 0.1f;
    const float ReadSeconds = 1;
    const float LeaveSeconds = 0.5f;
    const float LeaveWay = 190;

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

    public readonly Label textDescription;
    readonly Label textCount;
    public readonly Image imageIcon;
    public readonly Image imageCheck;

    /// <summary>Turns over when the task is done.</summary>
    public readonly Widget transformCompletedContent;

    /// <summary>Its place in the list, also when others have left.</summary>
    public int tutoId { get; private set; }
    public bool completed { get; private set; }

    public void Set([ContentName(ContentKind.Text)] string textKey, Picture icon, int number, params object[] values)
    {
        textDescription.Say(textKey, values);
        imageIcon.Picture = icon;
        tutoId = number;
    }

    /// <summary>How far he is, for tasks that count.</summary>
    public void ShowCount(int done, int count) =>
        textCount.Text = string.Create(CultureInfo.InvariantCulture, $"{done}/{count}");

    /// <summary>Ticks it. Its list plays what <see cref="AnimateComplete"/> shows.</summary>
    public void SetCompleted() => completed = true;

    /// <summary>The picture turns over to the tick; then the row leaves to the left.</summary>
    public IEnumerator<Wait> AnimateComplete()
    {
        transformCompletedContent.ScaleTo(new Vector2(0, 1), HalfTurnSeconds);
        yield return Wait.Seconds(HalfTurnSeconds);

        imageIcon.IsActiveItself = textCount.IsActiveItself = false;
        imageCheck.IsActiveItself = true;
        transformCompletedContent.ScaleTo(1.2f, 0.1f);
        transformCompletedContent.ScaleTo(1, 0.07f).Delay(0.1f);
        yield return Wait.Seconds(ReadSeconds);

        this.MoveLocalXTo(LocalPosition.X - LeaveWay, LeaveSeconds);
        yield return Wait.Seconds(LeaveSeconds);

        IsActiveItself = false;
    }
}

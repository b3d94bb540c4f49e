using Velmora.Prizes;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>A day of the gift calendar: taken, today's, or still to come.</summary>
sealed class ContainerDailyReward : Widget
{
    const float CardHeight = 88;
    const float BreathSeconds = 0.8f;
    const float TakenAlpha = 0.45f;

    /// <summary>Seconds in which the card swells when its gift is taken.</summary>
    const float SwellSeconds = 0.1f;

    /// <summary>Seconds until the tick appears, after the gift has been seen.</summary>
    const float TickDelay = 0.4f;

    const float TickSeconds = 0.3f;

    readonly Widget content;
    readonly Image imageBg;
    readonly Image imageReward;
    readonly Image imageCheck;
    readonly PrizeBurst burst = new();
    readonly Reward reward;

    public ContainerDailyReward(int day, Reward reward)
    {
        this.reward = reward;
        Add(
            new Widget
            {
                new Image("calendar/ahead").Fill().In(out imageBg),
                new Label(style: Lettering.Clock).FillTop(new Insets(4, 3, 4, 0)).High(12).In(out var title),
                // The picture stands a little higher, because the strip below is higher than the one above.
                new Image($"calendar/day-{day}")
                    .At(Anchor.Center, 0, 4)
                    .In(out imageReward),
                new PrizeRow(Lettering.Bold).Show(reward).FillBottom(new Insets(4, 0, 4, 5)).High(16),
                new Image("calendar/tick").At(Anchor.Center).In(out imageCheck),
            }
                .Fill()
                .In(out content)
        );
        title.Say("DayX", day);
        Add(burst.At(Anchor.Center));
        this.High(CardHeight);
    }

    public void Set(bool claimed, bool isToday)
    {
        content.KillTweens();
        content.LocalScale = Vector2.One;
        imageCheck.IsActiveItself = claimed;
        imageCheck.LocalScale = Vector2.One;
        imageReward.Alpha = claimed ? TakenAlpha : 1;
        var day =
            claimed ? "calendar/taken"
            : isToday ? "calendar/today"
            : "calendar/ahead";
        imageBg.Picture = Game.Pictures[day];
        if (isToday)
            content.ScaleTo(1.08f, BreathSeconds).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo).InRealTime();
    }

    public void AnimateClaim()
    {
        burst.Play(reward);
        content.KillTweens();
        content.ScaleTo(1.2f, SwellSeconds).InRealTime();
        content.ScaleTo(1, SwellSeconds).Delay(SwellSeconds).Ease(Ease.OutBack).InRealTime();
        imageCheck.LocalScale = Vector2.Zero;
        imageCheck.IsActiveItself = true;
        imageCheck.ScaleTo(1, TickSeconds).Delay(TickDelay).Ease(Ease.OutBack).InRealTime();
        imageReward.FadeTo(TakenAlpha, TickSeconds).Delay(TickDelay).InRealTime();
    }
}

using Velmora.UI;

namespace Velmora.Presents;

/// <summary>
/// A ring, open below, that shows the boost's remaining minutes. Its three presents stand at a quarter, half and three
/// quarters.
/// </summary>
sealed class BoostRing : Widget
{
    /// <summary>Where the visible ring begins, as a share of a full circle, clockwise from below.</summary>
    const float BeginShare = 0.17f;

    /// <summary>How long the visible ring is, as a share of a full circle.</summary>
    const float LengthShare = 0.66f;

    const float Radius = 72;
    const float RoundSize = 168;

    /// <summary>The lower part is open, so the widget is less high than the circle.</summary>
    const float VisibleHeight = 134;
    const float FillSeconds = 0.5f;
    const float PaidAlpha = 0.5f;

    /// <summary>The pictures of the presents, in the order of <see cref="BoostPresents.Step"/>.</summary>
    static readonly string[] presents = ["boost/coin", "boost/gem", "boost/gift"];

    readonly Image imageBoostFill;
    readonly Image imageBoostFillAdditive;
    readonly Widget parentParticle;
    readonly Widget heart;
    readonly List<Image> stations = [];

    /// <summary>How full the ring is, from 0 to 1.</summary>
    float shown;

    public BoostRing()
    {
        var round = new Widget("Round").At(Anchor.Top).Sized(RoundSize, RoundSize);
        Add(round);
        round.Add(new Image("boost/ring-empty"));
        // Pictures fill from above, so both are drawn upside down and turned.
        round.Add(Turned().In(out imageBoostFill));
        round.Add(Turned().In(out imageBoostFillAdditive));
        imageBoostFillAdditive.Flash = 1;
        round.Add(
            new Widget { new Image("boost/spark").At(Anchor.Center, 0, -Radius) }
                .Hidden()
                .In(out parentParticle)
        );
        round.Add(
            new Widget { new Image("boost/heart") }
                .At(Anchor.Center, 0, 2)
                .In(out heart)
        );
        round.Add(new Label(style: Lettering.On(Tone.Gold).Large()).Wide(120).At(Anchor.Center, 0, 8).In(out var time));
        textTimeRemaining = time;
        for (var i = 0; i < presents.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * Share((i + 1) / 4f));
            stations.Add(new Image(presents[i]).At(Anchor.Center, -Radius * sin, -Radius * cos));
            round.Add(stations[i]);
        }
        this.Sized(RoundSize, VisibleHeight);

        static Image Turned() => new("boost/ring") { Fill = Fill.Clockwise, LocalRotation = 180 };
    }

    public Label textTimeRemaining { get; }

    /// <summary>Returns the share of a full circle at which a ring that is so full ends.</summary>
    static float Share(float full) => BeginShare + LengthShare * Math.Clamp(full, 0, 1);

    /// <summary>Shows how full the boost is, from 0 to 1.</summary>
    public void SetBoostFill(float full)
    {
        shown = full;
        imageBoostFill.Amount = full > 0 ? Share(full) : 0;
        imageBoostFillAdditive.Alpha = 0;
    }

    public void ShowPaid(BoostPresents.Step step, bool isPaid)
    {
        var station = stations[(int)step];
        station.Picture = Game.Pictures[isPaid ? "boost/done" : presents[(int)step]];
        station.Alpha = 1;
    }

    /// <summary>Fills the ring further. A spark runs ahead of the new part.</summary>
    public void AnimateUpdateBoost(float full)
    {
        var before = shown;
        shown = full;
        imageBoostFillAdditive.KillTweens();
        imageBoostFillAdditive.Alpha = 0.6f;
        imageBoostFillAdditive.FadeTo(0, 0.2f).Delay(0.6f).InRealTime();
        parentParticle.IsActiveItself = true;
        Game.Tweens.Value(this, Share(before), Share(full), FillSeconds, Run)
            .Ease(Ease.Linear)
            .InRealTime()
            .OnDone(() => parentParticle.IsActiveItself = false);
        heart.KillTweens();
        heart.LocalScale = Vector2.One;
        heart.ScaleTo(1.2f, FillSeconds / 2).Repeat(Loop.Yoyo, 2).InRealTime();

        void Run(float share)
        {
            imageBoostFillAdditive.Amount = share;
            imageBoostFill.Amount = share;
            parentParticle.LocalRotation = -360 * share;
        }
    }

    /// <summary>Fades a present that has been paid, and then ticks it.</summary>
    public void Pay(BoostPresents.Step step)
    {
        var station = stations[(int)step];
        station.KillTweens();
        station.FadeTo(PaidAlpha, 1).InRealTime().OnDone(() => ShowPaid(step, isPaid: true));
    }
}

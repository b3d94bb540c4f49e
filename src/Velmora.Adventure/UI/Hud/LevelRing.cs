namespace Velmora.UI;

/// <summary>
/// The hero's head in a ring that shows his way to the next level: banked experience in gold, and ahead of it, paler,
/// what he has gathered in this stage.
/// </summary>
public sealed class LevelRing : Pressable
{
    /// <summary>
    /// How far the banked part's shadow reaches beyond it, onto the gathered part, as a share of the ring.
    /// </summary>
    const float ShadowAhead = 0.01f;
    const float FillSeconds = 0.5f;
    const float FlashAlpha = 0.5f;
    const float FlashAfterSeconds = 0.6f;
    const float FlashSeconds = 0.2f;
    const float SparkRadius = 18;
    const float BeatScale = 1.2f;
    const float BeatSeconds = 0.15f;

    public readonly Image imageXpFill = new("hud/ring_full");
    public readonly Image imageXpFillShadow = new("hud/ring_full") { Color = Color.Parse("#7d3418") };
    public readonly Image imageXpFillAdditive = new("hud/ring_flash");
    public readonly Image imageXpFillAcumulated = new("hud/ring_soon");
    public readonly Image imageXpFillAcumulatedAdditive = new("hud/ring_flash");

    /// <summary>Holds the spark that runs along the ring's end, and turns it around the ring's middle.</summary>
    public readonly Widget parentParticle = new("Spark");
    public readonly Label textCurrentLevel;

    public LevelRing(Action? click = null)
        : base(click)
    {
        IsEnabled = click is not null;
        Add(new Image("hud/ring"));
        foreach (
            var fill in (Image[])
                [
                    imageXpFillAcumulated,
                    imageXpFillAcumulatedAdditive,
                    imageXpFillShadow,
                    imageXpFill,
                    imageXpFillAdditive,
                ]
        )
        {
            fill.Fill = Fill.Clockwise;
            Add(fill);
        }
        imageXpFillAcumulatedAdditive.IsActiveItself = false;
        imageXpFillAdditive.IsActiveItself = false;
        parentParticle.Add(new Image("hud/ring_spark").At(Anchor.Center, 0, SparkRadius));
        Add(new AvatarIcon());
        Add(parentParticle.Hidden());
        var badge = new Badge().At(Anchor.BottomRight, 2, -2);
        Add(badge);
        textCurrentLevel = badge.Label;
        this.Sized(44, 45);
    }

    /// <summary>Sets the ring at once, without an animation, as after loading.</summary>
    public void SetXpFillAmount(float fillAmount)
    {
        foreach (var fill in (Image[])[imageXpFill, imageXpFillShadow, imageXpFillAcumulated])
            fill.KillTweens();
        imageXpFill.Amount = fillAmount;
        imageXpFillAcumulated.Amount = fillAmount;
        imageXpFillShadow.Amount = fillAmount + ShadowAhead;
        EndRotateParticle();
    }

    /// <summary>Takes back the experience gathered in this stage, because it is lost.</summary>
    public void ResetAcumulatedXp()
    {
        imageXpFillAcumulated.KillTweens();
        imageXpFillAcumulated.Amount = imageXpFill.Amount;
    }

    /// <summary>Extends the golden part: the hero has won experience for good.</summary>
    public void AnimateAddXp(float fillTarget)
    {
        var start = imageXpFill.Amount;
        Flash(imageXpFillAdditive, start, fillTarget);
        Extend(imageXpFill, fillTarget);
        Extend(imageXpFillShadow, fillTarget + ShadowAhead);
        Extend(imageXpFillAcumulated, fillTarget);
        Beat();

        parentParticle.KillTweens();
        parentParticle.IsActiveItself = true;
        parentParticle.LocalRotation = -360 * start;
        parentParticle.TurnTo(-360 * fillTarget, FillSeconds).OnDone(EndRotateParticle);
        Game.Mixer.Play("ui_addXp");
    }

    /// <summary>Extends the pale part: the hero has gathered experience in this stage.</summary>
    public void AnimateAddAcumulatedXp(float fillTarget)
    {
        Flash(imageXpFillAcumulatedAdditive, imageXpFillAcumulated.Amount, fillTarget);
        Extend(imageXpFillAcumulated, fillTarget);
        Beat();
    }

    public void EndRotateParticle() => parentParticle.IsActiveItself = false;

    static void Extend(Image fill, float target)
    {
        fill.KillTweens();
        fill.AmountTo(target, FillSeconds).Ease(Ease.Linear);
    }

    static void Flash(Image flash, float start, float target)
    {
        Extend(flash, target);
        flash.Amount = start;
        flash.Alpha = FlashAlpha;
        flash.IsActiveItself = true;
        flash.FadeTo(0, FlashSeconds).Delay(FlashAfterSeconds).OnDone(() => flash.IsActiveItself = false);
    }

    void Beat()
    {
        this.KillTweens();
        LocalScale = Vector2.One;
        this.ScaleTo(BeatScale, BeatSeconds).Repeat(Loop.Yoyo, 2);
    }
}

namespace Velmora.UI;

/// <summary>A round key beside the play field, for what waits only now and then. Below it there is room for a clock.</summary>
public sealed class FloatingButton : Pressable
{
    const float PopSeconds = 0.35f;
    const float PaleAlpha = 0.75f;
    const float BeatSeconds = 0.45f;

    readonly SharedText clock = new();
    readonly Widget face;
    readonly Widget clockPlate;
    readonly Image image;

    public FloatingButton(string icon, Tone tone = Tone.Plum)
    {
        Depth = 0;
        var (up, down) = (Game.Pictures[tone.Of("hud/orb")], Game.Pictures[$"{tone.Of("hud/orb")}-down"]);
        Add(
            new Widget
            {
                new Image(up).At(Anchor.Top).In(out var orb),
                new Widget { new Image(icon).In(out image) }
                    .At(Anchor.Top, 0, -4)
                    .Sized(42, 34),
            }
                .Fill()
                .In(out face)
        );
        Add(
            clockPlate = new Widget
            {
                new Image("panels/plate_small").Fill((-4, 0)).Floating(),
                new ClockFace(clock, Lettering.Clock).At(Anchor.Center),
            }
                .At(Anchor.Bottom)
                .High(14)
                .Hidden()
        );
        Add(notification = new WaitingMark().Hidden());
        StateChanged += () => orb.Picture = IsDown ? down : up;
        this.Sized(42, 56);
        IsActiveItself = false;
    }

    public readonly Image notification;

    /// <summary>It only tells when there will be something.</summary>
    public bool IsPale => face.Alpha < 1;

    public string Icon
    {
        set => image.Picture = Game.Pictures[value];
    }

    /// <summary>What it stands for is at work: its picture beats like a heart.</summary>
    public bool IsBeating
    {
        set
        {
            image.KillTweens();
            image.LocalScale = Vector2.One;
            if (value)
                image.ScaleTo(1.15f, BeatSeconds).Ease(Ease.InQuad).Repeat(Loop.Yoyo);
        }
    }

    public string Clock
    {
        set
        {
            if (clock.Text == value)
                return;
            clock.Text = value;
            clockPlate.IsActiveItself = value != "";
        }
    }

    /// <summary>One that is there already only finishes growing.</summary>
    public void Pop()
    {
        if (!IsActiveItself)
            LocalScale = Vector2.Zero;
        IsActiveItself = true;
        this.ScaleTo(1, PopSeconds).Ease(Ease.OutBack);
    }

    /// <summary>Something can be taken, or it only tells when.</summary>
    public void ShowReward(bool available)
    {
        notification.IsActiveItself = available;
        face.Alpha = available ? 1 : PaleAlpha;
    }
}

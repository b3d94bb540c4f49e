using Velmora.Engine.Text;

namespace Velmora.UI;

/// <summary>
/// A coloured button with words, a picture, or both, in reading order. It sinks under the finger and clicks. More can
/// be added to it, and looks right in all its states: <c>new Button("Shop.Buy", Buy, Tone.Gold) { new
/// Image("icons/gem"), new KeyWords { Number = 5 } }</c>.
/// </summary>
public class Button : Pressable, IWordedKey
{
    const float GlowSeconds = 0.8f;
    const float GlowFlash = 0.2f;

    /// <summary>Height of the button's lower edge, which is seen from the front.</summary>
    const float LipHeight = 4;

    readonly Image key = new();
    readonly Row face = new(gap: 5, padding: (8, 4), along: Align.Center) { IsRead = true };
    Tone tone;

    /// <summary>What somebody has said about <see cref="IsForGood"/>; null if the colour decides.</summary>
    bool? isForGood;

    public Button(string? text = null, Action? click = null, Tone tone = Tone.Meadow, string? icon = null)
        : this(text, click, tone, icon, letterScale: 1) => this.High(44);

    protected Button(string? text, Action? click, Tone tone, string? icon, int letterScale)
        : base(click)
    {
        this.tone = tone;
        Depth = 0;
        // The shadow reaches below the button and takes no room in the layout.
        base.Add(key.Fill(new Insets(0, 0, 0, -1)));
        base.Add(face.Fill(new Insets(0, 0, 0, LipHeight)));
        Add(new ButtonOffset { target = face });
        if (icon is not null)
            face.Add(new Image(icon));
        if (text is not null)
        {
            Name = text;
            // Two lines of large letters would be higher than any button.
            Label = new KeyWords(text, Lettering.Key with { Scale = letterScale })
            {
                MaxLines = letterScale > 1 ? 1 : 0,
            };
            face.Add(Label);
        }
        StateChanged += ShowState;
        ShowState();
    }

    /// <summary>The words on the button, or null.</summary>
    public Label? Label { get; }

    public Tone Tone
    {
        get => tone;
        set
        {
            tone = value;
            ShowState();
        }
    }

    /// <summary>
    /// Whether this button is the chosen one among several. A chosen button shines, even if it can't be pressed again.
    /// </summary>
    public bool IsChosen
    {
        get;
        set
        {
            field = value;
            Tone = value ? Tone.Sky : Tone.Cream;
        }
    }

    /// <summary>
    /// Whether the button and everything on it are dark. An <see cref="Tone.Ink"/> button can still be pressed, and
    /// then says what is missing.
    /// </summary>
    bool IsOutOfUse => tone == Tone.Ink || !IsEnabled && !IsChosen;

    TextStyle IWordedKey.Letters =>
        IsOutOfUse ? Lettering.On(Tone.Ink)
        : IsDown ? Lettering.OnPressed(tone)
        : Lettering.On(tone);

    /// <summary>
    /// Golden buttons spend something, so they can't be undone. A golden button that only leads on sets this to false.
    /// </summary>
    public override bool IsForGood
    {
        get => isForGood ?? tone == Tone.Gold;
        set => isForGood = value;
    }

    public override bool Spends => tone == Tone.Gold && IsForGood;

    /// <summary>Adds something to the button's face, after what is there already.</summary>
    public override void Add(Widget? child) => face.Add(child);

    /// <summary>Makes the button glow to draw the player to something new, or ends that.</summary>
    public void Glow(bool isLuring)
    {
        key.KillTweens();
        key.Flash = 0;
        if (isLuring)
            Game.Tweens.Value(key, 0, GlowFlash, GlowSeconds, flash => key.Flash = flash)
                .Repeat(Loop.Yoyo)
                .InRealTime();
    }

    protected override bool SoundsWhenPressed => true;

    protected override void OnPressed(Finger finger)
    {
        PlaySound();
        base.OnPressed(finger);
    }

    protected override void OnSubmitted()
    {
        PlaySound();
        base.OnSubmitted();
    }

    void PlaySound()
    {
        if (IsEnabled)
            AudioManager.Instance.PlayClick();
    }

    void ShowState()
    {
        var shown = IsOutOfUse ? Tone.Ink : tone;
        key.Picture = Game.Pictures[shown.Of(IsDown ? "panels/button_down" : "panels/button")];
        face.Tint = IsOutOfUse ? Tone.Ink.Shine() : Color.White;
    }
}

/// <summary>A panel's main action: the largest and lowest button. A panel has at most one.</summary>
public sealed class MainButton : Button
{
    public MainButton(string? text = null, Action? click = null, Tone tone = Tone.Meadow, string? icon = null)
        : base(text, click, tone, icon, letterScale: 2) => this.High(52);
}

/// <summary>Leads to the town, and looks the same wherever it is used.</summary>
public sealed class TownButton(Action click, [ContentName(ContentKind.Text)] string text = "BackToTown")
    : Button(text, click, Tone.Plum, "icons/town");

/// <summary>Rewards the player for watching a ten-second video. A hasty press doesn't start it.</summary>
public sealed class FilmButton : Button
{
    public FilmButton([ContentName(ContentKind.Text)] string text, Action watch)
        : base(text, watch, Tone.Sky, "icons/tv") => IsForGood = true;
}

/// <summary>
/// A small button with a sign, such as "close" or "left". Its touch field is larger than its picture.
/// </summary>
public sealed class SignButton : Button
{
    public SignButton(string sign, Action? click = null, Tone tone = Tone.Plum)
        : base(null, click, tone, $"icons/sign-{sign}") => this.Sized(38, 36);
}

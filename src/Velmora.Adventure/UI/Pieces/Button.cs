using Velmora.Engine.Text;

namespace Velmora.UI;

/// <summary>
/// A coloured key with words, a picture, or both, in the order in which one reads. It sinks under the finger and clicks.
/// More can be put on it, and looks right in all its states:
/// <c>new Button("Shop.Buy", Buy, Tone.Gold) { new Image("icons/gem"), new KeyWords { Number = 5 } }</c>.
/// </summary>
public class Button : Pressable, IWordedKey
{
    const float GlowSeconds = 0.8f;
    const float Glow = 0.2f;

    /// <summary>The key's lower edge, which is seen from the front.</summary>
    const float Lip = 4;

    readonly Image key = new();
    readonly Row face = new(gap: 5, padding: (8, 4), along: Align.Center) { IsRead = true };
    Tone tone;

    public Button(string? text = null, Action? click = null, Tone tone = Tone.Meadow, string? icon = null)
        : this(text, click, tone, icon, letterScale: 1) => this.High(44);

    protected Button(string? text, Action? click, Tone tone, string? icon, int letterScale)
        : base(click)
    {
        this.tone = tone;
        Depth = 0;
        // The shadow below it takes nobody's place.
        base.Add(key.Fill(new Insets(0, 0, 0, -1)));
        base.Add(face.Fill(new Insets(0, 0, 0, Lip)));
        Add(new ButtonOffset { target = face });
        if (icon is not null)
            face.Add(new Image(icon));
        if (text is not null)
        {
            Name = text;
            // Two lines of large letters are higher than any key.
            Label = new KeyWords(text, Lettering.Key with { Scale = letterScale })
            {
                MaxLines = letterScale > 1 ? 1 : 0,
            };
            face.Add(Label);
        }
        StateChanged += ShowState;
        ShowState();
    }

    /// <summary>The words on it, if there are any.</summary>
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

    /// <summary>One of several keys is in force. It shines, even if it can't be pressed again.</summary>
    public bool IsChosen
    {
        get;
        set
        {
            field = value;
            Tone = value ? Tone.Sky : Tone.Cream;
        }
    }

    /// <summary>It draws him to something new.</summary>
    public bool Glows
    {
        set
        {
            key.KillTweens();
            key.Flash = 0;
            if (value)
                Game.Tweens.Value(key, 0, Glow, GlowSeconds, flash => key.Flash = flash).Repeat(Loop.Yoyo).InRealTime();
        }
    }

    /// <summary>Dark, and so is all that stands on it. An <see cref="Tone.Ink"/> one can be pressed, and says what it lacks.</summary>
    bool IsOutOfUse => tone == Tone.Ink || !IsEnabled && !IsChosen;

    TextStyle IWordedKey.Letters =>
        IsOutOfUse ? Lettering.On(Tone.Ink)
        : IsDown ? Lettering.OnPressed(tone)
        : Lettering.On(tone);

    bool? isForGood;

    /// <summary>What spends is golden. A golden key that only leads on says so.</summary>
    public override bool IsForGood
    {
        get => isForGood ?? tone == Tone.Gold;
        set => isForGood = value;
    }

    /// <summary>Puts something on its face, after what stands there.</summary>
    public override void Add(Widget? child) => face.Add(child);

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

/// <summary>A panel's main action: larger, and the lowest. There is at most one.</summary>
public sealed class MainButton : Button
{
    public MainButton(string? text = null, Action? click = null, Tone tone = Tone.Meadow, string? icon = null)
        : base(text, click, tone, icon, letterScale: 2) => this.High(52);
}

/// <summary>It leads to the town, and looks the same wherever it stands.</summary>
public sealed class TownButton(Action click, [ContentName(ContentKind.Text)] string text = "BackToTown")
    : Button(text, click, Tone.Plum, "icons/town");

/// <summary>Pays him for ten seconds of film. Nobody starts one by haste.</summary>
public sealed class FilmButton : Button
{
    public FilmButton([ContentName(ContentKind.Text)] string text, Action watch)
        : base(text, watch, Tone.Sky, "icons/tv") => IsForGood = true;
}

/// <summary>A small key with a sign, such as "close" or "left". Its touch field is larger than it looks.</summary>
public sealed class SignButton : Button
{
    public SignButton(string sign, Action? click = null, Tone tone = Tone.Plum)
        : base(null, click, tone, $"icons/sign-{sign}") => this.Sized(38, 36);
}

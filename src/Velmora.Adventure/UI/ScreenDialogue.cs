using System.Text;

namespace Velmora.UI;

/// <summary>
/// Shows what a character says, or a text to read. Letters appear one by one, with a pause after each sentence. A press
/// shows the whole line, the next press leads to the next line.
/// </summary>
public sealed class ScreenDialogue : Screen<ScreenDialogue>
{
    public enum NpcName
    {
        None,
        Clothes,
        Accessories,
        TimeAttack,
        Workshop,
        Chameleon,
        Raccoon,
        Dungeon,
    }

    const float LetterSeconds = 0.015f;
    const float SentencePause = 0.2f;
    const float CommaPause = 0.1f;

    /// <summary>A press this soon after the last letter was still meant to complete the line.</summary>
    const float HurrySeconds = 0.15f;

    const float QuietMusic = 0.3f;
    const float BottomY = 12;
    const float TopY = -90;
    const float TextInset = 14;
    const float TextInsetBesidePortrait = 84;

    /// <summary>How dark the game gets. It goes on, and the things that the character speaks of stay visible.</summary>
    const float Shade = 0.55f;

    static readonly string[] portraits =
    [
        "sheep_portrait",
        "magpie_portrait",
        "hare_portrait",
        "beaver_portrait",
        "chameleon_portrait",
        "raccoon_portrait",
        "rat_portrait",
    ];

    readonly List<string> stringsDialogue = [];
    Action? methodToCallAfterCompleteDialogue;
    Routine? typing;
    int currentDialogueIndex;
    bool keepScreenIngameHiddenAfterComplete;
    bool dialogueEnded;

    Pressable box = null!;
    Widget contentNpc = null!;
    readonly List<Image> imageNpcBackground = [];
    Animator portrait = null!;
    Ribbon textName = null!;
    Label textDialogue = null!;
    Widget goesOn = null!;
    Vector2 goesOnPlace;

    /// <summary>Whether the next dialogue leaves the music as loud as it is.</summary>
    public bool dontChangePlayerlistVolume;

    /// <summary>
    /// Keys find no button here, because every press goes on, and a golden frame would cross the speaker's name.
    /// </summary>
    public override Widget KeysReach => goesOn;

    protected override bool HearsHaste => true;

    static InputManager Input => InputManager.Instance;
    float MusicVolume => Game.Mixer.Music.Volume.Value;

    protected override Widget Build()
    {
        var face = new Image();
        contentNpc = new Portrait().Sized(65, 80);
        // The ground picture is repeated a little higher, because the portrait's frame is higher than the picture.
        foreach (var height in (int[])[16, 8, 0])
        {
            imageNpcBackground.Add(new Image().At(Anchor.BottomLeft, 0, height));
            contentNpc.Add(imageNpcBackground[^1]);
        }
        contentNpc.Add(face.At(Anchor.BottomLeft));
        portrait = face.Add(new Animator(portraits[0]) { IsInRealTime = true });
        box = new Pressable(ButtonDialogueBox)
        {
            new Image("panels/panel").Fill(),
            contentNpc,
            new Label(style: Lettering.Bold.FromStart() with { LineHeight = 16 }) { MaxLines = 4 }.In(out textDialogue),
            new Ribbon("NpcNameClothes", Tone.Ember, isLarge: false).In(out textName),
            new Image("hud/marker").In(out goesOn),
        }.Sized(336, 92);
        return box.At(Anchor.Bottom, 0, BottomY);
    }

    /// <summary>The box may lie far from the player's thumb, so a tap beside it goes on, too.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        imageBlackMask.Add(new Pressable(ButtonDialogueBox).Fill());
        imageBlackMask.LetsPullsPass = true;
    }

    /// <param name="dialoguePrefix">The beginning of the lines' text keys, which are numbered from 0.</param>
    /// <param name="customDialogueParameters">For each line the values that its text needs, or null.</param>
    /// <param name="anchorOnTop">
    /// Whether the box lies at the top, because the speaker tells about something at the bottom.
    /// </param>
    public void StartDialogue(
        NpcName npcName,
        string dialoguePrefix,
        Action? methodAfterComplete = null,
        bool keepScreenIngameHiddenAfterComplete = false,
        IReadOnlyList<object[]?>? customDialogueParameters = null,
        bool anchorOnTop = false
    )
    {
        this.keepScreenIngameHiddenAfterComplete = keepScreenIngameHiddenAfterComplete;
        dialogueEnded = false;
        box.At(anchorOnTop ? Anchor.Top : Anchor.Bottom, 0, anchorOnTop ? TopY : BottomY);
        ShowSpeaker(npcName);
        Screens.Open<ScreenDialogue>();

        methodToCallAfterCompleteDialogue = methodAfterComplete;
        stringsDialogue.Clear();
        currentDialogueIndex = 0;
        var texts = Game.Texts;
        for (var line = 0; texts.Has($"{dialoguePrefix}{line}"); line++)
            stringsDialogue.Add(
                customDialogueParameters?.ElementAtOrDefault(line) is { } values
                    ? texts.Format($"{dialoguePrefix}{line}", values)
                    : texts[$"{dialoguePrefix}{line}"]
            );
        Type();
    }

    void ShowSpeaker(NpcName name)
    {
        var speaks = name != NpcName.None;
        contentNpc.IsActiveItself = textName.IsActiveItself = speaks;
        // The portrait stands at the side where the language begins to read.
        var isFromRight = Game.Texts.Language.IsRightToLeft;
        var (start, end, way) = isFromRight ? (1, 0, -1) : (0, 1, 1);
        contentNpc.At(new(start, 0.5f), 6 * way);
        textName.At(new(start, 1), 62 * way, 10);
        goesOnPlace = new(-12 * way, 12);
        goesOn.At(new(end, 0), goesOnPlace.X, goesOnPlace.Y);
        var beside = speaks ? TextInsetBesidePortrait : TextInset;
        textDialogue.FillTop(isFromRight ? new Insets(TextInset, 16, beside, 0) : new Insets(beside, 16, TextInset, 0));
        if (!speaks)
            return;
        var subject = portraits[(int)name - 1];
        foreach (var ground in imageNpcBackground)
            ground.Picture = Game.Pictures[$"{subject}/ground"];
        portrait.Subject = Game.Pictures.Subject(subject);
        textName.Label.Say($"NpcName{name}");
    }

    // ---- Typing

    void Type()
    {
        typing?.Stop();
        typing = StartRoutine(ShowNextDialogue());
    }

    IEnumerator<Wait> ShowNextDialogue()
    {
        textDialogue.Text = stringsDialogue[currentDialogueIndex];
        textDialogue.ShownCharacters = 0;
        Game.Canvas.ArrangeNow();
        goesOn.IsActiveItself = false;
        goesOn.KillTweens();
        if (contentNpc.IsActiveItself)
            portrait.Play("Talk");

        for (var shown = 0; ; shown++)
        {
            textDialogue.ShownCharacters = shown;
            AudioManager.Instance.PlaySound("ui_dialogue_increment", volume: 1, pitch: 1);
            if (shown >= textDialogue.CharacterCount)
                break;
            var last = textDialogue.CharacterAt(Math.Max(shown - 1, 0));
            yield return Wait.Seconds(LetterSeconds + DelayTimePunctuation(last));
        }
        Silence();
        yield return Wait.Seconds(HurrySeconds);
        EndLine();
    }

    static float DelayTimePunctuation(Rune character) =>
        character.Value switch
        {
            '!' or '.' or '?' or '؟' or '。' or '！' or '？' => SentencePause,
            ',' or '，' => CommaPause,
            _ => 0,
        };

    void EndLine()
    {
        textDialogue.ShownCharacters = textDialogue.CharacterCount;
        goesOn.IsActiveItself = true;
        goesOn.KillTweens();
        goesOn.AnchoredPosition = goesOnPlace;
        goesOn
            .MoveAnchoredTo(goesOnPlace - Vector2.UnitY * 3, 0.4f)
            .Ease(Ease.InOutSine)
            .Repeat(Loop.Yoyo)
            .InRealTime();
        Silence();
    }

    void Silence()
    {
        if (contentNpc.IsActiveItself)
            portrait.Play("Idle");
    }

    public override Widget? FirstForKeys => null;

    public override void Confirm() => ButtonDialogueBox();

    public override void Back() => ButtonDialogueBox();

    /// <summary>Shows the rest of the line or, if the line is complete, leads to the next one.</summary>
    public void ButtonDialogueBox()
    {
        if (dialogueEnded)
            return;
        typing?.Stop();
        if (goesOn.IsActiveItself)
            SkipDialogue();
        else
        {
            EndLine();
            Game.Mixer.Play("ui_dialogue_skip");
        }
    }

    void SkipDialogue()
    {
        if (++currentDialogueIndex >= stringsDialogue.Count)
            OnEndDialogue();
        else
        {
            Game.Mixer.Play("ui_dialogue_next");
            Type();
        }
    }

    void OnEndDialogue()
    {
        dialogueEnded = true;
        if (keepScreenIngameHiddenAfterComplete)
            ScreenIngame.Instance.SetVisible(false);
        Screens.Hide(this);
        methodToCallAfterCompleteDialogue?.Invoke();
    }

    // ---- Opening and closing, for which other screens don't wait

    protected override IEnumerable<Holds> Stops => [ScreenIngame.Instance.HiddenHolds];

    public override void Show(float delay)
    {
        Input.SetVisibleAlternativeControls(false);
        if (!dontChangePlayerlistVolume && MusicVolume > 0)
            Game.Mixer.Music.Volume.FadeTo(QuietMusic, 0.5f);
        dontChangePlayerlistVolume = false;
        base.Show(delay);
    }

    public override void Hide()
    {
        Input.SetVisibleAlternativeControls(true);
        if (MusicVolume > 0)
            Game.Mixer.Music.Volume.FadeTo(1, 0.5f);
        base.Hide();
    }

    protected override IEnumerator<Wait> AnimateOpen()
    {
        Game.Mixer.Play("ui_dialogue_open");
        imageBlackMask.Alpha = 0;
        box.LocalScale = Vector2.Zero;
        // A highlight has already darkened everything but the thing that the character speaks of.
        if (!Screens.IsScreenOpen<ScreenTutorialHighlight>())
            imageBlackMask.FadeTo(Shade, 0.2f).InRealTime();
        box.ScaleTo(1, 0.35f).Ease(Ease.OutBack).InRealTime();
        yield return Wait.RealSeconds(0.35f);
    }

    protected override IEnumerator<Wait> AnimateHide()
    {
        imageBlackMask.FadeTo(0, 0.2f).InRealTime();
        box.ScaleTo(0, 0.2f).Ease(Ease.InOutQuad).InRealTime();
        yield return Wait.RealSeconds(0.2f);
    }

    /// <summary>The speaker's portrait, with a line that separates it from the words.</summary>
    sealed class Portrait : Widget
    {
        public Portrait() => Clips = true;

        protected override void DrawOver(Brush brush) =>
            brush.Rectangle(
                Corner + new Vector2(Game.Texts.Language.IsRightToLeft ? 0 : Size.X - 1, 0),
                new Vector2(1, Size.Y),
                Tone.Plum.Line()
            );
    }
}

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
    const float SentencePauseSeconds = 0.2f;
    const float CommaPauseSeconds = 0.1f;

    /// <summary>A press this soon after the last letter was still meant to complete the line.</summary>
    const float HurrySeconds = 0.15f;

    const float OpenSeconds = 0.35f;
    const float CloseSeconds = 0.2f;
    const float DimSeconds = 0.2f;

    /// <summary>
    /// The box's place above the window's lower edge, or below its upper one, where the HUD's bar lies.
    /// </summary>
    const float BottomY = 12;

    /// <inheritdoc cref="BottomY"/>
    const float TopY = -90;

    /// <summary>How dark the game gets. It goes on, and the things that the character speaks of stay visible.</summary>
    const float ShadeAlpha = 0.55f;

    /// <summary>The lines of the present dialogue.</summary>
    readonly List<string> stringsDialogue = [];
    Action? methodToCallAfterCompleteDialogue;
    Routine? typing;
    int currentDialogueIndex;
    bool keepScreenIngameHiddenAfterComplete;
    bool dialogueEnded;

    DialogueBox box = null!;

    /// <summary>Whether the next dialogue leaves the music as loud as it is.</summary>
    public bool dontChangePlayerlistVolume;

    /// <summary>
    /// Keys find no button here, because every press goes on, and a golden frame would cross the speaker's name.
    /// </summary>
    public override Widget KeysReach => box.goesOn;

    public override Widget? FirstForKeys => null;

    protected override bool HearsHaste => true;

    protected override IEnumerable<Holds> Stops => [ScreenIngame.Instance.HiddenHolds];

    static InputManager Input => InputManager.Instance;

    float MusicVolume => Game.Mixer.Music.Volume.Value;

    protected override Widget Build() =>
        new DialogueBox(ButtonDialogueBox).In(out box).Sized(336, 92).At(Anchor.Bottom, 0, BottomY);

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
        box.ShowSpeaker(npcName);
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

    // ---- Typing

    void Type()
    {
        typing?.Stop();
        typing = StartRoutine(ShowNextDialogue());
    }

    IEnumerator<Wait> ShowNextDialogue()
    {
        box.Begin(stringsDialogue[currentDialogueIndex]);
        for (var shown = 0; ; shown++)
        {
            box.textDialogue.ShownCharacters = shown;
            AudioManager.Instance.PlaySound("ui_dialogue_increment", volume: 1, pitch: 1);
            if (shown >= box.textDialogue.CharacterCount)
                break;
            var last = box.textDialogue.CharacterAt(Math.Max(shown - 1, 0));
            yield return Wait.Seconds(LetterSeconds + DelayTimePunctuation(last));
        }
        box.Silence();
        yield return Wait.Seconds(HurrySeconds);
        box.EndLine();
    }

    /// <summary>The pause after a character, in seconds.</summary>
    static float DelayTimePunctuation(Rune character) =>
        character.Value switch
        {
            '!' or '.' or '?' or '؟' or '。' or '！' or '？' => SentencePauseSeconds,
            ',' or '，' => CommaPauseSeconds,
            _ => 0,
        };

    public override void Confirm() => ButtonDialogueBox();

    public override void Back() => ButtonDialogueBox();

    /// <summary>Shows the rest of the line or, if the line is complete, leads to the next one.</summary>
    public void ButtonDialogueBox()
    {
        if (dialogueEnded)
            return;
        typing?.Stop();
        if (box.IsLineComplete)
            SkipDialogue();
        else
        {
            box.EndLine();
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

    public override void Show(float delay)
    {
        Input.SetVisibleAlternativeControls(false);
        if (!dontChangePlayerlistVolume && MusicVolume > 0)
            Game.Mixer.Music.Volume.FadeTo(QuietMusic, MusicSeconds);
        dontChangePlayerlistVolume = false;
        base.Show(delay);
    }

    public override void Hide()
    {
        Input.SetVisibleAlternativeControls(true);
        if (MusicVolume > 0)
            Game.Mixer.Music.Volume.FadeTo(1, MusicSeconds);
        base.Hide();
    }

    protected override IEnumerator<Wait> AnimateOpen()
    {
        Game.Mixer.Play("ui_dialogue_open");
        imageBlackMask.Alpha = 0;
        box.LocalScale = Vector2.Zero;
        // A highlight has already darkened everything but the thing that the character speaks of.
        if (!Screens.IsScreenOpen<ScreenTutorialHighlight>())
            imageBlackMask.FadeTo(ShadeAlpha, DimSeconds).InRealTime();
        box.ScaleTo(1, OpenSeconds).Ease(Ease.OutBack).InRealTime();
        yield return Wait.RealSeconds(OpenSeconds);
    }

    protected override IEnumerator<Wait> AnimateHide()
    {
        imageBlackMask.FadeTo(0, CloseSeconds).InRealTime();
        box.ScaleTo(0, CloseSeconds).Ease(Ease.InOutQuad).InRealTime();
        yield return Wait.RealSeconds(CloseSeconds);
    }
}

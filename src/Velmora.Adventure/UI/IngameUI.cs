using Velmora.Engine.Text;

namespace Velmora.UI;

/// <summary>
/// Words that rise in the world at a special hit or when a character speaks. A critical hit also stops the game for a
/// moment, so that the player feels it.
/// </summary>
public sealed class IngameUI : Manager<IngameUI>
{
    /// <summary>How far a text rises as it appears, in units.</summary>
    const float RiseHeight = 0.4f;

    static readonly TextStyle critical = Style("#fedb6d", "#7d3418");
    static readonly TextStyle evaded = Style("#a0f1fe", "#28316a");
    static readonly TextStyle blocked = Style("#ebf8f7", "#283551");
    static readonly TextStyle spoken = new(Letters.Bold, Color.Parse("#2b2240")) { Align = TextAlign.Middle };

    /// <summary>The player first notices a text and then reads it; a long line takes longer.</summary>
    const float NoticeSeconds = 0.9f;
    const float UnitsReadPerSecond = 3;

    /// <summary>
    /// How much a text swells as it appears, in units. Long and short texts swell by the same amount.
    /// </summary>
    const float Swelling = 0.6f;

    /// <summary>
    /// A critical hit's times: from the blow until the game stands still, how long it does, and how long the hero is
    /// safe afterwards.
    /// </summary>
    const float ImpactSeconds = 0.05f;
    const float StillSeconds = 0.15f;
    const float SafeSeconds = 0.2f;

    /// <summary>Distance from a line to the window's edge, in units.</summary>
    const float Margin = 0.25f;

    /// <summary>Height of a text over the hero's feet, in units.</summary>
    const float AboveHero = 1.4f;

    /// <summary>Seconds between two looks whether a fight has moved away from somebody who wants to speak.</summary>
    const float PatienceSeconds = 0.2f;

    public WorldText textCritical = null!;
    public WorldText textEvasion = null!;
    WorldText textSpoken = null!;

    /// <summary>A character's words that wait, because they would hide a fight.</summary>
    Routine? waitingWords;
    SpeechBalloon balloon = null!;

    protected override void OnCreated()
    {
        textCritical = AddText("Critical Text");
        textEvasion = AddText("Evasion Text");
        textSpoken = AddText("Spoken Text");
        balloon = textSpoken.Object.Add<SpeechBalloon>();
        LocationManager.Instance.Departed += Hide;
    }

    /// <summary>Hides all words, because they belong to the place that the hero leaves.</summary>
    void Hide()
    {
        waitingWords?.Stop();
        foreach (var text in (WorldText[])[textCritical, textEvasion, textSpoken])
        {
            text.Object.KillTweens();
            text.Object.IsActiveItself = false;
        }
    }

    /// <summary>
    /// Shows a critical hit. The game stands still for a moment, and the attacker is safe until it goes on.
    /// </summary>
    public void AnimateCritical(Vector2 startPosition)
    {
        textCritical.Show("Critical", critical);
        Place(textCritical, InView(startPosition, textCritical.Size));
        StartRoutine(StopForAMoment());
    }

    public void AnimateEvasion(Vector2 startPosition) => Tell("Evade", evaded, startPosition);

    public void AnimateBlocked(Vector2 startPosition) => Tell("BlockedAttack", blocked, startPosition);

    /// <summary>Tells that the hero has struck a king who can't be hurt yet.</summary>
    public void AnimateTooEarly(Vector2 startPosition)
    {
        Tell("TooEarly", blocked, startPosition);
        textEvasion.Object.LocalPosition = InView(startPosition, textEvasion.Size);
    }

    /// <summary>Tells that the hero waits for the player's word.</summary>
    public void AnimateQuestion(Vector2 startPosition) => Tell("SayWhen", evaded, startPosition);

    /// <summary>
    /// Shows the answer when the player calls the sleeping hero. The hero himself answers, so that it's clear who of
    /// all sleepers is meant.
    /// </summary>
    public void AnimateCall(Vector2 startPosition, bool isAwake)
    {
        if (isAwake)
        {
            Hush();
            Tell("Awake", evaded, startPosition);
        }
        else if (!Say("Asleep", startPosition))
        {
            // Whoever has put the hero to sleep stands above him, and the player must see what comes next.
            var aside = textSpoken.Size.X / 2 + 1;
            _ = Say("Asleep", startPosition, aside) || Say("Asleep", startPosition, -aside);
        }
    }

    void Tell([ContentName(ContentKind.Text)] string words, TextStyle style, Vector2 startPosition)
    {
        textEvasion.Show(words, style);
        Place(textEvasion, startPosition);
        Animate(textEvasion);
    }

    /// <summary>Whether a character's words can still be read.</summary>
    public bool IsSpeaking => textSpoken.Object.IsActiveItself;

    /// <summary>
    /// Shows a friendly line above a character's head, or above the hero's head if it would hide him.
    /// </summary>
    /// <param name="aside">
    /// How far the words' middle lies to the character's right, where the words would otherwise hide the way.
    /// </param>
    /// <returns>False if the words would hide a fight; they aren't shown then.</returns>
    public bool Say([ContentName(ContentKind.Text)] string words, Vector2 place, float aside = 0)
    {
        var hero = GameManager.Instance.player.Object.LocalPosition;
        textSpoken.Show(words, spoken);
        var halfWidth = (textSpoken.Size.X + SpeechBalloon.Padding.X) / 2;
        var halfHeight = (textSpoken.Size.Y / textSpoken.Lines + SpeechBalloon.Padding.Y) / 2;
        // A gate behind the hero speaks at the height of his feet.
        if (Math.Abs(hero.X - place.X - aside) < halfWidth && hero.Y < place.Y + halfHeight)
            place.Y = Math.Max(place.Y, hero.Y + AboveHero);
        // A text of several lines is higher; its lower edge stays on the same place.
        var middle = place + new Vector2(aside, textSpoken.Size.Y * (1 - 1f / textSpoken.Lines) / 2);
        var seen = InView(middle, textSpoken.Size + SpeechBalloon.Padding);
        Place(textSpoken, seen);
        balloon.Wrap(place.X - seen.X);
        if (balloon.HidesFight)
        {
            Hush();
            return false;
        }
        Animate(textSpoken, ReadSeconds, balloon);
        return true;
    }

    /// <summary>
    /// Shows a character's next line at each meeting, if there are more lines: Asleep, Asleep1, and so on. In a fight
    /// the words come as soon as they hide nothing, if the hero still stands there.
    /// </summary>
    /// <inheritdoc cref="Say"/>
    public bool SayNext([ContentName(ContentKind.Text)] string words, Vector2 place, float aside = 0)
    {
        waitingWords?.Stop();
        if (TrySayNext(words, place, aside))
            return true;
        waitingWords = StartRoutine(SayLater(words, place, aside));
        return false;
    }

    bool TrySayNext([ContentName(ContentKind.Text)] string words, Vector2 place, float aside)
    {
        var lines = new Repertoire(words);
        if (!Say(lines.Next, place, aside))
            return false;
        lines.Turn();
        return true;
    }

    IEnumerator<Wait> SayLater([ContentName(ContentKind.Text)] string words, Vector2 place, float aside)
    {
        var hero = GameManager.Instance.player;
        var cell = hero.currentPosIndex;
        do yield return Wait.Seconds(PatienceSeconds);
        while (hero.currentPosIndex == cell && !hero.dead && (IsSpeaking || !TrySayNext(words, place, aside)));
    }

    /// <summary>Lets somebody tell his next joke. Once the player has read all of them, he is silent.</summary>
    /// <inheritdoc cref="Say"/>
    public bool Joke([ContentName(ContentKind.Text)] string words, Vector2 place) =>
        new Repertoire(words).HasNews && SayNext(words, place);

    /// <summary>Ends whatever is being said.</summary>
    internal void Hush()
    {
        textSpoken.Object.KillTweens();
        textSpoken.Object.IsActiveItself = false;
    }

    float ReadSeconds => NoticeSeconds + textSpoken.Size.X * textSpoken.Lines / UnitsReadPerSecond;

    /// <summary>
    /// Returns the place nearest to the given one where the whole text is visible, once it has risen and the camera
    /// rests.
    /// </summary>
    internal static Vector2 InView(Vector2 place, Vector2 size)
    {
        var camera = CameraController.Instance;
        var middle = camera.Goal;
        var room = Vector2.Max(Vector2.Zero, (camera.ViewSize - size) / 2 - new Vector2(Margin));
        var bar = TopBar.End / camera.Game.Canvas.WorldUnit;
        return new Vector2(
            Math.Clamp(place.X, middle.X - room.X, middle.X + room.X),
            Math.Min(place.Y, middle.Y + room.Y - bar - RiseHeight)
        );
    }

    /// <summary>
    /// Shows how much of a task is done, above the hero's head: what he has done lies below his feet.
    /// </summary>
    public void Count(int done, int all)
    {
        textSpoken.ShowCount(done, all, critical);
        balloon.Unwrap();
        Place(textSpoken, GameManager.Instance.player.nextMoveTarget + new Vector2(0, AboveHero));
        Animate(textSpoken, ReadSeconds);
    }

    IEnumerator<Wait> StopForAMoment()
    {
        using var safe = GameManager.Instance.player.InvulnerableHolds.Take();
        yield return Wait.RealSeconds(ImpactSeconds);

        using (Game.Time.Pauses.Take())
        {
            Animate(textCritical);
            yield return Wait.RealSeconds(StillSeconds);
        }
        yield return Wait.Seconds(SafeSeconds);
    }

    /// <summary>Places a text anew and ends whatever it still did before.</summary>
    static void Place(WorldText text, Vector2 place)
    {
        text.Object.KillTweens();
        text.Object.LocalPosition = place;
        text.Tint = Color.Clear;
        text.Object.IsActiveItself = true;
    }

    void Animate(WorldText text, float readSeconds = 0, SpeechBalloon? behind = null)
    {
        var thing = text.Object;
        Fade(0, 1, 0.15f);
        var swell = thing.ScaleTo(1 + Math.Min(0.3f, Swelling / text.Size.X), 0.3f).Ease(Ease.OutBack);
        thing.ScaleTo(1, 0.2f).Ease(Ease.InQuad).After(swell);
        var rise = thing.MoveLocalYTo(thing.LocalPosition.Y + RiseHeight, 0.5f);
        Fade(1, 0, 0.1f).After(rise).Delay(readSeconds).OnDone(() => thing.IsActiveItself = false);

        Tween Fade(float from, float to, float seconds) =>
            Game.Tweens.Value(
                thing,
                from,
                to,
                seconds,
                alpha =>
                {
                    if (behind is null)
                        text.Tint = Color.White.WithAlpha(alpha);
                    else
                        behind.Shown = alpha;
                }
            );
    }

    WorldText AddText(string name)
    {
        var text = Game.Root.AddChild(name).Add(new WorldText { Order = DrawingOrder.Texts });
        text.Object.IsActiveItself = false;
        return text;
    }

    static TextStyle Style(string letters, string line) =>
        new(Letters.Bold, Color.Parse(letters)) { Outline = Color.Parse(line), IsCapitals = true };
}

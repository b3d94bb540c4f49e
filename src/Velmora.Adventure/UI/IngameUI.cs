using Velmora.Engine.Text;

namespace Velmora.UI;

/// <summary>
/// Words that rise where a hit is special, or where somebody has something to say. A critical hit also stops the game for a
/// moment, so that it is felt.
/// </summary>
public sealed class IngameUI : Manager<IngameUI>
{
    const int AboveEverything = 4000;
    const float Rise = 0.4f;

    static readonly TextStyle critical = Style("#fedb6d", "#7d3418");
    static readonly TextStyle evaded = Style("#a0f1fe", "#28316a");
    static readonly TextStyle blocked = Style("#ebf8f7", "#283551");
    static readonly TextStyle spoken = new(Letters.Bold, Color.Parse("#2b2240")) { Align = TextAlign.Middle };

    /// <summary>Words are noticed first, then read: a long line takes longer.</summary>
    const float NoticeSeconds = 0.9f;
    const float UnitsReadPerSecond = 3;

    /// <summary>So much a text swells as it appears, in units: a long one as much as a short one.</summary>
    const float Swelling = 0.6f;

    /// <summary>From a line to the window's edge.</summary>
    const float Margin = 0.25f;

    const float AboveHero = 1.4f;

    public WorldText textCritical = null!;
    public WorldText textEvasion = null!;
    WorldText textSpoken = null!;

    /// <summary>Which line of theirs comes next.</summary>
    readonly Dictionary<string, int> turns = [];
    SpeechBalloon balloon = null!;

    protected override void OnCreated()
    {
        textCritical = AddText("Critical Text");
        textEvasion = AddText("Evasion Text");
        textSpoken = AddText("Spoken Text");
        balloon = textSpoken.Object.Add<SpeechBalloon>();
        LocationManager.Instance.Entered += _ => Hide();
    }

    /// <summary>What was said belongs to the place that he has left.</summary>
    void Hide()
    {
        foreach (var text in (WorldText[])[textCritical, textEvasion, textSpoken])
        {
            text.Object.KillTweens();
            text.Object.IsActiveItself = false;
        }
    }

    /// <summary>The game stands still for a moment; who has struck is safe until it goes on.</summary>
    public void AnimateCritical(Vector2 startPosition)
    {
        Place(textCritical, startPosition);
        textCritical.Show("Critical", critical);
        StartRoutine(StopForAMoment());
    }

    public void AnimateEvasion(Vector2 startPosition) => Tell("Evade", evaded, startPosition);

    public void AnimateBlocked(Vector2 startPosition) => Tell("BlockedAttack", blocked, startPosition);

    /// <summary>He has struck a king who can't be hurt now.</summary>
    public void AnimateTooEarly(Vector2 startPosition) => Tell("TooEarly", blocked, startPosition);

    /// <summary>He waits for the player's word.</summary>
    public void AnimateQuestion(Vector2 startPosition) => Tell("SayWhen", evaded, startPosition);

    /// <summary>The player calls him, and he answers himself: nobody wonders who of all that sleep there is meant.</summary>
    public void AnimateCall(Vector2 startPosition, bool isAwake)
    {
        if (isAwake)
        {
            Hush();
            Tell("Awake", evaded, startPosition);
        }
        else
            Say("Asleep", startPosition);
    }

    void Tell([ContentName(ContentKind.Text)] string words, TextStyle style, Vector2 startPosition)
    {
        textEvasion.Show(words, style);
        Place(textEvasion, startPosition);
        Animate(textEvasion);
    }

    /// <summary>Somebody's words can still be read.</summary>
    public bool IsSpeaking => textSpoken.Object.IsActiveItself;

    /// <summary>Somebody's friendly word, above his head; above the hero's, too, if he stands behind him.</summary>
    /// <param name="aside">So far to his right is the words' middle, where they would hide the way.</param>
    /// <returns>False where it would hide a fight: then nobody says it.</returns>
    public bool Say([ContentName(ContentKind.Text)] string words, Vector2 place, float aside = 0)
    {
        var hero = GameManager.Instance.player.Object.LocalPosition;
        if (Math.Abs(hero.X - place.X) < 0.5f && hero.Y < place.Y)
            place.Y = Math.Max(place.Y, hero.Y + AboveHero);
        textSpoken.Show(words, spoken);
        // More lines are higher, and stand on the same place.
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

    /// <summary>Who is met again says his next line, if he has more: Asleep, Asleep1, and so on.</summary>
    /// <inheritdoc cref="Say"/>
    public bool SayNext([ContentName(ContentKind.Text)] string words, Vector2 place, float aside = 0)
    {
        var turn = turns.GetValueOrDefault(words);
        if (!Say(turn == 0 ? words : $"{words}{turn}", place, aside))
            return false;
        turns[words] = Game.Texts.Has($"{words}{turn + 1}") ? turn + 1 : 0;
        return true;
    }

    /// <summary>Whatever is being said ends here.</summary>
    internal void Hush()
    {
        textSpoken.Object.KillTweens();
        textSpoken.Object.IsActiveItself = false;
    }

    float ReadSeconds => NoticeSeconds + textSpoken.Size.X * textSpoken.Lines / UnitsReadPerSecond;

    /// <summary>As near to its place as all of it is seen once it has risen and the camera rests.</summary>
    internal static Vector2 InView(Vector2 place, Vector2 size)
    {
        var camera = CameraController.Instance;
        var middle = camera.CurrentTargetPosition;
        var room = Vector2.Max(Vector2.Zero, (camera.ViewSize - size) / 2 - new Vector2(Margin));
        var bar = TopBar.End / camera.Game.Canvas.WorldUnit;
        return new Vector2(
            Math.Clamp(place.X, middle.X - room.X, middle.X + room.X),
            Math.Min(place.Y, middle.Y + room.Y - bar - Rise)
        );
    }

    /// <summary>Over his head: what he has done lies below his feet.</summary>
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
        yield return Wait.RealSeconds(0.05f);

        using (Game.Time.Pauses.Take())
        {
            Animate(textCritical);
            yield return Wait.RealSeconds(0.15f);
        }
        yield return Wait.Seconds(0.2f);
    }

    /// <summary>Whatever it still did ends here.</summary>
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
        thing.ScaleTo(1 + Math.Min(0.3f, Swelling / text.Size.X), 0.3f).Ease(Ease.OutBack);
        thing.ScaleTo(1, 0.2f).Ease(Ease.InQuad).Delay(0.3f);
        thing.MoveLocalYTo(thing.LocalPosition.Y + Rise, 0.5f);
        Fade(1, 0, 0.1f).Delay(0.5f + readSeconds).OnDone(() => thing.IsActiveItself = false);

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
        var text = Game.Root.AddChild(name).Add(new WorldText { Order = AboveEverything });
        text.Object.IsActiveItself = false;
        return text;
    }

    static TextStyle Style(string letters, string line) =>
        new(Letters.Bold, Color.Parse(letters)) { Outline = Color.Parse(line), IsCapitals = true };
}

using Velmora.Engine.Text;

namespace Velmora.UI;

/// <summary>
/// What characters say in the world, in a balloon above their heads. Only one of them speaks at a time, and nobody's
/// words hide a fight.
/// </summary>
public sealed class Voices : Manager<Voices>
{
    /// <summary>Seconds until the player notices a text. Then he reads it; a long line takes longer.</summary>
    const float NoticeSeconds = 0.9f;
    const float UnitsReadPerSecond = 3;

    /// <summary>Height of a text over the hero's feet, in units.</summary>
    const float AboveHero = 1.4f;

    /// <summary>Seconds between two looks whether a fight has moved away from somebody who wants to speak.</summary>
    const float PatienceSeconds = 0.2f;

    static readonly TextStyle spoken = new(Letters.Bold, Color.Parse("#2b2240")) { Align = TextAlign.Middle };

    WorldText textSpoken = null!;
    SpeechBalloon balloon = null!;

    /// <summary>A character's words that wait, because they would hide a fight.</summary>
    Routine? waitingWords;

    /// <summary>Whether a character's words can still be read.</summary>
    public bool IsSpeaking => textSpoken.Object.IsActiveItself;

    float ReadSeconds => NoticeSeconds + textSpoken.Size.X * textSpoken.Lines / UnitsReadPerSecond;

    protected override void OnCreated()
    {
        textSpoken = WorldText.Add("Spoken Text");
        balloon = textSpoken.Object.Add<SpeechBalloon>();
        LocationManager.Instance.Departed += ForgetWaitingWords;
        LocationManager.Instance.Entered += _ => ForgetWaitingWords();
    }

    void ForgetWaitingWords() => waitingWords?.Stop();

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
        var seen = WorldText.InView(middle, textSpoken.Size + SpeechBalloon.Padding);
        textSpoken.PlaceAt(seen);
        balloon.Wrap(place.X - seen.X);
        if (balloon.HidesFight)
        {
            Hush();
            return false;
        }
        textSpoken.Rise(ReadSeconds, shown => balloon.Shown = shown);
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

    /// <summary>
    /// Lets the sleeping hero answer the player who calls him, so that it's clear who of all sleepers is meant.
    /// </summary>
    public void SayAsleep(Vector2 place)
    {
        if (Say("Asleep", place))
            return;
        // Whoever has put the hero to sleep stands above him, and the player must see what comes next.
        var aside = textSpoken.Size.X / 2 + 1;
        _ = Say("Asleep", place, aside) || Say("Asleep", place, -aside);
    }

    /// <summary>Ends whatever is being said.</summary>
    public void Hush() => textSpoken.Hide();

    /// <summary>
    /// Shows how much of a task is done, above the hero's head: what he has done lies below his feet.
    /// </summary>
    public void Count(int done, int all)
    {
        textSpoken.ShowCount(done, all, IngameUI.Golden);
        balloon.Unwrap();
        textSpoken.PlaceAt(GameManager.Instance.player.nextMoveTarget + new Vector2(0, AboveHero));
        textSpoken.Rise(ReadSeconds);
    }
}

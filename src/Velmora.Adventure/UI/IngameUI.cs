using Velmora.Engine.Text;

namespace Velmora.UI;

/// <summary>
/// Words that rise in the world at a special hit. A critical hit also stops the game for a moment, so that the player
/// feels it.
/// </summary>
public sealed class IngameUI : Manager<IngameUI>
{
    /// <summary>Seconds from a critical blow until the game stands still.</summary>
    const float ImpactSeconds = 0.05f;

    /// <summary>Seconds for which the game stands still at a critical hit.</summary>
    const float StillSeconds = 0.15f;

    /// <summary>Seconds for which the hero is safe after the game has stood still.</summary>
    const float SafeSeconds = 0.2f;

    internal static readonly TextStyle Golden = Style("#fedb6d", "#7d3418");
    static readonly TextStyle evaded = Style("#a0f1fe", "#28316a");
    static readonly TextStyle blocked = Style("#ebf8f7", "#283551");

    public WorldText textCritical = null!;
    public WorldText textEvasion = null!;

    protected override void OnCreated()
    {
        textCritical = WorldText.Add("Critical Text");
        textEvasion = WorldText.Add("Evasion Text");
    }

    /// <summary>
    /// Shows a critical hit. The game stands still for a moment, and the attacker is safe until it goes on.
    /// </summary>
    public void AnimateCritical(Vector2 startPosition)
    {
        textCritical.Show("Critical", Golden);
        textCritical.PlaceAt(WorldText.OverHead(startPosition, textCritical.Size));
        StartRoutine(StopForAMoment());
    }

    public void AnimateEvasion(Vector2 startPosition) => Tell("Evade", evaded, startPosition);

    public void AnimateBlocked(Vector2 startPosition) => Tell("BlockedAttack", blocked, startPosition);

    /// <summary>Tells that the hero has struck a king who can't be hurt yet.</summary>
    public void AnimateTooEarly(Vector2 startPosition) => Tell("TooEarly", blocked, startPosition);

    /// <summary>Tells that the hero waits for another tap or click, with which the player chooses the moment.</summary>
    public void AnimateQuestion(Vector2 startPosition) =>
        Tell(Game.Input.Device == InputDevice.Finger ? "SayWhen" : "SayWhenMouse", evaded, startPosition);

    /// <summary>Tells that the player has woken the hero.</summary>
    public void AnimateAwake(Vector2 startPosition) => Tell("Awake", evaded, startPosition);

    void Tell([ContentName(ContentKind.Text)] string words, TextStyle style, Vector2 startPosition)
    {
        textEvasion.Show(words, style);
        textEvasion.PlaceAt(WorldText.OverHead(startPosition, textEvasion.Size));
        textEvasion.Rise();
    }

    IEnumerator<Wait> StopForAMoment()
    {
        using var safe = GameManager.Instance.player.InvulnerableHolds.Take();
        yield return Wait.RealSeconds(ImpactSeconds);

        using (Game.Time.Pauses.Take())
        {
            textCritical.Rise();
            yield return Wait.RealSeconds(StillSeconds);
        }
        yield return Wait.Seconds(SafeSeconds);
    }

    static TextStyle Style(string letters, string line) =>
        new(Letters.Bold, Color.Parse(letters)) { Outline = Color.Parse(line), IsCapitals = true };
}

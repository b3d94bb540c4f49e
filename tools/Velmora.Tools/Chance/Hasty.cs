using System.Numerics;
using Velmora.Core;
using Velmora.Dungeon;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Menus;
using Velmora.Races;
using Velmora.UI;
using Velmora.Workshop;
using Velmora.World;

namespace Velmora.Tools.Chance;

/// <summary>
/// A hasty player who taps Enter, a gamepad's button or one spot ten times a second, whatever appears. He looks
/// before he begins, and never begins on a button that spends, publishes or gives up something. So nothing of the kind
/// may happen until he looks again.
/// </summary>
/// <param name="toddler">Leads the player to other places between two series of taps.</param>
sealed class Hasty(GameRandom chance, Toddler toddler, Action<string> tell)
{
    /// <summary>Steps for which a key or finger stays down, and then up again.</summary>
    const int TapSteps = 6;

    /// <summary>Steps without any press before the player looks around.</summary>
    const int PauseSteps = 60;

    /// <summary>Steps after a tap in which its effects may still show.</summary>
    const int AftermathSteps = 240;

    /// <summary>Steps that a player needs at least to read the result of his race.</summary>
    const int ReadingSteps = 120;

    static readonly Key[] keys = [Key.Enter, Key.Space, Key.PadSouth];

    readonly Key key = chance.Percent(60) ? chance.Pick(keys) : Key.None;
    Vector2 spot;
    bool isDown;

    /// <summary>The number of taps in this series, and how many of them are still to come.</summary>
    int taps;
    int tapsLeft;

    /// <summary>The step at which the player taps again, or looks around for something new.</summary>
    long nextTap = PauseSteps;

    /// <summary>The step until which every loss counts as an effect of the taps.</summary>
    long watchedUntil;
    Belongings before;
    Location? place;
    bool hasFallen;

    /// <summary>Whether the taps have opened the developers' screen, from which everything can be taken away.</summary>
    bool isAmongDevelopers;

    /// <summary>
    /// The step at which the race's result appeared; a time long ago if the player has chosen what follows.
    /// </summary>
    long? raceOverSince;

    static Game Game => Game.Current;

    /// <summary>What the player has lost without having chosen to; null as long as all is well.</summary>
    public string? Loss { get; private set; }

    static bool IsRaceOver =>
        ScreenManager.Instance.IsScreenOpen<ScreenTimeAttack>() && !ScreenTimeAttack.Instance.LetsPlayerWalk;

    public void Play()
    {
        var now = Game.Time.Steps;
        if (now < watchedUntil)
            FindLoss();
        else if (now < nextTap - PauseSteps)
            toddler.Play();
        else if (now == nextTap - PauseSteps)
            toddler.ReleaseAll();
        if (now < nextTap)
            return;
        if (tapsLeft > 0)
            Tap();
        else
            ChooseSpot();
    }

    void Tap()
    {
        isDown = !isDown;
        if (key != Key.None)
            Game.Input.PostKey(key, isDown);
        else
            Game.Input.PostTouch(1, spot, isDown ? TouchPhase.Began : TouchPhase.Ended);
        if (!isDown)
            tapsLeft--;
        else if (tapsLeft == taps - 1 && LocationManager.Instance.IsOnTheWay)
            // The first tap was the player's choice, so leaving the place by it is no loss.
            ForgetPlace();
        var now = Game.Time.Steps;
        watchedUntil = now + AftermathSteps;
        nextTap = tapsLeft > 0 ? now + TapSteps : watchedUntil + PauseSteps + chance.Between(0, 600);
    }

    /// <summary>Lets the player leave this place and its race result without losing anything.</summary>
    void ForgetPlace()
    {
        place = null;
        raceOverSince = -ReadingSteps;
    }

    /// <summary>
    /// Chooses where to tap and notes what the player has. Starts tapping unless the first tap would cost something.
    /// </summary>
    void ChooseSpot()
    {
        spot = Game.Outside.Screen.Size * new Vector2(chance.Part(), chance.Part());
        if (chance.Percent(70) && ScreenButtons.On(Game.Canvas).ToList() is { Count: > 0 } buttons)
            spot = Game.Canvas.ToPixels(chance.Pick(buttons).SceneMiddle);
        var first =
            key == Key.None
                ? Game.Canvas.Under(Game.Canvas.FromPixels(spot))
                : Game.Canvas.Focus.Current ?? (ScreenManager.Instance.currentScreen as ScreenBaseModel)?.FirstForKeys;
        nextTap = Game.Time.Steps + PauseSteps;
        // The key would confirm the costly button to which the player has moved the focus.
        if (key != Key.None && Game.Canvas.Focus is { IsChosen: true, Deed.IsForGood: true })
            return;
        // A tutorial's hand makes the player press what it points at.
        if (first is Pressable { IsForGood: true } || ScreenManager.Instance.IsScreenOpen<ScreenTutorialHighlight>())
            return;
        taps = chance.Between(10, 60);
        tapsLeft = taps;
        tell(
            $"taps {(key == Key.None ? $"{spot.X:0},{spot.Y:0}" : key)} {tapsLeft} times, first {first?.Name ?? "nothing"}"
        );
        before = Belongings.Now;
        hasFallen = false;
        isAmongDevelopers = false;
        raceOverSince = IsRaceOver ? -ReadingSteps : null;
        var places = LocationManager.Instance;
        // The player may leave a dungeon whose run is over, and his own stage, which he can test again.
        var isFree =
            places.currentLocation is DungeonRoom && !DungeonManager.Instance.IsUnderWay
            || WorkshopManager.Instance.isActive;
        place = places.IsOnTheWay || isFree ? null : places.currentLocation;
        Tap();
    }

    void FindLoss()
    {
        hasFallen |= GameManager.Instance.player.dead;
        // Seven quick clicks open the developers' screen.
        isAmongDevelopers |= ScreenManager.Instance.IsScreenOpen<ScreenDeveloper>();
        if (isAmongDevelopers)
            return;
        if (before.Missing(Belongings.Now) is { } missing)
            Loss = $"Haste has cost him {missing}.";
        else if (place is Stage { completed: false } && !hasFallen && !IsThere(place))
            Loss = $"Haste has led him out of {place.Object.Name}.";
        else if (IsRaceOver)
            raceOverSince ??= Game.Time.Steps;
        else if (Game.Time.Steps - raceOverSince < ReadingSteps)
            Loss = "Haste has led him on before he could read how his race went.";
    }

    /// <summary>
    /// Whether the player is still in this place, or in it again: restarting a stage gives up nothing.
    /// </summary>
    static bool IsThere(Location place) =>
        LocationManager.Instance.currentLocation is not { } now || now.Object.Name == place.Object.Name;
}

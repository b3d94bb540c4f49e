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
    const int TapSteps = 6;
    const int Pause = 60;

    /// <summary>Steps after a tap in which its effects may still show.</summary>
    const int Aftermath = 240;

    /// <summary>Steps that a player needs at least to read the result of his race.</summary>
    const int Glance = 120;

    static readonly Key[] keys = [Key.Enter, Key.Space, Key.PadSouth];

    readonly Key key = chance.Percent(60) ? chance.Pick(keys) : Key.None;
    Vector2 spot;
    bool isDown;
    int taps;
    int left;

    /// <summary>The step at which the player taps again, or looks around for something new.</summary>
    long next = Pause;

    /// <summary>The step until which every loss counts as an effect of the taps.</summary>
    long watched;
    Belongings before;
    Location? place;
    bool hasFallen;

    /// <summary>Whether the taps have opened the developers' screen, from which everything can be taken away.</summary>
    bool isAmongDevelopers;

    /// <summary>
    /// The step at which the race's result appeared; a time long ago if the player has chosen what follows.
    /// </summary>
    long? raceOver;

    static Game Game => Game.Current;

    /// <summary>What the player has lost without having chosen to; empty as long as all is well.</summary>
    public string Loss { get; private set; } = "";

    static bool IsRaceOver =>
        ScreenManager.Instance.IsScreenOpen<ScreenTimeAttack>() && !ScreenTimeAttack.Instance.LetsPlayerWalk;

    public void Play()
    {
        var now = Game.Time.Steps;
        if (now < watched)
            Compare();
        else if (now < next - Pause)
            toddler.Play();
        else if (now == next - Pause)
            toddler.LetGo();
        if (now < next)
            return;
        if (left > 0)
            Tap();
        else
            LookAround();
    }

    void Tap()
    {
        isDown = !isDown;
        if (key != Key.None)
            Game.Input.PostKey(key, isDown);
        else
            Game.Input.PostTouch(1, spot, isDown ? TouchPhase.Began : TouchPhase.Ended);
        if (!isDown)
            left--;
        else if (left == taps - 1 && LocationManager.Instance.IsOnTheWay)
            // The first tap was the player's choice, so leaving the place by it is no loss.
            (place, raceOver) = (null, -Glance);
        var now = Game.Time.Steps;
        watched = now + Aftermath;
        next = left > 0 ? now + TapSteps : watched + Pause + chance.Between(0, 600);
    }

    /// <summary>
    /// Chooses where to tap and notes what the player has. Starts tapping unless the first tap would cost something.
    /// </summary>
    void LookAround()
    {
        spot = Game.Outside.Screen.Size * new Vector2(chance.Part(), chance.Part());
        if (chance.Percent(70) && Toddler.Buttons(Game.Canvas).ToList() is { Count: > 0 } buttons)
            spot = Game.Canvas.ToPixels(MiddleOf(chance.Pick(buttons)));
        var first =
            key == Key.None
                ? Game.Canvas.Under(Game.Canvas.FromPixels(spot))
                : Game.Canvas.Focus.Current ?? (ScreenManager.Instance.currentScreen as ScreenBaseModel)?.FirstForKeys;
        next = Game.Time.Steps + Pause;
        // The key would confirm the costly button to which the player has moved the focus.
        if (key != Key.None && Game.Canvas.Focus is { IsChosen: true, Deed.IsForGood: true })
            return;
        // A tutorial's hand makes the player press what it points at.
        if (first is Pressable { IsForGood: true } || ScreenManager.Instance.IsScreenOpen<ScreenTutorialHighlight>())
            return;
        taps = left = chance.Between(10, 60);
        tell(
            $"taps {(key == Key.None ? $"{spot.X:0},{spot.Y:0}" : key)} {left} times, first {first?.Name ?? "nothing"}"
        );
        before = Belongings.Now;
        hasFallen = false;
        isAmongDevelopers = false;
        raceOver = IsRaceOver ? -Glance : null;
        var places = LocationManager.Instance;
        // The player may leave a dungeon whose run is over, and his own stage, which he can test again.
        var isFree =
            places.currentLocation is DungeonRoom && !DungeonManager.Instance.IsUnderWay
            || WorkshopManager.Instance.isActive;
        place = places.IsOnTheWay || isFree ? null : places.currentLocation;
        Tap();
    }

    void Compare()
    {
        hasFallen |= GameManager.Instance.player.dead;
        // Seven quick clicks are enough for that.
        isAmongDevelopers |= ScreenManager.Instance.IsScreenOpen<ScreenDeveloper>();
        if (isAmongDevelopers)
            return;
        if (before.Missing(Belongings.Now) is { Length: > 0 } missing)
            Loss = $"Haste has cost him {missing}.";
        else if (place is Stage { completed: false } && !hasFallen && !IsThere(place))
            Loss = $"Haste has led him out of {place.Object.Name}.";
        else if (IsRaceOver)
            raceOver ??= Game.Time.Steps;
        else if (Game.Time.Steps - raceOver < Glance)
            Loss = "Haste has led him on before he could read how his race went.";
    }

    /// <summary>Whether the player is still in this place, or in it again: restarting a stage gives up nothing.</summary>
    static bool IsThere(Location place) =>
        LocationManager.Instance.currentLocation is not { } now || now.Object.Name == place.Object.Name;

    static Vector2 MiddleOf(Widget widget) => widget.ToScene(widget.Corner + widget.Size / 2);
}

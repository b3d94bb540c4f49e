using Velmora.UI;

namespace Velmora.House;

/// <summary>
/// Shows the large buttons at home when the player is there for the first time, before they fly to their places. Any
/// press ends that; a press on a button counts, wherever the button is at that moment.
/// </summary>
sealed class Presentation : Widget
{
    const float LargeScale = 1.5f;

    /// <summary>Distance from one large button to the next below it, in a tall window.</summary>
    const float BetweenRows = 90;

    /// <summary>Distance from one large button to the next beside it, in a wide window.</summary>
    const float BetweenColumns = 210;

    /// <summary>Seconds in which the player first sees his house.</summary>
    const float HouseSeconds = 1.2f;

    const float DarkenSeconds = 0.25f;

    /// <summary>Seconds from the darkness to the first button.</summary>
    const float DarkSeconds = 0.2f;

    const float GrowSeconds = 0.3f;

    /// <summary>Seconds after which the next button begins to grow.</summary>
    const float GrowGapSeconds = 0.25f;

    /// <summary>Seconds in which the player can read the buttons.</summary>
    const float ReadSeconds = 2;

    const float FlySeconds = 1;

    /// <summary>Seconds after which the next button begins to fly.</summary>
    const float FlyGapSeconds = 0.1f;

    /// <summary>
    /// For this long after the buttons have landed, the player's hand may still be on its way to where he saw one.
    /// </summary>
    const float HandSeconds = 0.5f;

    readonly Widget buttons;

    /// <summary>Each button, and its large twin that is shown before.</summary>
    readonly List<(HouseKey Key, HouseKey Twin)> keys = [];

    /// <summary>The ways on which the buttons fly to their places; empty until they fly.</summary>
    readonly List<(HouseKey Key, Vector2 From, Vector2 To)> buttonWays = [];

    readonly Backdrop mask = new();

    /// <param name="buttons">The buttons in their final places.</param>
    public Presentation(Widget buttons)
    {
        this.buttons = buttons;
        buttons.Alpha = 0;
        buttons.LetsTouchesPass = true;
        Add(mask.Fill().Faded(0));
        mask.Pressed += finger => KeyAt(ToLocal(finger.Position) - Corner - Size / 2)?.Click();
        foreach (var key in buttons.FindAll<HouseKey>())
        {
            var twin = key.Duplicate();
            keys.Add((key, twin));
            twin.LocalScale = Vector2.Zero;
            // A button that the player has caught stops there.
            twin.Pressed += _ => twin.KillTweens();
            Add(twin.At(Anchor.Center));
        }
    }

    public IEnumerator<Wait> Run()
    {
        using var noSteering = InputManager.Instance.DetectionHolds.Take();
        var timer = new SceneTimer(canSkip: true, SceneTimer.StillWalkingSeconds);
        yield return timer.For(HouseSeconds);
        mask.FadeTo(1, DarkenSeconds);
        yield return timer.For(DarkSeconds);

        var isWide = Game.Outside.Screen.IsLandscape;
        foreach (var (i, (_, twin)) in keys.Index())
        {
            var place = i - (keys.Count - 1) / 2f;
            twin.AnchoredPosition = isWide ? new(place * BetweenColumns, 0) : new(0, -place * BetweenRows);
            twin.ScaleTo(LargeScale, GrowSeconds).Ease(Ease.OutBack).Delay(GrowGapSeconds * i);
        }
        yield return timer.For(ReadSeconds);
        buttons.LetsTouchesPass = false;
        // After a press the large buttons stay where they are, because one of them may be going down.
        if (!timer.WasSkipped)
            FlyHome();
        yield return timer.For(FlySeconds + (keys.Count - 1) * FlyGapSeconds);
        yield return Wait.Until(() => !keys.Exists(static pair => pair.Twin.IsDown));
        buttons.Alpha = 1;
        keys.ForEach(static pair => pair.Twin.IsActiveItself = false);
        yield return timer.For(HandSeconds);
    }

    /// <summary>
    /// Returns the button whose way passes a place. Buttons fly faster than a hand, so a press on such a way is meant
    /// for that button.
    /// </summary>
    HouseKey? KeyAt(Vector2 place)
    {
        if (buttonWays.Count == 0)
            return null;
        var (key, off) = buttonWays
            .Select(way => (way.Key, Off: place - Nearest(way.From, way.To)))
            .MinBy(static way => way.Off.Length());
        var reach = key.Size / 2 * LargeScale;
        return Math.Abs(off.X) <= reach.X && Math.Abs(off.Y) <= reach.Y ? key : null;

        Vector2 Nearest(Vector2 from, Vector2 to)
        {
            var way = to - from;
            return from + way * Math.Clamp(Vector2.Dot(place - from, way) / way.LengthSquared(), 0, 1);
        }
    }

    void FlyHome()
    {
        foreach (var (i, (key, twin)) in keys.Index())
        {
            var target = ToLocal(key.ToScene(key.Corner + key.Size / 2)) - Corner - Size / 2;
            buttonWays.Add((key, twin.AnchoredPosition, target));
            twin.ScaleTo(1, FlySeconds).Ease(Ease.InOutBack);
            twin.MoveAnchoredTo(target, FlySeconds).Ease(Ease.InBack).Delay(FlyGapSeconds * i);
        }
        mask.FadeTo(0, FlySeconds);
    }
}

using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>
/// A hand that points at one button of a screen after the other. Nothing is darkened, and the player may press whatever
/// he likes.
/// </summary>
sealed class GuidingHand
{
    readonly Highlight pointer = new Highlight(Color.Black.WithAlpha(0)) { IsSolid = false, LetsTouchesPass = true }
        .Fill()
        .Floating();
    readonly Widget below = ScreenTutorialHighlight.Hand(Anchor.Bottom);
    readonly Widget above = ScreenTutorialHighlight.Hand(Anchor.Top, turn: 180);

    GuidingHand()
    {
        pointer.Light.Add(below);
        pointer.Light.Add(above);
    }

    static ScreenManager Screens => ScreenManager.Instance;

    /// <summary>Leads the player until he has left the screen.</summary>
    /// <param name="next">Returns the button at which the hand should point now.</param>
    public static IEnumerator<Wait> Lead(ScreenBaseModel screen, Func<Pressable> next)
    {
        var hand = new GuidingHand();
        screen.contentScreen.Add(hand.pointer);
        try
        {
            // While the screen opens, the keys' frame moves to its own first button.
            yield return Wait.Until(static () => !Screens.Animating);
            while (Screens.IsScreenOpen(screen))
            {
                // While a question lies over the screen, the keys' frame is there, and can't be moved.
                var isReached = Game.Current.Canvas.Focus.Scope == screen.KeysReach;
                if (isReached && next() is var target && target != hand.pointer.Target)
                    hand.PointAt(target);
                // In a list that the player has scrolled on, the hand would point at something else.
                hand.pointer.Light.IsActiveItself = hand.pointer.Target is Widget shown && IsInSight(shown);
                yield return Wait.NextStep;
            }
        }
        finally
        {
            hand.pointer.Destroy();
        }
        yield return Wait.Until(static () => Screens.currentScreen == ScreenIngame.Instance);
    }

    static bool IsInSight(Widget target)
    {
        var middle = target.ToScene(target.Corner + target.Size / 2);
        for (var around = target.Parent as Widget; around is not null; around = around.Parent as Widget)
            if (around is Scroll && !around.Contains(around.ToLocal(middle)))
                return false;
        return true;
    }

    void PointAt(Pressable target)
    {
        var canvas = Game.Current.Canvas;
        // The keys' frame goes to the hand's first button, and to the way out. Between them the player moves it,
        // because on an article, the key that presses a button buys it.
        var isWayOut = target.Name == "Close";
        if (Game.Current.Input.IsByKeys && (isWayOut || pointer.Target is null))
        {
            canvas.Focus.Show(target);
            // The player may still be pressing keys for the clothes that he has put on. The close button ignores them
            // for a moment, so that he can read what the clothes do.
            if (isWayOut)
                canvas.Focus.Haste.Surprise();
        }
        pointer.PointAt(target, target.Size);
        // At the lower edge of the window there is no room below the button, so the hand points from above.
        var end = target.ToScene(target.Corner).Y - ScreenTutorialHighlight.HandHeight;
        above.IsActiveItself = end < -canvas.Size.Y / 2;
        below.IsActiveItself = !above.IsActiveItself;
    }
}

using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>Goes ahead of him from key to key of a screen. Nothing is dark, and he may press whatever he likes.</summary>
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

    /// <summary>Until he has left that screen.</summary>
    /// <param name="next">The key to which it points now.</param>
    public static IEnumerator<Wait> Lead(ScreenBaseModel screen, Func<Pressable> next)
    {
        var hand = new GuidingHand();
        screen.contentScreen.Add(hand.pointer);
        try
        {
            // As it opens, keys are led to its first thing.
            yield return Wait.Until(static () => !Screens.Animating);
            while (Screens.IsScreenOpen(screen))
            {
                if (next() is var target && target != hand.pointer.Target)
                    hand.PointAt(target);
                yield return Wait.NextStep;
            }
        }
        finally
        {
            hand.pointer.Destroy();
        }
        yield return Wait.Until(static () => Screens.currentScreen == ScreenIngame.Instance);
    }

    void PointAt(Pressable target)
    {
        var canvas = Game.Current.Canvas;
        // Whoever goes elsewhere by keys isn't called back, until all is done.
        var isWayOut = target.Name == "Close";
        if (
            Game.Current.Input.IsByKeys
            && (isWayOut || pointer.Target is null || canvas.Focus.Current == pointer.Target)
        )
        {
            canvas.Focus.Show(target);
            // Whoever has just put something on reads first what it does.
            if (isWayOut)
                canvas.Focus.Haste.Surprise();
        }
        pointer.PointAt(target, target.Size);
        // At the window's edge it points from the other side.
        var end = target.ToScene(target.Corner).Y - ScreenTutorialHighlight.HandHeight;
        above.IsActiveItself = end < -canvas.Size.Y / 2;
        below.IsActiveItself = !above.IsActiveItself;
    }
}

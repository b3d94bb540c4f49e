using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>A step of a lesson in which one button works and no other.</summary>
static class OnlyButton
{
    /// <summary>Seconds after which the hand points again, if a press has had no effect.</summary>
    const float PatienceSeconds = 2;

    /// <summary>
    /// Points a hand at a button until the player has pressed it with success. No other button works meanwhile.
    /// </summary>
    public static IEnumerator<Wait> Press(Func<Widget> button, Action press, Func<bool> isDone)
    {
        while (!isDone())
        {
            double? pressed = null;
            Show(() =>
            {
                pressed = Game.Current.Time.Real.Now;
                press();
                if (!isDone())
                    Show(null);
            });
            // If the window changes, the button may be elsewhere.
            var shown = button();
            yield return Wait.Until(() => pressed is { } moment ? isDone() || HasPassed(moment) : button() != shown);
        }
        ScreenTutorialHighlight.Instance.Disable();

        void Show(Action? click)
        {
            var target = button();
            Game.Current.Canvas.ArrangeNow();
            ScreenTutorialHighlight.Instance.Set(target, click, target.Size, handOnTop: false);
        }

        static bool HasPassed(double moment) => Game.Current.Time.Real.Now > moment + PatienceSeconds;
    }
}

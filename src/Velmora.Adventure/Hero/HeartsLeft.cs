using Velmora.Enemies;

namespace Velmora.Hero;

/// <summary>
/// After each hit his hearts hang over him, beside whoever has struck him: where the player looks in a fight, what is left has
/// to be seen, and the HUD is far away. Over his ghost there is only who has beaten him, until he is asked what to do.
/// </summary>
sealed class HeartsLeft(Player hero, Strength strength)
{
    const float Seconds = 1.5f;
    const float Height = 1.45f;
    const float HeightBelow = -0.3f;
    const float LastSeconds = 2.5f;
    const float LastHeight = 2.2f;

    readonly HealthHud hearts = hero.Object.AddChild("Hearts").Add(new HealthHud(0, fadeWithHim: false));
    Culprit? culprit;

    public void Show(Picture? striker)
    {
        var isLast = strength.Hearts == 0;
        var row = hero.currentPosIndex.y + 3;
        hearts.MakeRoom(isLast ? 0 : strength.MostHearts);
        culprit ??= new Culprit(hearts.Object);
        var shift = isLast
            ? culprit.ShowAlone(striker, row)
            : culprit.Show(striker, HealthHud.Width(strength.MostHearts), row);
        // In the face of an enemy behind him they would look like its eyes.
        var height =
            isLast ? LastHeight
            : hero.Fight.FindsEnemy(Direction.Up) ? HeightBelow
            : hero.mountEnabled ? Height + Looks.SeatHeight
            : Height;
        hearts.Object.LocalPosition = new Vector2(shift, height);
        hearts.UpdateDepth(row);
        hearts.UpdateHp(strength.Hearts);
        hero.CancelCall(hearts.Fold);
        hero.Call(hearts.Fold, isLast ? LastSeconds : Seconds);
    }
}

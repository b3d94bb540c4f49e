using Velmora.Enemies;

namespace Velmora.Hero;

/// <summary>
/// Shows the hearts that are left after a hit, at the hero's feet: in a fight, the HUD is too far away for the player
/// to notice. They are no wider than the hero's cell, so that they hide nobody else. Over his head they would look like
/// an enemy's.
/// </summary>
sealed class HeartsLeft(Player hero, Strength strength)
{
    const float ShownSeconds = 1.5f;

    /// <summary>The usual height of the hearts over the hero's feet.</summary>
    const float Height = -0.2f;

    /// <summary>
    /// The height of the hearts over the hero's head. They only go there if an enemy stands right below him and would
    /// hide them.
    /// </summary>
    const float OverHead = 1.45f;

    /// <summary>Room on the plate around the hearts, both sides together, in cells.</summary>
    const float RimWidth = 0.4f;
    const int MostInRow = 3;

    readonly HealthHud hearts = hero.Object.AddChild("Hearts").Add(new HealthHud(0, fadesWhenEmpty: false, MostInRow));
    Sprite? plate;
    int order;

    public void Show()
    {
        hero.CancelCall(hearts.Fold);
        if (strength.Hearts == 0)
        {
            hearts.Fold();
            return;
        }
        plate ??= hearts.Object.AddChild("Plate").Add(new Sprite("panels/balloon") { IsUnlit = true });
        hearts.MakeRoom(strength.MostHearts);
        plate.Size = hearts.Size + new Vector2(RimWidth);
        var isHiddenThere = hero.Fight.FindsEnemy(Direction.Down) && !hero.Fight.FindsEnemy(Direction.Up);
        var height =
            !isHiddenThere ? Height
            : hero.mountEnabled ? OverHead + Looks.SeatHeight
            : OverHead;
        hearts.Object.LocalPosition = new Vector2(0, height + hearts.Size.Y / 2);
        SetOrder(order);
        hearts.UpdateHp(strength.Hearts);
        hero.Call(hearts.Fold, ShownSeconds);
    }

    /// <summary>Sets the drawing order of the hearts to that of the hero's row.</summary>
    public void SetOrder(int value)
    {
        order = value;
        plate?.Order = value;
        hearts.SetOrder(value + 1);
    }
}

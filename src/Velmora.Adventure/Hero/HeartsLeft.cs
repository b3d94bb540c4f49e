using Velmora.Enemies;

namespace Velmora.Hero;

/// <summary>
/// After each hit he wears the hearts that are left: where the player looks in a fight they have to be seen, and the HUD is far
/// away. Over a head they would look like an enemy's: they lie at his feet, no wider than his cell, and hide nobody else.
/// </summary>
sealed class HeartsLeft(Player hero, Strength strength)
{
    const float Seconds = 1.5f;
    const float Height = -0.2f;

    /// <summary>Where an enemy stands before him, whose own hearts lie at his feet.</summary>
    const float OverHead = 1.45f;
    const float Rim = 0.4f;
    const int MostInRow = 3;

    readonly HealthHud hearts = hero.Object.AddChild("Hearts").Add(new HealthHud(0, fadeWithHim: false, MostInRow));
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
        plate.Size = hearts.Size + new Vector2(Rim);
        var isHiddenThere = hero.Fight.FindsEnemy(Direction.Down) && !hero.Fight.FindsEnemy(Direction.Up);
        var height =
            !isHiddenThere ? Height
            : hero.mountEnabled ? OverHead + Looks.SeatHeight
            : OverHead;
        hearts.Object.LocalPosition = new Vector2(0, height + hearts.Size.Y / 2);
        SetOrder(order);
        hearts.UpdateHp(strength.Hearts);
        hero.Call(hearts.Fold, Seconds);
    }

    /// <summary>They go with him from row to row.</summary>
    public void SetOrder(int value)
    {
        order = value;
        plate?.Order = value;
        hearts.SetOrder(value + 1);
    }
}

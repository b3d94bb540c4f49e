using Velmora.Props;

namespace Velmora.Enemies;

/// <summary>
/// Hangs over an enemy that is open to blows: an arrow tells that blows count now, and stars show for how long.
/// </summary>
/// <param name="radius">Radius of the ring of stars, in tiles.</param>
sealed class StrikeNow(SceneObject enemy, float radius)
{
    readonly SceneObject arrow = HintArrow.Hang(enemy, Vector2.Zero);
    readonly DizzyStars stars = enemy.AddChild("Stars").Add(new DizzyStars { Radius = radius });

    /// <param name="place">The place of the arrow's tip, relative to the enemy's own cell.</param>
    public void HangAt(Vector2 place)
    {
        arrow.LocalPosition = place;
        stars.Object.LocalPosition = place;
    }

    public void UpdateDepth(int row, int extra) => arrow.Get<Sprite>()!.UpdateSpriteDepth(row, extra);

    public void Show(float seconds)
    {
        HintArrow.PopUp(arrow);
        stars.Show(seconds, arrow.Get<Sprite>()!.Order);
    }

    /// <summary>Changes the moment when the last star goes out.</summary>
    public void LastUntil(double moment) => stars.LastUntil(moment);

    public void Hide()
    {
        arrow.IsActiveItself = false;
        stars.Hide();
    }
}

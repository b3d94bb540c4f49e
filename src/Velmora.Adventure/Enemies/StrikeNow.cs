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

    /// <summary>The place of the arrow's tip, relative to the enemy's own cell.</summary>
    public Vector2 Place
    {
        set
        {
            arrow.LocalPosition = value;
            stars.Object.LocalPosition = value;
        }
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

using Velmora.Props;

namespace Velmora.Enemies;

/// <summary>Over an enemy that lies open: an arrow tells that blows count now, and stars how long they do.</summary>
/// <param name="radius">Of the ring of stars, in tiles.</param>
sealed class StrikeNow(SceneObject enemy, float radius)
{
    readonly SceneObject arrow = HintArrow.Hang(enemy, Vector2.Zero);
    readonly DizzyStars stars = enemy.AddChild("Stars").Add(new DizzyStars { Radius = radius });

    /// <summary>Of the arrow's tip, from the enemy's own cell.</summary>
    public Vector2 Place
    {
        set => arrow.LocalPosition = stars.Object.LocalPosition = value;
    }

    public void UpdateDepth(int row, int extra) => arrow.Get<Sprite>()!.UpdateSpriteDepth(row, extra);

    public void Show(float seconds)
    {
        HintArrow.PopUp(arrow);
        stars.Show(seconds, arrow.Get<Sprite>()!.Order);
    }

    /// <summary>It takes longer than it seemed.</summary>
    public void LastUntil(double moment) => stars.LastUntil(moment);

    public void Hide()
    {
        arrow.IsActiveItself = false;
        stars.Hide();
    }
}

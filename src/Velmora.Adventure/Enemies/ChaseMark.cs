namespace Velmora.Enemies;

/// <summary>A sign over an enemy that is chasing the hero. It is hidden while the enemy is dizzy.</summary>
public sealed class ChaseMark(Animator hunter) : Component, IUpdated
{
    const float GrowSeconds = 0.2f;
    const float Height = 1.15f;

    protected override void OnCreated()
    {
        Object.LocalPosition = new Vector2(0, Height);
        Object.LocalScale = Vector2.Zero;
    }

    /// <summary>The sign is drawn in front of everything but the enemy's "!".</summary>
    public void UpdateDepth(int row) => Get<Sprite>()!.UpdateSpriteDepth(row + Enemy.RowsBeforeAll);

    /// <summary>Hides the sign while the enemy is dizzy, also from a blow of its own that has met nobody.</summary>
    public void Update() => Get<Sprite>()!.Enabled = hunter.State is not ("Hurt" or "Dizzy" or "Miss");

    public void Show(bool isSeen)
    {
        Object.KillTweens();
        Object.ScaleTo(isSeen ? 1 : 0, GrowSeconds).Ease(isSeen ? Ease.OutBack : Ease.OutQuad);
    }
}

namespace Velmora.Enemies;

/// <summary>A sign over an enemy that is chasing the hero. It is hidden while the enemy is dizzy.</summary>
public sealed class ChaseMark(Animator hunter) : Component, IUpdated
{
    const float Seconds = 0.2f;
    const float Height = 1.15f;

    protected override void OnCreated()
    {
        Object.LocalPosition = new Vector2(0, Height);
        Object.LocalScale = Vector2.Zero;
    }

    public void Update() => Get<Sprite>()!.Enabled = hunter.State is not ("Hurt" or "Dizzy" or "Miss");

    public void Show(bool isSeen)
    {
        Object.KillTweens();
        Object.ScaleTo(isSeen ? 1 : 0, Seconds).Ease(isSeen ? Ease.OutBack : Ease.OutQuad);
    }
}

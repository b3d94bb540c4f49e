namespace Velmora.Enemies;

/// <summary>Boils over the ears of somebody who is after the hero, unless that one is dizzy just now.</summary>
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

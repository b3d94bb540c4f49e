namespace Velmora.Enemies;

/// <summary>Hangs over somebody who is after the hero.</summary>
public sealed class ChaseMark : Component
{
    const float Seconds = 0.2f;
    const float Height = 1.5f;

    protected override void OnCreated()
    {
        Object.LocalPosition = new Vector2(0, Height);
        Object.LocalScale = Vector2.Zero;
    }

    public void Show(bool isSeen)
    {
        Object.KillTweens();
        Object.ScaleTo(isSeen ? 1 : 0, Seconds).Ease(isSeen ? Ease.OutBack : Ease.OutQuad);
    }
}

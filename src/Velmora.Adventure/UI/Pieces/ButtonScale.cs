namespace Velmora.UI;

/// <summary>Squashes its widget while a finger presses it.</summary>
public sealed class ButtonScale : Component
{
    /// <summary>The widget that is squashed; by default the button itself.</summary>
    public Widget? targetTransform;
    public Vector2 targetScale = new(1.1f, 0.9f);
    public float time = 0.1f;

    protected override void OnCreated()
    {
        var button = (Widget)Object;
        targetTransform ??= button;
        button.Pressed += Squash;
        button.Released += Restore;
    }

    void Squash(Finger finger) => ScaleTo(targetScale);

    void Restore(Finger finger) => ScaleTo(Vector2.One);

    void ScaleTo(Vector2 scale) => targetTransform!.ScaleTo(scale, time).Ease(Ease.OutBack).InRealTime();
}

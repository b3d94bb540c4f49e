namespace Velmora.UI;

/// <summary>Turns where a list is about to stand.</summary>
public sealed class LoadingWheel : Image
{
    /// <summary>Half a turn in 0.4 s.</summary>
    const float Speed = -450;

    public LoadingWheel()
        : base("icons/sign-restart")
    {
        LocalScale = new Vector2(2);
        Add(new RotateZ { speed = Speed });
    }
}

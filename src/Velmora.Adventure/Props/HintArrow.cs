namespace Velmora.Props;

/// <summary>An arrow that shows where the hero has to go, or from which side he has to touch a thing.</summary>
static class HintArrow
{
    /// <summary>Adds an arrow that stays hidden until <see cref="PopUp"/>.</summary>
    /// <param name="tip">The place at which the arrow points, measured from the thing's foot.</param>
    /// <param name="rotation">Degrees against the clock. Without them the arrow points down.</param>
    public static SceneObject Hang(SceneObject thing, Vector2 tip, float rotation = 0)
    {
        var arrow = thing.AddChild("Arrow");
        arrow.LocalPosition = tip;
        arrow.LocalRotation = rotation;
        arrow.Add(new Sprite());
        arrow.Add(new Animator("guide_arrow"));
        arrow.IsActiveItself = false;
        return arrow;
    }

    public static void PopUp(SceneObject arrow, float seconds = 0.4f, float delay = 0)
    {
        arrow.IsActiveItself = true;
        arrow.LocalScale = Vector2.Zero;
        arrow.ScaleTo(1, seconds).Ease(Ease.OutBack).Delay(delay);
    }
}

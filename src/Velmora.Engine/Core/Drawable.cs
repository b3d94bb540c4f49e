using Velmora.Engine.Drawing;

namespace Velmora.Engine;

/// <summary>A component that shows something in the scene.</summary>
public abstract class Drawable : Component
{
    /// <summary>
    /// Drawables with a higher order are drawn in front. On the grid it is row × 20 + 10 + extra, so that lower rows
    /// cover higher ones.
    /// </summary>
    public int Order { get; set; }

    public abstract void Draw(DrawList list);

    protected override void OnEnabled() => Game.drawables.Add(this);

    protected override void OnDisabled() => Game.drawables.Remove(this);
}

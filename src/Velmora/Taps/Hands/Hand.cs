namespace Velmora.Taps;

/// <summary>A finger or the mouse stays down, and the hero does as it does. Each way of leading him by it is a class.</summary>
abstract class Hand
{
    protected static InputManager Input => InputManager.Instance;
    protected static Player Hero => GameManager.Instance.player;

    /// <summary>The hero follows this hand from now on.</summary>
    public virtual void Begin() { }

    /// <summary>In each step.</summary>
    /// <returns>This hand, or what has become of it; null if it is only a finger on its stick again.</returns>
    public abstract Hand? Lead(Touch touch, Vector2 place, Location here);

    /// <summary>The finger goes up, or something else needs the hero.</summary>
    public virtual void LetGo() { }

    protected static Vector2Int CellAt(Vector2 place, Location here) =>
        HitTest.CellAt(Game.Current.Canvas.ToWorld(place), here);
}

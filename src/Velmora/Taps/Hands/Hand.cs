namespace Velmora.Taps;

/// <summary>A finger or mouse button that stays down and leads the hero. Each way of leading him is a class.</summary>
abstract class Hand
{
    protected static InputManager Input => InputManager.Instance;
    protected static Player Hero => GameManager.Instance.player;

    /// <summary>Called when the hero begins to follow this hand.</summary>
    public virtual void Begin() { }

    /// <summary>Leads the hero in each step.</summary>
    /// <returns>
    /// This hand, or another one that leads him from now on; null if the finger only steers with its stick again.
    /// </returns>
    public abstract Hand? Lead(Touch touch, Vector2 place, Location here);

    /// <summary>Called when the finger goes up, or when something else needs the hero.</summary>
    public virtual void LetGo() { }

    protected static Vector2Int CellAt(Vector2 place, Location here) =>
        HitTest.CellAt(Game.Current.Canvas.ToWorld(place), here);
}

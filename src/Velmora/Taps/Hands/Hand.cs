using Velmora.Play;

namespace Velmora.Taps;

/// <summary>A finger or the mouse stays down, and he does as it does. Each way of leading him by it is a class.</summary>
abstract class Hand
{
    protected static InputManager Input => InputManager.Instance;
    protected static Player Hero => GameManager.Instance.player;

    /// <summary>In each step.</summary>
    /// <returns>This one, or what has become of it.</returns>
    public abstract Hand Lead(Touch touch, Vector2 place, Location here);

    /// <summary>It goes up, or something else needs him.</summary>
    public virtual void LetGo() { }

    protected static Vector2Int CellAt(Vector2 place, Location here) =>
        Meant.CellAt(Game.Current.Canvas.ToWorld(place), here);

    protected static IEnumerator<Order> Halt()
    {
        yield return Order.Stop;
    }
}

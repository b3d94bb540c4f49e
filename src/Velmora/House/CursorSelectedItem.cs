using Velmora.World.Landscapes;

namespace Velmora.House;

/// <summary>Four arrows around the piece in the hand: it can go anywhere.</summary>
public sealed class CursorSelectedItem : Component
{
    const int Order = int.MaxValue / 2;

    static readonly Direction[] sides = [Direction.Left, Direction.Right, Direction.Up, Direction.Down];

    readonly SceneObject[] arrows = new SceneObject[sides.Length];

    protected override void OnCreated()
    {
        for (var i = 0; i < sides.Length; i++)
        {
            arrows[i] = Object.AddChild($"{sides[i]}");
            arrows[i].Add(new Sprite($"cells/{sides[i].ToString().ToLowerInvariant()}") { Order = Order });
        }
        Object.IsActiveItself = false;
    }

    public void Set(DecorationItemPrefab piece)
    {
        var size = new Vector2(piece.CustomSize.x, piece.CustomSize.y);
        var middle = (size - Vector2.One) / 2;
        for (var i = 0; i < sides.Length; i++)
            arrows[i].LocalPosition = middle + sides[i].ToVector2() * (size + Vector2.One) / 2 + Landscape.Lift;
        Object.SetParent(piece.Object, keepScenePlace: false);
        Object.LocalPosition = Vector2.Zero;
        Object.IsActiveItself = true;
    }

    /// <summary>The piece may end now.</summary>
    public void Disable()
    {
        Object.IsActiveItself = false;
        Object.SetParent(Game.Root, keepScenePlace: false);
    }
}

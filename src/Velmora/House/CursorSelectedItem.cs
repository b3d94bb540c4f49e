using Velmora.World.Landscapes;

namespace Velmora.House;

/// <summary>
/// Four arrows around the piece that the player holds: they show that he can move it in all directions.
/// </summary>
public sealed class CursorSelectedItem : Component
{
    /// <summary>The arrows are drawn in front of everything else.</summary>
    const int Order = int.MaxValue / 2;

    readonly SceneObject[] arrows = new SceneObject[Direction.Sides.Length];

    protected override void OnCreated()
    {
        foreach (var side in Direction.Sides)
        {
            var arrow = arrows[(int)side] = Object.AddChild($"{side}");
            arrow.Add(new Sprite($"cells/{side.PictureName()}") { Order = Order });
        }
        Object.IsActiveItself = false;
    }

    public void Set(DecorationItemPrefab piece)
    {
        var size = new Vector2(piece.CustomSize.x, piece.CustomSize.y);
        var middle = (size - Vector2.One) / 2;
        foreach (var side in Direction.Sides)
            arrows[(int)side].LocalPosition = middle + side.ToVector2() * (size + Vector2.One) / 2 + Landscape.Lift;
        Object.SetParent(piece.Object, keepScenePlace: false);
        Object.LocalPosition = Vector2.Zero;
        Object.IsActiveItself = true;
    }

    /// <summary>Takes the arrows off the piece, which may be destroyed now.</summary>
    public void Disable()
    {
        Object.IsActiveItself = false;
        Object.SetParent(Game.Root, keepScenePlace: false);
    }
}

using Velmora.World.Landscapes;

namespace Velmora.Props;

/// <summary>
/// A picture that lies on the ground, or on water, and changes nothing for anybody. It begins at the left edge of its
/// cell.
/// </summary>
[Template("OD-Jetty", "picture=jetty")]
public sealed class FlatScenery : FloorPiece
{
    protected override void Build(Parameters parameters)
    {
        var picture = Object.AddChild("Picture");
        picture.LocalPosition = Landscape.Lift - new Vector2(0.5f, 0);
        picture.Add(new Sprite(parameters.Text("picture")));
    }
}

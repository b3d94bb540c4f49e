using Velmora.Props;

namespace Velmora.TownLife;

/// <summary>
/// A decoration that hangs in the air or stands out of the way, so it stops nobody. Without <c>art</c> it is only there
/// in the seasons that it names.
/// </summary>
[Template("OD-LongBunting", "art=bunting/from-lamp-to-lamp high=1.6")]
[Template("OD-Spook", "halloween=ghost carnaval=balloons")]
[Template("OD-Bat", "halloween=bat high=3")]
[OnGrid(TileCodes.OBJECT_WITH_DEPTH, Layer.None)]
public sealed class Decoration : GridThing
{
    Parameters words = Parameters.None;

    protected override void Build(Parameters parameters) => words = parameters;

    protected internal override void Join(Location place)
    {
        var season = (place as Town)?.Season.ToString().ToLowerInvariant() ?? "";
        if (words.Text(season, words.Text("art")) is not { Length: > 0 } art)
            return;
        var picture = Object.AddChild("Picture");
        picture.LocalPosition = new Vector2(0, words.Float("high"));
        Furnishing.Show(picture, art, "Idle").UpdateSpriteDepth(currentPosIndex.y, Extensions.layersDistance - 1);
    }
}

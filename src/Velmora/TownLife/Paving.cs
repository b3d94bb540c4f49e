using Velmora.Props;
using Velmora.World.Landscapes;

namespace Velmora.TownLife;

/// <summary>
/// A picture that lies flat on the ground or hangs on a wall, in the middle of its cell. <c>cells</c> stretches it over
/// so many cells to the right and down, and <c>beside</c> shows it so far to the right.
/// </summary>
[Template("OD-Square", "art=square")]
[Template("OD-Terrace", "art=terrace")]
[Template("OD-Rug", "art=clothes_goods/rug")]
[Template("OD-Thread", "art=clothes_goods/thread")]
[Template("OD-Window", "art=outdoors/window")]
[Template("OD-Sunbeam", "art=store_frame/sunbeam")]
[Template("OD-Portrait", "art=jewel_goods/portrait")]
[Template("OD-SmallPortrait", "art=jewel_goods/portrait-small")]
[Template("OD-Nest", "art=jewel_goods/nest")]
[Template("OD-FireflyJar", "art=firefly_jar")]
[Template("OD-Rosettes", "art=stable_goods/rosettes")]
[Template("OD-Trail", "art=rides_room/trail")]
[Template("OD-Straw", "art=rides_room/straw")]
[Template("OD-HoofPrints", "art=rides_room/prints")]
[Template("OD-Drain", "art=rides_room/drain")]
[Template("OD-Repair", "art=arcade_goods/repair")]
[Template("OD-SlimeSign", "art=neon_sign plays=Slime")]
[Template("OD-StarSign", "art=neon_sign plays=Star")]
[Template("OD-HeartSign", "art=neon_sign plays=Heart")]
[Template("OD-Track", "art=rides_room/track cells=9x6")]
[Template("OD-StartLine", "art=rides_room/start cells=0.375x2")]
[Template("OD-SlimeGuest", "art=blue_slime beside=0.5")]
[Template("OD-HareGuest", "art=hare beside=0.5")]
[OnGrid(TileCodes.OBJECT_WITH_DEPTH, Layer.None)]
public sealed class Paving : GridThing
{
    /// <summary>Paving is drawn below everything that stands in the place, on whichever row.</summary>
    const int Order = DrawingOrder.FlatThings;

    protected override void Build(Parameters parameters)
    {
        var picture = Object.AddChild("Picture");
        picture.LocalPosition = Landscape.Lift + new Vector2(parameters.Float("beside"), 0);
        var sprite = Furnishing.Show(picture, parameters.Text("art"), parameters.Text("plays", "Idle"));
        sprite.Order = Order;
        if (parameters.Text("cells").Split('x') is [var columns, var rows])
        {
            var size = new Vector2(Furnishing.Cells(columns), Furnishing.Cells(rows));
            sprite.Size = size;
            picture.LocalPosition += new Vector2(size.X - 1, 1 - size.Y) / 2;
        }
    }

    /// <summary>The order stays, because it doesn't depend on the row.</summary>
    public override void UpdateDepth(int row, int extra = 0) { }
}

using Velmora.Rides;
using Velmora.World.Maps;

namespace Velmora.World.Landscapes;

/// <summary>Rails lie on the ground, and on trestles where there is water.</summary>
sealed class Tracks(MapFile map, Terrain land, Layout layout, PictureBook pictures)
{
    public void Lay()
    {
        var rails = new Rails(map);
        foreach (var cell in rails.Cells)
        {
            var sides = string.Join('-', rails.SidesOf(cell)).ToLowerInvariant();
            var ground = land.FloorAt(cell.x, cell.y) switch
            {
                Floor.Water => "water",
                Floor.Path or Floor.Slab => "path",
                Floor.Earth => "earth",
                _ => "grass",
            };
            layout.Lay(pictures[$"rails/{sides}-{ground}"], cell.x * Layout.Tile, cell.y * Layout.Tile);
        }
    }
}

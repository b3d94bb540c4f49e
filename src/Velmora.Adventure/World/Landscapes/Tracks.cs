using Velmora.Rides;

namespace Velmora.World.Landscapes;

/// <summary>Lays a map's rails on the ground, or on trestles where there is water.</summary>
/// <param name="everywhere">The ground below the rails, if it is the same on all cells.</param>
sealed class Tracks(Site site, string? everywhere = null)
{
    public void Lay()
    {
        var rails = new Rails(site.Map);
        foreach (var cell in rails.Cells)
        {
            var sides = string.Join('-', rails.SidesOf(cell)).ToLowerInvariant();
            var ground =
                everywhere
                ?? site.Land.FloorAt(cell.x, cell.y) switch
                {
                    Floor.Water => "water",
                    Floor.Path or Floor.Slab => "path",
                    Floor.Earth => "earth",
                    _ => "grass",
                };
            site.Layout.Lay(site.Pictures[$"rails/{sides}-{ground}"], cell.x * Layout.Tile, cell.y * Layout.Tile);
        }
    }
}

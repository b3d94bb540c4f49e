using Velmora.World.Maps;

namespace Velmora.World.Landscapes;

/// <summary>Everything that a landscape needs to lay itself out.</summary>
/// <param name="World">The world being played. A room's map doesn't say it, because rooms stand in each world.</param>
sealed record Site(MapFile Map, Terrain Land, Layout Layout, PictureBook Pictures, Area Area, WorldKind World);

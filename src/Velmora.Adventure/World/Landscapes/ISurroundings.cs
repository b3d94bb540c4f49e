namespace Velmora.World.Landscapes;

/// <summary>
/// Lays out what lies around the places of a world, as far as a wide window shows: woods, a playroom, a house at night.
/// Worlds name its class. It is made with a <see cref="Site"/>, also around rooms, which stand in all worlds.
/// </summary>
interface ISurroundings
{
    void Build();
}

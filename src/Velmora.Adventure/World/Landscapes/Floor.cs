namespace Velmora.World.Landscapes;

/// <summary>What a cell's floor shows.</summary>
enum Floor
{
    Nothing,
    Grass,
    Path,
    Moss,
    Earth,
    Slab,
    Water,
}

namespace Velmora.World.Landscapes;

/// <summary>
/// A way to lay out floor and walls. Worlds and maps name it without the end of its class's name: "Forest" is
/// <see cref="ForestLandscape"/>. It is made with a <see cref="Site"/>.
/// </summary>
interface ILandscape
{
    void Build();
}

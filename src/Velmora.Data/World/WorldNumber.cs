namespace Velmora.World;

/// <summary>
/// The numbers of worlds in sent stages and in the locks of goods, as LocationManager.World counts them. Lists and
/// saves count the same worlds from 0.
/// </summary>
public static class WorldNumber
{
    /// <summary>The test room of the workshop.</summary>
    public const int TestRoom = 1;

    /// <summary>The campaign's first world.</summary>
    public const int First = 2;

    /// <summary>The last world in which players can build.</summary>
    public const int LastWithWorkshop = 4;
}

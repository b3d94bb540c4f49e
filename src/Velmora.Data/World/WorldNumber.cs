namespace Velmora.World;

/// <summary>
/// The numbers of worlds as LocationManager.World counts them, in which stages are sent and locks are stored. Lists and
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

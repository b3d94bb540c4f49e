namespace Velmora.World;

/// <summary>Knows where the hero is, and leads him from place to place.</summary>
public sealed class LocationManager : TileGrid
{
    public enum World
    {
        None,
        TestRoom,
        Forest,
        Toy,
        Music,
        Unknown,
    }

    public Stage? currentStage;

    /// <summary>A new place belongs to the running game from now on.</summary>
    public void SetStageProperties(Stage stage) { }
}

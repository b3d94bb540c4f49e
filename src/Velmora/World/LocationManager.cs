namespace Velmora.World;

/// <summary>Knows where the hero is, and leads him from place to place.</summary>
public sealed class LocationManager : TileGrid, ILoadsSave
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

    /// <summary>The world being played: 0 is the Forest.</summary>
    public int currentPlayingWorldId;

    /// <summary>The stage being played; in a room, the one that its way on leads to.</summary>
    public int currentPlayingStageId;

    /// <summary>The world's hard stages are played.</summary>
    public bool playingHardStage;

    /// <summary>Where the hero begins again after his death.</summary>
    public int stageIdWhenReachCheckpoint;

    /// <summary>The first stage of the present stretch between two rooms.</summary>
    public int stageIdAfterCheckpoint;

    public string CurrentPlayingWorldName() => (World.Forest + currentPlayingWorldId).ToString();

    public void LoadSave(SaveManager save)
    {
        currentPlayingWorldId = save.currentWorldId;
        currentPlayingStageId = stageIdWhenReachCheckpoint = save.currentStageId;
    }

    /// <summary>A new place belongs to the running game from now on.</summary>
    public void SetStageProperties(Stage stage) { }
}

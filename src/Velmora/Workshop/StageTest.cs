namespace Velmora.Workshop;

/// <summary>
/// Lets the hero try out the stage that the player is building. Each try is a new place, so that everything from the
/// last one ends with it.
/// </summary>
public sealed class StageTest(WorkshopManager manager)
{
    const float MusicVolume = 0.5f;
    const float FadeSeconds = 0.5f;

    /// <summary>Seconds after the start or the end of a test in which the buttons for it don't work.</summary>
    const float RestSeconds = 1.5f;

    static LocationManager Places => LocationManager.Instance;
    static GameManager Life => GameManager.Instance;

    public bool IsRunning => Places.currentLocation is TestedStage;

    /// <summary>Held while a test can be neither started nor stopped, so that a second press has no effect.</summary>
    public Holds Rests { get; } = new();

    public event Action? Changed;

    public void TestStage()
    {
        if (IsRunning || !Rests.AreFree || !manager.Hands.Holds.AreFree)
            return;
        manager.Bench.EndEdit();
        manager.workshopStage.Object.IsActiveItself = false;
        Begin();
        Changed?.Invoke();
    }

    /// <summary>Begins the test anew, because the hero has fallen or the player wants to.</summary>
    public void RestartStageCreateMode()
    {
        Places.currentLocation!.Leave();
        Begin();
    }

    public void StopTest()
    {
        if (!IsRunning)
            return;
        Places.currentLocation!.Leave();
        Life.player.Reset();
        manager.Game.Mixer.Music.Volume.FadeTo(1, FadeSeconds);
        Rest();
        Places.Enter(manager.workshopStage);
        Places.ShowToCamera(manager.workshopStage, glides: true);
        Places.TellEntered();
        Changed?.Invoke();
    }

    void Begin()
    {
        Rest();
        // A defeat has made the music quieter still.
        manager.Game.Mixer.Music.Volume.FadeTo(MusicVolume, FadeSeconds);
        Places.HoldRestart(RestSeconds);
        Life.player.Reset();
        var stage = Places.Enter(WorkshopStage.Template(manager.Map));
        Places.TellEntered();
        Places.ShowToCamera(stage, glides: true);
        stage.SpawnEnemies(dontWake: true);
        stage.Begin();
    }

    void Rest() => manager.CallInRealTime(Rests.Take().Dispose, RestSeconds);
}

namespace Velmora.Start;

/// <summary>
/// Films the game as numbered pictures beside the save. They are packed in the background; if the computer is too slow,
/// pictures are left out.
/// </summary>
public sealed class OffscreenRendering : Component
{
    const int MostAtOnce = 6;

    readonly Frame frame = new();
    Routine? capturing;
    int packing;

    public int ScreenshotsPerSecond = 19;

    /// <summary>The number of the last picture.</summary>
    public int FrameCounter { get; private set; }

    protected override void Start() => ResumeCapturing();

    /// <summary>Starts filming. The numbers go on after those of an earlier film.</summary>
    public void ResumeCapturing()
    {
        while (File.Exists(PictureFile(FrameCounter + 1)))
            FrameCounter++;
        capturing ??= StartRoutine(CaptureAndSaveFrames());
    }

    public void StopCapturing()
    {
        capturing?.Stop();
        capturing = null;
    }

    IEnumerator<Wait> CaptureAndSaveFrames()
    {
        for (var next = Game.Time.Real.Now; ; next += 1.0 / ScreenshotsPerSecond)
        {
            yield return Wait.Until(() => Game.Time.Real.Now >= next);
            if (packing < MostAtOnce)
                Capture();
        }
    }

    void Capture()
    {
        packing++;
        frame.Begin(Game.Outside.Screen.Size);
        Game.Draw(frame);
        var file = PictureFile(++FrameCounter);
        Game.Outside.Screen.Shoot(frame, picture => StartRoutine(Save(picture, file)));
    }

    string? PictureFile(int number) => Game.Outside.Preferences.Beside($"capturedframe{number}.png");

    IEnumerator<Wait> Save(Shot picture, string? file)
    {
        var saving = picture.SaveAsync(file);
        yield return Wait.Until(() => saving.IsCompleted);
        packing--;
        if (saving.Exception is { } trouble)
            Game.Outside.Log($"{file} can't be written: {trouble.GetBaseException().Message}");
    }
}

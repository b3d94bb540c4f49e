namespace Velmora.Minigames;

/// <summary>
/// The end of a duel: time almost stands still, the camera glides to the winner, he hops with joy, and the camera
/// returns. If the player leaves the arena earlier, everything is reset.
/// </summary>
sealed class Finale : IDisposable
{
    /// <summary>The result waits so long after the last blow, and meanwhile the winner is seen.</summary>
    public const float Seconds = 3.5f;

    const float RideSeconds = 2.5f;
    const float WayBackSeconds = 1;
    const int Hops = 3;

    /// <summary>The camera's nearness while it shows the winner.</summary>
    const float CloseUp = 2;

    const float SlowMotion = 0.1f;
    const float SlowDownSeconds = 0.05f;
    const float SpeedUpSeconds = 0.3f;
    const float ZoomOutSeconds = 0.5f;

    readonly CameraController camera = CameraController.Instance;
    readonly BlockHold ride = CameraController.Instance.FollowHolds.Take();

    /// <param name="sight">
    /// The point to look at. It lies a little behind the winner, so that the picture also shows his lanterns.
    /// </param>
    /// <param name="hop">Makes the winner hop.</param>
    public static IEnumerator<Wait> Play(Vector2 sight, Action hop)
    {
        using var finale = new Finale();
        yield return Wait.Until(finale.Run(sight, hop));
    }

    IEnumerator<Wait> Run(Vector2 sight, Action hop)
    {
        Change(1, SlowMotion, SlowDownSeconds, SetTime);
        Change(0, CloseUp, RideSeconds, SetNearness);
        camera.AnimateCameraFocus(sight, RideSeconds, ignoreTimeScale: true);
        yield return Wait.RealSeconds(RideSeconds);

        Change(SlowMotion, 1, SpeedUpSeconds, SetTime);
        Change(CloseUp, 0, ZoomOutSeconds, SetNearness);
        camera.AnimateCameraFocus(camera.CurrentTargetPosition, WayBackSeconds, ignoreTimeScale: true);
        for (var i = 0; i < Hops; i++)
        {
            hop();
            yield return Wait.RealSeconds(WayBackSeconds / Hops);
        }
    }

    public void Dispose()
    {
        camera.Object.KillTweens();
        SetTime(1);
        SetNearness(0);
        ride.Dispose();
    }

    void Change(float from, float to, float seconds, Action<float> set) =>
        camera.Game.Tweens.Value(camera.Object, from, to, seconds, set).InRealTime();

    void SetTime(float scale) => camera.Game.Time.Scale = scale;

    void SetNearness(float units) => camera.Nearness = units;
}

using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>
/// Moves the camera to something while the player only watches. It stays in view even if the window changes, and
/// nothing beyond the town is seen. Any key or touch ends the scene; then the camera comes back by itself, and the hero
/// can walk at once.
/// </summary>
sealed class Sightseeing : IDisposable
{
    /// <summary>The camera slows down at the end, so the player sees everything this long before it stops.</summary>
    const float SettlingSeconds = 0.5f;

    /// <summary>
    /// Below this distance, in cells, the camera needn't move: in a wide window most things are in view already.
    /// </summary>
    const float ShortWay = 1;

    readonly SceneTimer timer = new(canSkip: true);
    readonly Spectacle watching = new();
    readonly BlockHold noFollowing = CameraController.Instance.FollowHolds.Take();
    readonly Glide glide = Game.Root.AddChild("Sightseeing").Add(new Glide());

    static Game Game => Game.Current;

    /// <summary>
    /// Shows something to the player. If he can see it from where he stands, the camera doesn't move and he can walk
    /// on.
    /// </summary>
    /// <param name="reveal">The event that the player should see.</param>
    public static IEnumerator<Wait> Show(Vector2 sight, Action reveal, float there, float stay)
    {
        if (Vector2.Distance(CameraController.Instance.NearestTo(sight), Glide.Camera.LocalPosition) <= ShortWay)
        {
            reveal();
            yield return Wait.Seconds(stay);
            yield break;
        }
        using var scene = new Sightseeing();
        yield return scene.Go(sight, there);
        reveal();
        yield return scene.Stay(stay);
    }

    /// <summary>Moves the camera.</summary>
    public Wait Go(Vector2 sight, float seconds) =>
        timer.For(
            glide.Begin(() => CameraController.Instance.NearestTo(sight), seconds) ? seconds - SettlingSeconds : 0
        );

    public Wait Stay(float seconds) => timer.For(seconds);

    public void Dispose()
    {
        glide.Object.Destroy();
        noFollowing.Dispose();
        watching.Dispose();
    }

    /// <summary>Moves the camera. The goal is calculated in each step, because the window may change.</summary>
    sealed class Glide : Component, IUpdated
    {
        Func<Vector2>? goal;
        Vector2 from;
        double began;
        float seconds;

        public static SceneObject Camera => CameraController.Instance.Object;

        /// <summary>Starts the movement, and tells whether it is long enough to wait for.</summary>
        public bool Begin(Func<Vector2> goal, float seconds)
        {
            this.goal = goal;
            from = Camera.LocalPosition;
            began = Game.Time.Game.Now;
            this.seconds = seconds;
            return Vector2.Distance(from, goal()) > ShortWay;
        }

        public void Update()
        {
            if (goal is null)
                return;
            var share = Math.Min(1, (float)(Game.Time.Game.Now - began) / seconds);
            Camera.LocalPosition = Vector2.Lerp(from, goal(), (1 - MathF.Cos(share * MathF.PI)) / 2);
        }
    }
}

using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>
/// The camera shows him something, and he only watches. Whatever the window does meanwhile, all of it stays in view, and
/// nothing beyond the town. Any key or touch ends it. The camera comes back by itself, and he may go at once.
/// </summary>
sealed class Sightseeing : IDisposable
{
    /// <summary>It settles slowly, so he sees all by then.</summary>
    const float SettlingSeconds = 0.5f;

    /// <summary>In a wide window most is in view already, and nobody waits for a way so short.</summary>
    const float ShortWay = 1;

    readonly Patience patience = new(mayEnd: true);
    readonly Spectacle watching = new();
    readonly BlockHold noFollowing = CameraController.Instance.FollowHolds.Take();
    readonly Glide glide = Game.Root.AddChild("Sightseeing").Add(new Glide());

    static Game Game => Game.Current;

    /// <summary>Nobody is held for what he can see from where he stands.</summary>
    /// <param name="reveal">Happens before his eyes.</param>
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

    /// <summary>Moves there.</summary>
    public Wait Go(Vector2 sight, float seconds) =>
        patience.For(
            glide.Begin(() => CameraController.Instance.NearestTo(sight), seconds) ? seconds - SettlingSeconds : 0
        );

    public Wait Stay(float seconds) => patience.For(seconds);

    public void Dispose()
    {
        glide.Object.Destroy();
        noFollowing.Dispose();
        watching.Dispose();
    }

    /// <summary>Where it goes is asked anew in each step.</summary>
    sealed class Glide : Component, IUpdated
    {
        Func<Vector2>? goal;
        Vector2 from;
        double began;
        float seconds;

        public static SceneObject Camera => CameraController.Instance.Object;

        /// <summary>Whether it is a way worth waiting for.</summary>
        public bool Begin(Func<Vector2> goal, float seconds)
        {
            (this.goal, from, began, this.seconds) = (goal, Camera.LocalPosition, Game.Time.Game.Now, seconds);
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

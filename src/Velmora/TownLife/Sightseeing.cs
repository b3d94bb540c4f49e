using Velmora.Lessons;

namespace Velmora.TownLife;

/// <summary>
/// The camera shows him something, and comes back: he only watches. Whatever the window does meanwhile, all of it stays in
/// view, and nothing beyond the town. Whoever knows it already ends it with any key or touch.
/// </summary>
sealed class Sightseeing : IDisposable
{
    readonly Patience patience;
    readonly Spectacle watching = new();
    readonly Hold noFollowing = CameraController.Instance.FollowHolds.Take();
    readonly Glide glide = Game.Root.AddChild("Sightseeing").Add(new Glide());

    public Sightseeing(bool isKnown = false) => patience = new Patience(mayEnd: isKnown);

    static Game Game => Game.Current;

    /// <summary>Begins to move there.</summary>
    public void Go(Vector2 sight, float seconds) =>
        glide.Begin(() => CameraController.Instance.NearestTo(sight), seconds);

    public void Return(float seconds) => glide.Begin(() => CameraController.Instance.CurrentTargetPosition, seconds);

    public Wait Watch(float seconds) => patience.For(seconds);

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

        static SceneObject Camera => CameraController.Instance.Object;

        public void Begin(Func<Vector2> goal, float seconds) =>
            (this.goal, from, began, this.seconds) = (goal, Camera.LocalPosition, Game.Time.Game.Now, seconds);

        public void Update()
        {
            if (goal is null)
                return;
            var share = Math.Min(1, (float)(Game.Time.Game.Now - began) / seconds);
            Camera.LocalPosition = Vector2.Lerp(from, goal(), (1 - MathF.Cos(share * MathF.PI)) / 2);
        }
    }
}

using Velmora.Lessons;

namespace Velmora.TownLife;

/// <summary>
/// The camera shows him something, and comes back: he only watches. Whatever the window does meanwhile, all of it stays in
/// view, and nothing beyond the town. Whoever knows it already ends it with any key or touch.
/// </summary>
sealed class Sightseeing : IDisposable
{
    readonly bool isKnown;
    readonly Spectacle watching = new();
    readonly Hold noFollowing = CameraController.Instance.FollowHolds.Take();
    readonly Glide glide = Game.Root.AddChild("Sightseeing").Add(new Glide());
    readonly Func<bool> isOver;
    bool isImpatient;
    double ends;

    public Sightseeing(bool isKnown = false) => (this.isKnown, isOver) = (isKnown, IsOver);

    static Game Game => Game.Current;

    /// <summary>Begins to move there.</summary>
    public void Go(Vector2 sight, float seconds) =>
        glide.Begin(() => CameraController.Instance.NearestTo(sight), seconds);

    public void Return(float seconds) => glide.Begin(() => CameraController.Instance.CurrentTargetPosition, seconds);

    public Wait Watch(float seconds)
    {
        ends = Game.Time.Game.Now + seconds;
        return Wait.Until(isOver);
    }

    bool IsOver()
    {
        isImpatient |= isKnown && Game.Input.SomethingWasPressed;
        return isImpatient || Game.Time.Game.Now >= ends;
    }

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

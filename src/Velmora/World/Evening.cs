namespace Velmora.World;

/// <summary>
/// Only lamps shine in this place: it is late, or it lies deep in the rock. Whoever is about can be seen all the same.
/// </summary>
[MapExtra(Word)]
class Evening : Component, IUpdated
{
    public const string Word = "evening";

    /// <summary>So long it takes to grow light on the way to the next place.</summary>
    const float DawnSeconds = 0.8f;

    static readonly Color underground = Color.Parse("#7a7a7a");

    Stage place = null!;
    double dawn;

    static Camera Camera => CameraController.Instance._camera;

    protected virtual Color Ambient => place.map.IsDungeon ? underground : place.WorldAround.Evening;

    /// <summary>He has gone on to a place that is dark as well.</summary>
    bool IsFollowed =>
        LocationManager.Instance.currentLocation is { } next && next != place && next.Get<Evening>() is not null;

    protected override void OnCreated()
    {
        place = Get<Stage>()!;
        foreach (var enemy in place.enemies)
            Show(enemy.Object, isUnlit: true);
        Show(GameManager.Instance.player.Object, isUnlit: true);
        LocationManager.Instance.Entered += Darken;
        Darken();
    }

    protected override void OnDestroyed()
    {
        LocationManager.Instance.Entered -= Darken;
        if (IsFollowed)
            return;
        Show(GameManager.Instance.player.Object, isUnlit: false);
        (Camera.Ambient, Camera.Haze) = (Color.White, Color.Black);
    }

    void Darken(Location entered)
    {
        if (entered == place)
            Darken();
    }

    void Darken() => (Camera.Ambient, Camera.Haze) = (Ambient, place.WorldAround.Dark);

    /// <summary>He leaves for a place where it is day.</summary>
    public virtual void Update()
    {
        if (LocationManager.Instance.currentLocation == place || IsFollowed)
            return;
        dawn = Math.Min(1, dawn + Game.Time.Real.Delta / DawnSeconds);
        Camera.Ambient = Color.Lerp(Ambient, Color.White, (float)dawn);
    }

    static void Show(SceneObject actor, bool isUnlit)
    {
        foreach (var sprite in actor.FindAllBelow<Sprite>())
            sprite.IsUnlit = isUnlit;
    }
}

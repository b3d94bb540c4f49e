using Velmora.Props;

namespace Velmora.World;

/// <summary>
/// Only lamps shine in this place: it is late, or it lies deep in the rock. Whoever is about, and whatever bites, can be seen all the same.
/// </summary>
[MapExtra(Word)]
class Evening : Component, IUpdated
{
    public const string Word = "evening";

    /// <summary>So long it takes to grow dark, or light, on the way from place to place.</summary>
    const float ChangeSeconds = 0.8f;

    static readonly Color pitchDark = Color.Parse("#3c3c3c");

    Location place = null!;

    /// <summary>0 is day.</summary>
    float share;

    /// <summary>0 while its lamps are out: then it is darker still.</summary>
    public float Lamplight
    {
        get;
        set
        {
            field = value;
            Darken(share);
        }
    } = 1;

    static Camera Camera => CameraController.Instance._camera;

    protected virtual Color Ambient => place.WorldAround.Evening;

    /// <summary>He has gone on to a place that is dark as well.</summary>
    bool IsFollowed =>
        LocationManager.Instance.currentLocation is { } next && next != place && next.Get<Evening>() is not null;

    protected override void OnCreated()
    {
        place = Get<Location>()!;
        if (place is Stage stage)
            foreach (var danger in stage.enemies.Concat<GridThing>(stage.traps))
                Show(danger.Object, isUnlit: true);
        Show(GameManager.Instance.player.Object, isUnlit: true);
        LocationManager.Instance.Entered += Darken;
        Darken(Camera.Ambient == Color.White ? 0 : 1);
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
            Darken(1);
    }

    void Darken(float goal)
    {
        share = goal;
        var ambient = Color.Lerp(pitchDark, Ambient, Lamplight);
        (Camera.Ambient, Camera.Haze) = (Color.Lerp(Color.White, ambient, share), place.WorldAround.Dark);
    }

    /// <summary>He comes from a place where it is day, or leaves for one.</summary>
    public virtual void Update()
    {
        var goal = LocationManager.Instance.currentLocation == place ? 1 : 0;
        if (share != goal && !IsFollowed)
            Darken(Math.Clamp(share + (goal * 2 - 1) * (float)Game.Time.Real.Delta / ChangeSeconds, 0, 1));
    }

    static void Show(SceneObject actor, bool isUnlit)
    {
        foreach (var sprite in actor.FindAllBelow<Sprite>())
            sprite.IsUnlit = isUnlit;
    }
}

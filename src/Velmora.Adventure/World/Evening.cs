using Velmora.Props;

namespace Velmora.World;

/// <summary>
/// Darkens a place in which only lamps shine, because it is late or the place lies deep in the rock. Characters,
/// enemies and traps can be seen all the same.
/// </summary>
[MapExtra(Word)]
class Evening : Component, IUpdated
{
    public const string Word = "evening";

    /// <summary>How long the light takes to change on the way between a bright and a dark place.</summary>
    const float ChangeSeconds = 0.8f;

    static readonly Color pitchDark = Color.Parse("#3c3c3c");

    Location place = null!;

    /// <summary>How dark the picture is: 0 is day, 1 is evening.</summary>
    float darkness;

    /// <summary>The strength of the place's lamps. At 0 they are out, and the place is darker still.</summary>
    public float Lamplight
    {
        get;
        set
        {
            field = value;
            Darken(darkness);
        }
    } = 1;

    static Camera Camera => CameraController.Instance._camera;

    protected virtual Color Ambient => place.WorldAround.Evening;

    /// <summary>Whether the hero has gone on to a place that is dark as well, and sees to the light itself.</summary>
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
        Camera.Ambient = Color.White;
        Camera.OnThings = null;
    }

    void Darken(Location entered)
    {
        if (entered == place)
            Darken(1);
    }

    void Darken(float goal)
    {
        darkness = goal;
        Camera.Ambient = Late(Ambient);
        Camera.OnThings = place.WorldAround.LightsOnlyGround ? Late(Color.White) : null;

        Color Late(Color evening) => Color.Lerp(Color.White, Color.Lerp(pitchDark, evening, Lamplight), darkness);
    }

    /// <summary>
    /// Darkens the picture step by step when the hero comes from a bright place, and brightens it when he leaves for
    /// one.
    /// </summary>
    public virtual void Update()
    {
        var goal = LocationManager.Instance.currentLocation == place ? 1 : 0;
        if (darkness != goal && !IsFollowed)
            Darken(Math.Clamp(darkness + (goal * 2 - 1) * (float)Game.Time.Real.Delta / ChangeSeconds, 0, 1));
    }

    static void Show(SceneObject actor, bool isUnlit)
    {
        foreach (var sprite in actor.FindAllBelow<Sprite>())
            sprite.IsUnlit = isUnlit;
    }
}

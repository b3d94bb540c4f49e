namespace Velmora.World;

/// <summary>It is late in this place: only lamps shine. Whoever is about can be seen all the same.</summary>
[MapExtra(Word)]
sealed class Evening : Component, IUpdated
{
    public const string Word = "evening";

    /// <summary>So long it takes to grow light on the way to the next place.</summary>
    const float DawnSeconds = 0.8f;

    static readonly Color dusk = Color.Parse("#9890bc");

    Stage place = null!;
    double dawn;

    static Camera Camera => CameraController.Instance._camera;

    protected override void OnCreated()
    {
        place = Get<Stage>()!;
        foreach (var enemy in place.enemies)
            Show(enemy.Object, isUnlit: true);
        Show(GameManager.Instance.player.Object, isUnlit: true);
        LocationManager.Instance.Entered += Darken;
        Camera.Ambient = dusk;
    }

    protected override void OnDestroyed()
    {
        LocationManager.Instance.Entered -= Darken;
        Show(GameManager.Instance.player.Object, isUnlit: false);
        Camera.Ambient = Color.White;
    }

    void Darken(Location entered)
    {
        if (entered == place)
            Camera.Ambient = dusk;
    }

    /// <summary>He leaves for a place where it is day.</summary>
    public void Update()
    {
        if (LocationManager.Instance.currentLocation == place)
            return;
        dawn = Math.Min(1, dawn + Game.Time.Real.Delta / DawnSeconds);
        Camera.Ambient = Color.Lerp(dusk, Color.White, (float)dawn);
    }

    static void Show(SceneObject actor, bool isUnlit)
    {
        foreach (var sprite in actor.FindAllBelow<Sprite>())
            sprite.IsUnlit = isUnlit;
    }
}

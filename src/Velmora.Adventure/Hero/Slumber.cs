namespace Velmora.Hero;

/// <summary>
/// Shows that somebody sleeps: a nightcap drops onto his head, he grows pale, a bubble grows at his nose with each slow
/// breath, and z's rise from him.
/// </summary>
sealed class Slumber(SceneObject sleeper, SceneObject body, Looks looks)
{
    /// <summary>Time from the spell until the sleeper's body shows it.</summary>
    const float NodSeconds = 0.15f;
    const float PaleSeconds = 0.1f;
    const float CapFall = 1.2f;
    const float CapSeconds = 0.4f;

    /// <summary>How far each of the player's presses lifts the nightcap.</summary>
    const float CapLift = 0.12f;
    const int MostLifts = 4;

    static readonly Color pale = new(0.9f, 0.87f, 1);
    static readonly Vector2 besideCap = new(0.4f, 0.4f);

    /// <summary>The place of the bubble, seen from the side and from the front.</summary>
    static readonly (Vector2 Side, Vector2 Front) nose = (new(-0.45f, 0.55f), new(0, 0.5f));

    readonly Particles dreams = sleeper.AddChild("Dreams").Add(new Particles("hero/Sleeping"));
    readonly Sprite nightcap = looks.AddSign("Nightcap");
    readonly Sprite bubble = looks.AddSign("Bubble");

    public void Begin(int row)
    {
        // Seen from behind, a sleeper would look awake.
        if (looks.Facing == Direction.Up)
            looks.Face(Direction.Down);
        dreams.Object.LocalPosition = looks.Crown + besideCap;
        dreams.UpdateSpriteDepth(row, Extensions.layersDistance - 1);
        dreams.Play();
        var swell = body.ScaleTo(1.2f, 0.1f).Ease(Ease.OutBack).Delay(NodSeconds);
        body.ScaleTo(1, 0.1f).Ease(Ease.InOutQuad).After(swell);
        foreach (var sprite in looks.Sprites)
            sprite.TintTo(pale, PaleSeconds).Delay(NodSeconds);
        looks.FallAsleep(speed: 0.7f);
        Show(nightcap, "Nightcap", Looks.Head + new Vector2(0, CapFall), looks.FaceOrder + 1);
        nightcap.Object.MoveLocalTo(Looks.Head, CapSeconds).Ease(Ease.OutBounce);
        Show(bubble, "Bubble", looks.Facing == Direction.Down ? nose.Front : nose.Side, looks.FaceOrder + 2);
    }

    static void Show(Sprite sign, string clip, Vector2 place, int order)
    {
        sign.Order = order;
        sign.Object.KillTweens();
        sign.Object.LocalPosition = place;
        sign.Object.IsActiveItself = true;
        sign.Get<Animator>()!.Play(clip);
    }

    /// <summary>Loosens the nightcap a little more with each of the player's presses.</summary>
    /// <param name="presses">The number of presses so far.</param>
    public void Stir(int presses)
    {
        var place = Looks.Head + new Vector2(0, Math.Min(presses, MostLifts) * CapLift);
        nightcap.Object.KillTweens();
        nightcap.Object.MoveLocalTo(place, CapSeconds).Ease(Ease.OutElastic);
    }

    public void WakeUp()
    {
        Clear();
        foreach (var sprite in looks.Sprites)
            sprite.TintTo(Color.White, PaleSeconds);
        looks.WakeUp();
    }

    /// <summary>Removes all signs of sleep at once.</summary>
    public void Clear()
    {
        dreams.Stop();
        dreams.Clear();
        bubble.Object.IsActiveItself = false;
        nightcap.Object.IsActiveItself = false;
    }
}

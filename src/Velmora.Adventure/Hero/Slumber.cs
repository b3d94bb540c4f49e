namespace Velmora.Hero;

/// <summary>What is seen of somebody who sleeps: a nightcap drops onto his head, he grows pale, breathes slowly, and dreams of z's.</summary>
sealed class Slumber(SceneObject sleeper, SceneObject body, Looks looks)
{
    const float PaleSeconds = 0.1f;

    static readonly Color pale = new(0.9f, 0.87f, 1);
    static readonly Vector2 besideCap = new(0.4f, 0.4f);

    readonly Particles dreams = sleeper.AddChild("Dreams").Add(new Particles("hero/Sleeping"));

    public void Begin(int row)
    {
        // From behind nobody would see that he sleeps.
        if (looks.Facing == Direction.Up)
            looks.Face(Direction.Down);
        dreams.Object.LocalPosition = looks.Crown + besideCap;
        dreams.UpdateSpriteDepth(row, Extensions.layersDistance - 1);
        dreams.Play();
        body.ScaleTo(1.2f, 0.1f).Ease(Ease.OutBack).Delay(0.15f);
        body.ScaleTo(1, 0.1f).Ease(Ease.InOutQuad).Delay(0.25f);
        foreach (var sprite in looks.Sprites)
            sprite.TintTo(pale, PaleSeconds).Delay(0.15f);
        looks.FallAsleep(speed: 0.7f);
    }

    /// <summary>Somebody calls him: with each call his cap sits looser.</summary>
    public void Stir(int calls) => looks.LiftCap(calls);

    public void WakeUp()
    {
        Clear();
        foreach (var sprite in looks.Sprites)
            sprite.TintTo(Color.White, PaleSeconds);
        looks.WakeUp();
    }

    /// <summary>He has been woken by something that shows him anew anyway.</summary>
    public void Clear()
    {
        dreams.Stop();
        dreams.Clear();
    }
}

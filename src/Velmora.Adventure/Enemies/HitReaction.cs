namespace Velmora.Enemies;

/// <summary>
/// Shows how an enemy takes blows: it shudders, shakes off those that do no harm, and falls to the last one.
/// </summary>
/// <param name="body">The parent of all the enemy's pictures except its shadow. At rest it is in the middle.</param>
/// <param name="falling">
/// The particles into which the enemy falls, in its own colours. An enemy without any fades away.
/// </param>
/// <param name="isLight">Whether critical blows shake the view no harder than others.</param>
sealed class HitReaction(SceneObject body, Sprite sprite, Sprite shadow, string falling, bool isLight)
{
    /// <summary>How far a blow pushes the enemy's body, in cells.</summary>
    const float Shove = 0.35f;
    const float ShakeDegrees = 7;
    const float ShakeSeconds = 0.05f;
    const float FadeSeconds = 0.5f;

    /// <summary>At the end of its fall the enemy sinks into the ground.</summary>
    const float SinkSeconds = 0.12f;

    /// <summary>
    /// How far a beaten enemy flies out of the way of the hero, who steps onto its cell and would hide its fall, in
    /// tiles.
    /// </summary>
    const float Throw = 1.3f;

    /// <summary>The height of words over an enemy or a hero who stands, in cells.</summary>
    const float HeadHeight = 1.5f;

    const float ThrowSeconds = 0.14f;

    /// <summary>
    /// The distance in drawing order from an enemy's shadow down to its remains. They lie behind all that stands in the
    /// row, so that a hedge covers what would else lie on top of it.
    /// </summary>
    const int RemainsBehindShadow = 4;

    /// <summary>
    /// How far behind a beaten enemy the dust of its fall is drawn. It rises into the row above, so that it lies behind
    /// that one, too: between two pieces of a hedge it would end in a straight line.
    /// </summary>
    public const int DustBehindEnemy = RemainsBehindShadow + Extensions.layersDistance;

    /// <summary>The dust of the enemy's fall.</summary>
    Particles? puff;

    /// <summary>The direction of the last blow.</summary>
    Vector2 way;

    SceneObject Owner => shadow.Object.Parent!;

    /// <summary>
    /// Returns the height above an enemy, in cells, at which a word covers neither the enemy nor the hero, who steps
    /// onto its cell. If he has struck upwards, he may walk on to the next one before the word has been read.
    /// </summary>
    public static float HeightAbove(Vector2 way) => HeadHeight + Math.Max(0, way.Y);

    /// <summary>Ends all movements of the body, and puts it back into the middle.</summary>
    void Rest()
    {
        body.KillTweens();
        body.LocalPosition = Vector2.Zero;
        body.LocalScale = Vector2.One;
        body.LocalRotation = 0;
    }

    /// <summary>Shows a hit by a white flash, a squeeze and a push. The view shakes, too.</summary>
    public void Shudder(Vector2 way, bool isHard)
    {
        this.way = way;
        Rest();
        sprite.FlashTo(1, 0.125f).Repeat(Loop.Yoyo, 2);
        body.ScaleTo(new Vector2(0.8f, 1.1f), 0.1f).Ease(Ease.OutBack).Repeat(Loop.Yoyo, 2);
        body.MoveLocalTo(way * Shove, 0.15f).Repeat(Loop.Yoyo, 2);
        if (isHard && !isLight)
            CameraController.Shake(0.16f, 4.5f);
        else
            CameraController.Shake(0.08f, 2.5f);
    }

    public void ShakeOff()
    {
        var shake = body.TurnTo(ShakeDegrees, ShakeSeconds).Repeat(Loop.Yoyo, 3);
        body.TurnTo(0, ShakeSeconds).After(shake);
    }

    public void Fall()
    {
        if (falling.Length > 0)
            GoToPieces();
        else
        {
            // The particles are drawn behind a hero who steps onto the enemy's cell, so that his face stays visible.
            puff = Particles.Burst("enemy/Puff", Owner, new Vector2(0, 0.4f), sprite.Order + 1);
            sprite.FadeTo(0, FadeSeconds);
        }
        shadow.FadeTo(0, FadeSeconds);
    }

    /// <summary>
    /// Throws the beaten enemy away from the blow and shows it on the ground for a moment, without a flash, so that the
    /// player sees who has fallen. Thrown up, it would lie on the hero's head like a hat, so a blow from below leaves
    /// it on its cell, under his feet.
    /// </summary>
    void GoToPieces()
    {
        Rest();
        var landing = way.Y > 0 ? Vector2.Zero : way * Throw;
        body.MoveLocalTo(landing, ThrowSeconds).Ease(Ease.OutQuad);
        body.ScaleTo(new Vector2(1.2f, 0), SinkSeconds).Ease(Ease.InQuad).Delay(FadeSeconds - SinkSeconds);
        sprite.KillTweens();
        sprite.Flash = 0;
        sprite.Alpha = 1;
        sprite.FadeTo(0, 0).Delay(FadeSeconds);
        puff = Particles.Burst("enemy/Thud", Owner, landing + new Vector2(0, 0.1f), shadow.Order - DustBehindEnemy);
        Particles.Burst(falling, Owner, landing + new Vector2(0, 0.2f), sprite.Order + 1);
        sprite.Order = shadow.Order - RemainsBehindShadow;
    }

    /// <summary>Shows the two halves of an enemy that a sword has beaten. They replace the usual cloud.</summary>
    public void FallInTwo(Enemy enemy, Vector2 way)
    {
        if (sprite.Picture is null)
            return;
        FallenHalves.Of(enemy, sprite, way);
        sprite.Enabled = false;
        puff?.Clear();
    }
}

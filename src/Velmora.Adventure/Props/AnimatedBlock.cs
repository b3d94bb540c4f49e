namespace Velmora.Props;

/// <summary>
/// Stands firm, but sways round its foot when it is struck. One more is one more row: with a <c>voice</c>, with what
/// <c>falls</c> from it, and with the clip in which it <c>moves</c>. <c>shines</c> says how far, in dark places.
/// </summary>
[Template("AB-CaveTree", "art=bare_tree falls=dead_tree/Chips")]
[Template("AB-MusicTree", "art=music_tree voice=misc_music_tree_hit falls=music_tree/Leaves moves=Hit")]
[Template("AB-ToyTree", "art=toy_tree voice=misc_toy_tree_hit moves=Hit")]
[Template("AB-PinwheelTree", "art=pinwheel_tree voice=misc_toy_tree_hit moves=Hit")]
[Template("AB-CrayonLamp", "art=crayon_lamp voice=player_hitWall shines=2")]
[Template("AB-IronPole", "art=iron_pole voice=player_hitWall shines=2")]
[OnGrid(TileCodes.ANIMATED_BLOCK, Layer.Above, Stops.Feet | Stops.Shots)]
public class AnimatedBlock : TouchedProp
{
    const float SwingSeconds = 0.06f;

    readonly Action endShaking;
    string voice = "";
    string answer = "";

    /// <summary>It still answers the last blow.</summary>
    public bool shaking;

    /// <summary>The part that sways.</summary>
    protected SceneObject bodyTransform = null!;
    protected Sprite sprite = null!;
    protected Animator? animator;

    /// <summary>Leaves and the like; empty for none.</summary>
    protected string falling = "";
    protected float crown = 1;

    public AnimatedBlock() => endShaking = () => shaking = false;

    protected override void Build(Parameters parameters)
    {
        voice = parameters.Text("voice");
        answer = parameters.Text("moves");
        falling = parameters.Text("falls");
        Object.AddChild("Shadow").Add(new Sprite("shadow/12"));
        bodyTransform = Object.AddChild("Picture");
        sprite = bodyTransform.Add(new Sprite());
        if (parameters.Has("shines"))
        {
            Object.AddChild("Light").Add(new PointLight { Range = parameters.Seconds("shines") });
            sprite.IsUnlit = true;
        }
        if (!parameters.Has("art"))
            return;
        var art = parameters.Text("art");
        if (Game.Pictures.Subject(art).Clips.Count > 0)
            animator = bodyTransform.Add(new Animator(art));
        else
            sprite.Picture = Game.Pictures[art];
    }

    protected override bool MakesRoom(Player hero, Direction towards)
    {
        if (shaking)
        {
            hero.AnimatePlayerTarget();
            return false;
        }
        hero.HitObject();
        hero.Bump(towards);
        Hit(towards.ToVector2(), isPlayer: true);
        hero.AnimatePlayerTarget();
        return false;
    }

    public virtual void Hit(Vector2 dir, bool isPlayer)
    {
        if (shaking)
            return;
        shaking = true;
        Sway(dir, away: 5, back: 3).OnDone(endShaking);
        if (voice != "")
            Game.Mixer.Play(voice, at: Object.Position);
        Splinter();
        if (answer != "")
            animator!.Trigger(answer);
        if (isPlayer)
            ShakeView();
    }

    /// <summary>A shot or a gliding stone strikes it.</summary>
    public virtual void ProjectileHit(Vector2 dir)
    {
        if (!shaking)
            Sway(dir, away: 4, back: 2);
    }

    /// <summary>
    /// Away from the blow, a little back, and to rest. One from above or below sends it to either side: that is the game's
    /// chance, for coins don't fall where it hides them.
    /// </summary>
    protected Tween Sway(Vector2 dir, float away, float back)
    {
        var side =
            dir.X != 0 ? dir.X
            : Game.Random.Percent(50) ? 1
            : -1;
        Swing(-away * side, 1);
        Swing(back * side, 2);
        return Swing(0, 3);
    }

    protected void Splinter()
    {
        if (falling != "")
            Particles.Burst(falling, Object, new Vector2(0, crown), sprite.Order + 1);
    }

    protected static void ShakeView() => CameraController.Shake(duration: 0.15f, amount: 0.75f, delay: 0.06f);

    Tween Swing(float degrees, int number) =>
        bodyTransform.TurnTo(degrees, SwingSeconds).Ease(Ease.OutBack).Delay(number * SwingSeconds);
}

namespace Velmora.Props;

/// <summary>
/// A thing that stands firm but sways round its foot when it is struck, such as a tree. A new kind needs only a new
/// template: <c>voice</c> is its sound, <c>falls</c> names the particles that drop from it, <c>moves</c> the clip that
/// it plays, and <c>shines</c> says how far it gives light in dark places. A wide crown stays a few pixels
/// <c>clear</c> of a wall beside it, which would cut it off.
/// </summary>
[Template("AB-CaveTree", "art=bare_tree falls=dead_tree/Chips")]
[Template("AB-MusicTree", "art=music_tree voice=misc_music_tree_hit falls=music_tree/Leaves moves=Hit")]
[Template("AB-ToyTree", "art=toy_tree voice=misc_toy_tree_hit moves=Hit clear=6")]
[Template("AB-PinwheelTree", "art=pinwheel_tree voice=misc_toy_tree_hit moves=Hit")]
[Template("AB-CrayonLamp", "art=crayon_lamp voice=player_hitWall shines=2")]
[Template("AB-IronPole", "art=iron_pole voice=player_hitWall shines=2")]
[OnGrid(TileCodes.ANIMATED_BLOCK, Layer.Above, Stops.Feet | Stops.Shots)]
public class AnimatedBlock : TouchedProp
{
    const float SwingSeconds = 0.06f;

    readonly Action endShaking;

    /// <summary>The sound that answers a blow; empty for none.</summary>
    string voice = "";

    /// <summary>The clip that answers a blow; empty for none.</summary>
    string hitClip = "";

    /// <summary>How far the thing stays away from a wall beside it, in cells.</summary>
    float clearance;

    /// <summary>Whether the thing still sways from the last blow.</summary>
    public bool shaking;

    /// <summary>The part of the thing that sways.</summary>
    protected SceneObject bodyTransform = null!;
    protected Sprite sprite = null!;
    protected Animator? animator;

    /// <summary>The particles that fall from the thing, such as leaves; empty for none.</summary>
    protected string fallingParticles = "";

    /// <summary>The height from which those particles fall, in cells.</summary>
    protected float crownHeight = 1;

    public AnimatedBlock() => endShaking = () => shaking = false;

    internal override bool IsMereObstacle(Direction towards) => true;

    protected override void Build(Parameters parameters)
    {
        voice = parameters.Text("voice");
        hitClip = parameters.Text("moves");
        fallingParticles = parameters.Text("falls");
        clearance = parameters.Float("clear") / Frame.ArtPixels;
        Object.AddChild("Shadow").Add(new Sprite("shadow/12"));
        bodyTransform = Object.AddChild("Picture");
        sprite = bodyTransform.Add(new Sprite());
        if (parameters.Has("shines"))
        {
            Object.AddChild("Light").Add(new PointLight { Range = parameters.Float("shines") });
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

    protected override void Start()
    {
        var aside = 0f;
        foreach (var side in (ReadOnlySpan<Direction>)[Direction.Left, Direction.Right])
            if (Grid.GetAboveFloorId(currentPosIndex + side) is TileCodes.WALL)
                aside -= side.ToVector2().X * clearance;
        foreach (var part in Object.Children)
            part.LocalPosition += new Vector2(aside, 0);
    }

    protected override bool TryMakeRoom(Player hero, Direction towards)
    {
        if (!shaking)
        {
            hero.HitObject();
            hero.Bump(towards);
            Hit(towards.ToVector2(), isPlayer: true);
        }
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
        if (hitClip != "")
            animator!.Trigger(hitClip);
        if (isPlayer)
            ShakeView();
    }

    /// <summary>Called when a shot or a gliding stone strikes the thing.</summary>
    public virtual void ProjectileHit(Vector2 dir)
    {
        if (!shaking)
            Sway(dir, away: 4, back: 2);
    }

    /// <summary>
    /// Sways away from the blow, a little back, and to rest. After a blow from above or below, the game's own chance
    /// picks the side, because it affects where coins fall: they avoid cells that the thing hides.
    /// </summary>
    /// <param name="away">How far the thing sways away from the blow, in degrees.</param>
    /// <param name="back">How far it then sways to the other side, in degrees.</param>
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

    /// <summary>Lets something fall from the thing, such as leaves.</summary>
    protected void Splinter()
    {
        if (fallingParticles != "")
            Particles.Burst(fallingParticles, Object, new Vector2(0, crownHeight), sprite.Order + 1);
    }

    protected static void ShakeView() => CameraController.Shake(duration: 0.15f, amount: 0.75f, delay: 0.06f);

    Tween Swing(float degrees, int number) =>
        bodyTransform.TurnTo(degrees, SwingSeconds).Ease(Ease.OutBack).Delay(number * SwingSeconds);
}

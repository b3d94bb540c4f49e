namespace Velmora.Enemies;

/// <summary>
/// Something that flies off a slime's head. An acorn's cup bounces once, rolls on and fades; a saucepan flies out of
/// sight and twinkles there.
/// </summary>
[Template("LostHelmet")]
sealed class LostHelmet : Component
{
    const float FlightSeconds = 0.9f;
    const float FadeSeconds = 0.3f;

    /// <summary>Height from which the helmet flies off: its owner's head.</summary>
    const float HeadHeight = 0.8f;

    /// <summary>How high a saucepan flies: so far up that nobody waits for it to come down again.</summary>
    const float SaucepanHeight = 5.5f;

    /// <summary>How far the saucepan flies to the side meanwhile, in cells.</summary>
    const float SkyDrift = 3;
    const float SkyScale = 0.3f;

    /// <summary>Height of the cup's middle when the cup lies on the ground.</summary>
    const float LyingHeight = 0.3f;

    /// <summary>How far the cup flies if nothing is in its way, in cells.</summary>
    const int FlightCells = 2;

    /// <summary>The cup's height over time: from the head up, down, and a bounce; then it only rolls.</summary>
    static readonly Curve bounce = new((0, 0), (0.2f, -1.2f), (0.5f, 1), (0.64f, 0.2f), (0.78f, 1), (1, 1));

    readonly Action goHome;
    readonly Action twinkle;
    Sprite shadow = null!;
    Sprite cup = null!;

    public LostHelmet()
    {
        goHome = () => Game.Pools.Return(Object);
        twinkle = Twinkle;
    }

    /// <summary>Lets a helmet fall to the ground, where it bounces once and rolls on.</summary>
    /// <param name="way">The direction of the blow, or zero if the blow came from no side.</param>
    public static void FallOff(Enemy owner, Vector2 way, string picture, string sound) =>
        Take(owner, picture, sound).Fall(owner, way);

    /// <summary>Lets a helmet fly up, smaller and smaller, until only a twinkle is left.</summary>
    /// <param name="way">The direction of the blow, or zero if the blow came from no side.</param>
    public static void FlyIntoSky(Enemy owner, Vector2 way, string picture, string sound) =>
        Take(owner, picture, sound).Soar(owner, way);

    static LostHelmet Take(Enemy owner, string picture, string sound)
    {
        var helmet = owner.Game.Pools.Take("LostHelmet", owner.Object.Parent!);
        helmet.LocalPosition = owner.Object.LocalPosition;
        var lost = helmet.Get<LostHelmet>()!;
        lost.cup.Picture = owner.Game.Pictures[picture];
        owner.Game.Mixer.Play(sound, at: helmet.Position);
        return lost;
    }

    protected override void Build(Parameters parameters)
    {
        shadow = Object.AddChild("Shadow").Add(new Sprite("shadow/16"));
        cup = Object.AddChild("Cup").Add(new Sprite());
    }

    void Soar(Enemy owner, Vector2 way)
    {
        var drift = way.X < 0 ? -1 : 1;
        cup.IsFlipped = drift < 0;
        cup.Alpha = 1;
        shadow.Alpha = 0;
        cup.UpdateSpriteDepth(owner.currentPosIndex.y + (int)SaucepanHeight, 5);
        cup.Object.LocalPosition = new Vector2(0, HeadHeight);
        cup.Object.LocalRotation = 0;
        cup.Object.LocalScale = Vector2.One;
        cup.Object.MoveLocalTo(new Vector2(drift * SkyDrift, HeadHeight + SaucepanHeight), FlightSeconds)
            .Ease(Ease.OutQuad);
        cup.Object.TurnBy(drift * -1080, FlightSeconds);
        cup.Object.ScaleTo(SkyScale, FlightSeconds).Ease(Ease.InQuad).OnDone(twinkle);
    }

    void Twinkle()
    {
        cup.Alpha = 0;
        Particles.Burst("saucepan/Twinkle", Object.Parent!, Object.LocalPosition + cup.Object.LocalPosition, cup.Order);
        goHome();
    }

    void Fall(Enemy owner, Vector2 way)
    {
        var cell = owner.currentPosIndex;
        var reach = 0;
        while (way != Vector2.Zero && reach < FlightCells && owner.Grid.AboveFloorIsEmpty(cell + way.ToDirection()))
        {
            cell += way.ToDirection();
            reach++;
        }

        cup.IsFlipped = way.X < 0;
        cup.Alpha = 1;
        shadow.Alpha = 1;
        // The cup is drawn in front of its owner, whichever way it flies.
        cup.UpdateSpriteDepth(Math.Max(cell.y, owner.currentPosIndex.y), 5);
        shadow.UpdateSpriteDepth(cell.y, 1);

        var flight = Object.MoveLocalTo(Object.LocalPosition + way * (reach + 0.2f), FlightSeconds);
        cup.Object.LocalPosition = new Vector2(0, HeadHeight);
        cup.Object.LocalRotation = 0;
        cup.Object.LocalScale = Vector2.One;
        cup.Object.MoveLocalYTo(LyingHeight, FlightSeconds).Ease(bounce);
        cup.Object.TurnBy(way.X > 0 ? -720 : 720, FlightSeconds);
        cup.FadeTo(0, FadeSeconds).After(flight).OnDone(goHome);
        shadow.FadeTo(0, FadeSeconds).After(flight);
    }
}

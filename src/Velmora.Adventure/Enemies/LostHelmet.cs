namespace Velmora.Enemies;

/// <summary>Flies off a slime's head, bounces once, rolls on and fades.</summary>
[Template("LostHelmet")]
sealed class LostHelmet : Component
{
    const float FlightSeconds = 0.9f;
    const float FadeSeconds = 0.3f;
    const float Head = 0.8f;

    /// <summary>Lying, its middle is so high.</summary>
    const float Rest = 0.3f;

    /// <summary>In cells, where nothing is in its way.</summary>
    const int Reach = 2;

    /// <summary>From the head up, down, and a bounce; then it only rolls.</summary>
    static readonly Curve fall = new((0, 0), (0.2f, -1.2f), (0.5f, 1), (0.64f, 0.2f), (0.78f, 1), (1, 1));

    readonly Action goHome;
    Sprite shadow = null!;
    Sprite cup = null!;

    public LostHelmet() => goHome = () => Game.Pools.Return(Object);

    /// <param name="way">That of the blow; zero when it came from nowhere.</param>
    public static void FlyOff(Enemy owner, Vector2 way, string picture, string sound)
    {
        var helmet = owner.Game.Pools.Take("LostHelmet", owner.Object.Parent!);
        helmet.LocalPosition = owner.Object.LocalPosition;
        var lost = helmet.Get<LostHelmet>()!;
        lost.cup.Picture = owner.Game.Pictures[picture];
        lost.Fly(owner, way);
        owner.Game.Mixer.Play(sound, at: helmet.Position);
    }

    protected override void Build(Parameters parameters)
    {
        shadow = Object.AddChild("Shadow").Add(new Sprite("shadow/16"));
        cup = Object.AddChild("Cup").Add(new Sprite());
    }

    void Fly(Enemy owner, Vector2 way)
    {
        var cell = owner.currentPosIndex;
        var reach = 0;
        while (way != Vector2.Zero && reach < Reach && owner.Grid.AboveFloorIsEmpty(cell + way.ToDirection()))
            (cell, reach) = (cell + way.ToDirection(), reach + 1);

        cup.IsFlipped = way.X < 0;
        (cup.Alpha, shadow.Alpha) = (1, 1);
        // Before its owner, whichever way it flies.
        cup.UpdateSpriteDepth(Math.Max(cell.y, owner.currentPosIndex.y), 5);
        shadow.UpdateSpriteDepth(cell.y, 1);

        Object.MoveLocalTo(Object.LocalPosition + way * (reach + 0.2f), FlightSeconds);
        cup.Object.LocalPosition = new Vector2(0, Head);
        cup.Object.LocalRotation = 0;
        cup.Object.MoveLocalYTo(Rest, FlightSeconds).Ease(fall);
        cup.Object.TurnBy(way.X > 0 ? -720 : 720, FlightSeconds);
        cup.FadeTo(0, FadeSeconds).Delay(FlightSeconds).OnDone(goHome);
        shadow.FadeTo(0, FadeSeconds).Delay(FlightSeconds);
    }
}

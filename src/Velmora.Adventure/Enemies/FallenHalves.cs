using Velmora.World.Landscapes;

namespace Velmora.Enemies;

/// <summary>
/// An enemy that a sword has cut through. For a moment it stands there as if nothing had happened; then its halves
/// slide apart along the cut and fly out of the way of the hero, who steps onto its cell.
/// </summary>
[Template("FallenHalves")]
sealed class FallenHalves : Component
{
    const float SlideSeconds = 0.16f;
    const float FallSeconds = 0.26f;
    const float FadeSeconds = 0.14f;

    /// <summary>Slope of the cut. It leads downwards, away from the hero, and leaves most faces whole.</summary>
    const float CutSlope = 0.62f;

    /// <summary>Height of the cut's middle, as a share of the enemy's picture.</summary>
    const float CutHeight = 0.36f;

    /// <summary>The point around which the upper half turns, as a share of the picture from its upper edge.</summary>
    const float UpperMiddle = 0.4f;

    /// <summary>The point around which the lower half turns, as a share of the picture from its upper edge.</summary>
    const float LowerMiddle = 0.8f;

    /// <summary>How far the halves fly, in tiles.</summary>
    const float FlightTiles = 1.05f;

    readonly Action goHome;
    readonly Action slideApart;
    readonly Action vanish;
    Sprite upper = null!;
    Sprite lower = null!;
    Vector2 way;
    int side;

    /// <summary>Drawing order of the dust, which never covers a face.</summary>
    int dustOrder;

    public FallenHalves()
    {
        goHome = () => Game.Pools.Return(Object);
        slideApart = SlideApart;
        vanish = Vanish;
    }

    /// <param name="whole">The enemy's sprite at the moment of the blow.</param>
    /// <param name="way">The direction of the blow.</param>
    public static void Of(Enemy enemy, Sprite whole, Vector2 way)
    {
        var thing = enemy.Game.Pools.Take("FallenHalves", enemy.Object.Parent!);
        thing.LocalPosition = enemy.Object.LocalPosition;
        thing.Get<FallenHalves>()!.Cut(whole, way, enemy.currentPosIndex.y);
    }

    protected override void Build(Parameters parameters)
    {
        lower = Object.AddChild("Lower").Add(new Sprite());
        upper = Object.AddChild("Upper").Add(new Sprite());
    }

    void Cut(Sprite whole, Vector2 way, int row)
    {
        this.way = way;
        side = way.X < 0 ? -1 : 1;
        var picture = whole.Picture!;
        // Height of the picture's upper edge above the enemy's feet, in pixels.
        var top = picture.Pivot.Y - picture.Trim.Y;
        var through = new Vector2(0, top - picture.Source.Height * (1 - CutHeight));
        var up = new Vector2(whole.IsFlipped ? -side * CutSlope : side * CutSlope, 1);
        dustOrder = Extensions.GetSortingOrder(row) - HitReaction.DustBehindEnemy;
        // The halves are drawn behind the hero, who steps onto their cell, unless he comes from above.
        var depth = way.Y < 0 ? Landscape.BeforeAll : 3;
        Show(upper, new Side(through, up), top - picture.Source.Height * UpperMiddle, depth);
        Show(lower, new Side(through, -up), top - picture.Source.Height * LowerMiddle, depth);
        Call(slideApart, Gestures.StillSeconds);

        // Places a half so that it turns around its own middle.
        void Show(Sprite half, Side part, float middle, int extra)
        {
            half.Picture = picture;
            half.IsFlipped = whole.IsFlipped;
            half.Palette = whole.Palette;
            half.Side = part;
            half.Tint = whole.Tint.WithAlpha(1);
            half.Pose = whole.Pose with { Shift = whole.Pose.Shift - new Vector2(0, middle) };
            half.Object.LocalPosition = new Vector2(0, middle / Frame.ArtPixels);
            half.UpdateSpriteDepth(row, extra);
        }
    }

    void SlideApart()
    {
        // If the hero moves up or down, the halves have to pass him on both sides.
        var aside = way.Y == 0 ? 0 : 0.3f;
        Fly(upper, along: 0.4f + aside / 2, high: 0.5f, turn: -40);
        Fly(lower, along: -0.1f - aside, high: 0.05f, turn: -15);
        Call(vanish, SlideSeconds + FallSeconds - FadeSeconds);
    }

    void Fly(Sprite half, float along, float high, float turn)
    {
        var thing = half.Object;
        var there = thing.LocalPosition + way * FlightTiles + new Vector2(side, -CutSlope) * along;
        var top = Vector2.Lerp(thing.LocalPosition, there, 0.6f) + new Vector2(0, high);
        var slide = thing.MoveLocalTo(top, SlideSeconds);
        thing.MoveLocalTo(there, FallSeconds).Ease(Ease.InQuad).After(slide);
        thing.TurnBy(side * turn, SlideSeconds + FallSeconds).Ease(Ease.Linear);
        half.FadeTo(0, FadeSeconds).Delay(SlideSeconds + FallSeconds - FadeSeconds);
    }

    void Vanish()
    {
        foreach (var half in (ReadOnlySpan<Sprite>)[upper, lower])
            Particles.Burst("enemy/Thud", Object, half.Object.LocalPosition, dustOrder);
        Call(goHome, 1);
    }
}

using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Props;

/// <summary>
/// A cloud beside a character who dreams: in it the Root King sits down on the hero, again and again.
/// </summary>
sealed class Daydream : Component
{
    const float AppearSeconds = 0.25f;
    const float PuffSeconds = 0.12f;
    const float WaitSeconds = 0.5f;
    const float FallSeconds = 0.22f;
    const float SitSeconds = 1.9f;

    /// <summary>The height from which the king falls.</summary>
    const float FallHeight = 1.1f;

    /// <summary>The height at which the king sits on the flattened hero.</summary>
    const float SeatHeight = 0.42f;

    /// <summary>The place, seen from the dreamer's feet, of the first of two puffs that lead to his dream.</summary>
    static readonly Vector2 smallPuff = new(0.55f, 1.2f);

    /// <summary>The place of the second puff.</summary>
    static readonly Vector2 puff = new(0.72f, 1);

    /// <summary>The place of the cloud, measured from the dreamer's feet.</summary>
    static readonly Vector2 cloudPlace = new(1.95f, -0.15f);

    /// <summary>The hero's shape below the king.</summary>
    static readonly Vector2 flatShape = new(1.4f, 0.55f);

    SceneObject cloud = null!;
    SceneObject hero = null!;
    SceneObject king = null!;
    Animator animator = null!;

    protected override void OnCreated()
    {
        var first = Add("Small Puff", "daydream/puff-small", smallPuff).Object.ScaleTo(1, PuffSeconds);
        var second = Add("Puff", "daydream/puff", puff).Object.ScaleTo(1, PuffSeconds).After(first);
        var sky = Add("Cloud", "daydream/cloud", cloudPlace);
        cloud = sky.Object;
        cloud.Position = WorldText.InView(cloud.Position, sky.Picture!.Size / Frame.ArtPixels);
        cloud.ScaleTo(1, AppearSeconds).Ease(Ease.OutBack).After(second);

        var avatar = PlayerAvatarManager.Instance.currentAvatar;
        hero = cloud.AddChild("Hero");
        var face = hero.AddChild("Face").Add(Part(avatar.spriteIconAvatar, 1));
        face.Object.LocalPosition = new Vector2(0, face.Picture!.Pivot.Y / Frame.ArtPixels);
        ColorSwapTool.Instance.ChangeToTargetColors(face, avatar.listColorSwap);
        king = cloud.AddChild("King");
        king.Add(Part("daydream/falls", 2));
        animator = king.Add(new Animator("daydream"));
        king.IsActiveItself = false;
        StartRoutine(Dream());

        Sprite Add(string name, string picture, Vector2 place)
        {
            var part = Object.AddChild(name);
            part.LocalPosition = place;
            part.LocalScale = Vector2.Zero;
            return part.Add(Part(picture, 0));
        }

        static Sprite Part(string picture, int order) =>
            new(picture) { Order = DrawingOrder.Dreams + order, IsUnlit = true };
    }

    IEnumerator<Wait> Dream()
    {
        yield return Wait.Seconds(2 * PuffSeconds + AppearSeconds);
        while (true)
        {
            yield return Wait.Seconds(WaitSeconds);
            king.IsActiveItself = true;
            king.LocalPosition = new Vector2(0, FallHeight);
            animator.Play("Fall");
            king.MoveLocalYTo(SeatHeight, FallSeconds).Ease(Ease.InQuad);
            yield return Wait.Seconds(FallSeconds);

            animator.Play("Sit");
            hero.LocalScale = flatShape;
            king.LocalScale = new Vector2(1.12f, 0.86f);
            king.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
            yield return Wait.Seconds(SitSeconds);

            king.IsActiveItself = false;
            hero.ScaleTo(1, FallSeconds).Ease(Ease.OutBack);
        }
    }
}

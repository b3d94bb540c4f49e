namespace Velmora.Props;

/// <summary>A chest with one gem, which rises out of it and belongs to the player at once.</summary>
[Template("TC-TreasureChestBasic", "art=chest shadow=20")]
public sealed class TreasureChestBasic : TreasureChest
{
    /// <summary>The height at which the chest opens.</summary>
    const float Opening = 0.5f;
    const float RiseTo = Opening + 0.43f;
    const float GrowSeconds = 0.6f;
    const float RiseSeconds = 0.8f;

    /// <summary>Seconds from the chest's opening until its content begins to fade.</summary>
    const float ShownSeconds = 1.7f;
    const float FadeSeconds = 0.3f;

    SceneObject contentParent = null!;
    Sprite spriteContent = null!;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        contentParent = Object.AddChild("Content");
        contentParent.LocalPosition = new Vector2(0, Opening);
        contentParent.LocalScale = Vector2.Zero;
        spriteContent = contentParent.Add(new Sprite("gem/gem"));
    }

    protected override void OnOpen()
    {
        contentParent.ScaleTo(1, GrowSeconds);
        contentParent.MoveLocalYTo(RiseTo, RiseSeconds).Ease(Ease.InOutBack);
        spriteContent.FadeTo(0, FadeSeconds).Delay(ShownSeconds);
        SaveManager.Instance.Gems++;
    }
}

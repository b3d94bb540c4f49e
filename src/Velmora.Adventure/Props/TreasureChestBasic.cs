namespace Velmora.Props;

/// <summary>A chest with one gem, which rises out of it and belongs to the player at once.</summary>
[Template("TC-TreasureChestBasic", "art=chest shadow=20")]
public sealed class TreasureChestBasic : TreasureChest
{
    /// <summary>The height at which the chest opens.</summary>
    const float Opening = 0.5f;
    const float RiseTo = Opening + 0.43f;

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
        contentParent.ScaleTo(1, 0.6f);
        contentParent.MoveLocalYTo(RiseTo, 0.8f).Ease(Ease.InOutBack);
        spriteContent.FadeTo(0, 0.3f).Delay(1.7f);
        SaveManager.Instance.Gems++;
    }
}

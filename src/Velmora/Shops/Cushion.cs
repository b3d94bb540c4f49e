namespace Velmora.Shops;

/// <summary>The cushion on which the accessory lies. Small things are enlarged as much as the stage allows.</summary>
sealed class Cushion : Widget
{
    /// <summary>From this height on there is room for three times the accessory's size.</summary>
    const float TallStage = 180;

    readonly Image accessory;

    public Cushion(Image accessory)
    {
        this.accessory = accessory;
        Add(new Image("theatre/cushion").At(Anchor.Bottom, 0, 20));
        Add(accessory);
    }

    protected override void OnResized() => accessory.LocalScale = new Vector2(Height < TallStage ? 2 : 3);
}

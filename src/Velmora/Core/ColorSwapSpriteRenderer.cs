namespace Velmora.Core;

/// <summary>Gives some sprites their colours as soon as they appear.</summary>
public sealed class ColorSwapSpriteRenderer : Component
{
    public Sprite[] spritesRenderer = [];
    public List<ColorSwapColors> listColorSwap = [];

    protected override void Start()
    {
        foreach (var sprite in spritesRenderer)
            ColorSwapTool.Instance.ChangeToTargetColors(sprite, listColorSwap);
    }
}

namespace Velmora.Core;

/// <summary>Several pictures of one thing that keep their order among each other.</summary>
public sealed class SpriteDepth : Component
{
    public Drawable[] sprites = [];

    public void SetDepth(int row, int extra = 0)
    {
        for (var i = 0; i < sprites.Length; i++)
            sprites[i].UpdateSpriteDepth(row, extra + i);
    }
}

namespace Velmora.Core;

/// <summary>How light and a blow's flash act on a picture.</summary>
public readonly record struct SpriteMaterial(bool IsUnlit, float Flash)
{
    public void PutOn(Sprite sprite) => (sprite.IsUnlit, sprite.Flash) = (IsUnlit, Flash);
}

/// <summary>What pictures are made of: the first two are dark in dark rooms, the others never.</summary>
public sealed class MaterialsLibrary : Manager<MaterialsLibrary>
{
    public readonly SpriteMaterial materialSpriteDiffuse = new(IsUnlit: false, Flash: 0);
    public readonly SpriteMaterial materialSpriteDiffuseFlash = new(IsUnlit: false, Flash: 1);
    public readonly SpriteMaterial materialSpriteDefault = new(IsUnlit: true, Flash: 0);
    public readonly SpriteMaterial materialSpriteDefaultFlash = new(IsUnlit: true, Flash: 1);
}

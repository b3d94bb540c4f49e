namespace Velmora.Core;

/// <summary>How a picture reacts to light, and how strongly it flashes after a blow.</summary>
public readonly record struct SpriteMaterial(bool IsUnlit, float Flash)
{
    public void PutOn(Sprite sprite)
    {
        sprite.IsUnlit = IsUnlit;
        sprite.Flash = Flash;
    }
}

/// <summary>The materials of sprites. Diffuse ones get dark in dark rooms, default ones never do.</summary>
public sealed class MaterialsLibrary : Manager<MaterialsLibrary>
{
    public readonly SpriteMaterial materialSpriteDiffuse = new(IsUnlit: false, Flash: 0);
    public readonly SpriteMaterial materialSpriteDiffuseFlash = new(IsUnlit: false, Flash: 1);
    public readonly SpriteMaterial materialSpriteDefault = new(IsUnlit: true, Flash: 0);
    public readonly SpriteMaterial materialSpriteDefaultFlash = new(IsUnlit: true, Flash: 1);
}

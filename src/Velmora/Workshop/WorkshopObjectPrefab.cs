using Velmora.Arranging;
using Velmora.Props;
using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>A piece that the player is moving.</summary>
/// <param name="workshopObject">The piece's row in the catalogue.</param>
/// <param name="thing">The thing on the map. Its cell is where the piece comes from.</param>
sealed class WorkshopObjectPrefab(WorkshopObject workshopObject, MapThing thing, SceneObject shown, bool isNew)
    : ICarried
{
    static readonly Color refused = new(1, 0.45f, 0.45f, 0.8f);

    public WorkshopObject workshopObject { get; } = workshopObject;
    public MapThing Thing => thing;

    /// <summary>Whether the piece comes from the palette, so that it has no cell to return to.</summary>
    public bool IsNew => isNew;

    /// <summary>Whether the player was editing the piece when he began to move it.</summary>
    public bool IsEdited { get; set; }

    /// <summary>The object that is seen: first the one on the cell, then the one under the player's pointer.</summary>
    public SceneObject Object { get; set; } = shown;

    public void ChangeColor(bool canPutObject)
    {
        foreach (var sprite in Object.FindAllBelow<Sprite>())
            sprite.Tint = canPutObject ? Color.White : refused;
        if (!canPutObject)
            SetDepth(ICarried.FrontRow);
    }

    public void SetDepth(int indexY) => Object.Get<GridThing>()!.UpdateDepth(indexY);
}

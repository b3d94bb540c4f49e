using Velmora.Arranging;
using Velmora.Props;
using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>A piece under a builder's hand.</summary>
/// <param name="workshopObject">Its row in the catalogue.</param>
/// <param name="thing">What it is on the map, or will be: its cell says where it comes from.</param>
sealed class WorkshopObjectPrefab(WorkshopObject workshopObject, MapThing thing, SceneObject shown, bool isNew)
    : ICarried
{
    static readonly Color refused = new(1, 0.45f, 0.45f, 0.8f);

    public WorkshopObject workshopObject { get; } = workshopObject;
    public MapThing Thing => thing;

    /// <summary>It comes out of a list, and has no cell to go back to.</summary>
    public bool IsNew => isNew;

    /// <summary>First what stands on its cell, then what hangs in the hand.</summary>
    public SceneObject Object { get; set; } = shown;

    public void ChangeColor(bool canPutObject)
    {
        foreach (var sprite in Object.FindAllBelow<Sprite>())
            sprite.Tint = canPutObject ? Color.White : refused;
        if (!canPutObject)
            SetDepth(100);
    }

    public void SetDepth(int indexY) => Object.Get<GridThing>()!.UpdateDepth(indexY);
}

using Velmora.Engine.Storage;
using Velmora.UI;

namespace Velmora.Menus;

/// <summary>Tells the player when his save was damaged or can't be written.</summary>
public sealed class StorageNotice : Manager<StorageNotice>
{
    protected override void Start() =>
        SaveManager.Instance.InTrouble += static trouble =>
            LateNews.Instance.Tell(
                trouble switch
                {
                    StorageTrouble.Damaged => "SaveDamaged",
                    StorageTrouble.CutOff => "SaveCutOff",
                    StorageTrouble.ReadOnly => "SaveReadOnly",
                    _ => "SaveFull",
                }
            );
}

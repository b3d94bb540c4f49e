using Velmora.Engine.Storage;

namespace Velmora.UI;

/// <summary>Tells the player when his game can't be kept, as soon as he has it before him.</summary>
public sealed class StorageNotice : Manager<StorageNotice>
{
    protected override void Start() => StartRoutine(Listen());

    IEnumerator<Wait> Listen()
    {
        yield return Wait.Until(() => ScreenManager.Instance.IsScreenOpen<ScreenIngame>());
        yield return Wait.Until(() => !ScreenLoading.Instance.IsLoading());
        SaveManager.Instance.InTrouble += trouble =>
            ScreenPopup.Instance.ShowPopupOk(
                "Message",
                trouble switch
                {
                    StorageTrouble.Damaged => "SaveDamaged",
                    StorageTrouble.CutOff => "SaveCutOff",
                    StorageTrouble.ReadOnly => "SaveReadOnly",
                    _ => "SaveFull",
                }
            );
    }
}

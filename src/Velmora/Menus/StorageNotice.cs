using Velmora.Engine.Storage;
using Velmora.UI;

namespace Velmora.Menus;

/// <summary>
/// Tells the player when his game can't be kept, as soon as he has it before him. In a fight or a race that has to wait.
/// </summary>
public sealed class StorageNotice : Manager<StorageNotice>
{
    protected override void Start() => StartRoutine(Listen());

    public void Tell([ContentName(ContentKind.Text)] string message)
    {
        StartRoutine(Tell());

        IEnumerator<Wait> Tell()
        {
            yield return Wait.Until(GameIsBeforeHim());
            // Another one would take its place unread.
            yield return Wait.Until(static () => !ScreenPopup.Instance.isOpen);
            ScreenPopup.Instance.ShowPopupOk("Message", message);
        }
    }

    static IEnumerator<Wait> GameIsBeforeHim()
    {
        yield return Wait.Until(() => ScreenManager.Instance.IsScreenOpen<ScreenIngame>());
        yield return Wait.Until(() => !ScreenLoading.Instance.IsLoading());
        yield return Rests.Instance.Harmless;
    }

    IEnumerator<Wait> Listen()
    {
        yield return Wait.Until(GameIsBeforeHim());
        SaveManager.Instance.InTrouble += trouble =>
            Tell(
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

namespace Velmora.UI;

/// <summary>
/// The messages that wait until the player has answered the question in <see cref="ScreenPopup"/>, in their order.
/// </summary>
sealed class WaitingMessages
{
    readonly List<PopupMessage> messages = [];

    public bool Any => messages.Count > 0;

    public void Add(PopupMessage message) => messages.Add(message);

    public PopupMessage TakeNext()
    {
        var next = messages[0];
        messages.RemoveAt(0);
        return next;
    }

    /// <summary>
    /// Takes the message "Loading" away. The caller's next message tells how the loading has ended, and nobody would
    /// close the dialog after that.
    /// </summary>
    public void ForgetLoading() => messages.RemoveAll(static message => message.IsLoading);
}

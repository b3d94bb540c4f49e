using Velmora.Online;
using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>The opponent in a row: head, name and a note. A press opens his card.</summary>
sealed class Opponent : Pressable
{
    readonly AvatarIcon head = new();
    readonly PlayerLabel textUsername = new(Lettering.Bold.FromStart());
    readonly Label note = new(style: Lettering.Note.FromStart());
    readonly NetworkFriend network = new();
    int playerId;

    public Opponent()
    {
        Add(
            new Row(gap: 8) { head, new Column(gap: 1) { textUsername, note, network }.Growing() }
                .Read()
                .Fill()
        );
        this.High(40);
        Clicked += () => PlayerCards.Instance.ShowProfile(playerId);
    }

    /// <param name="friend">The opponent on the friends network. His name there replaces the note, because the player
    /// knows it better.</param>
    public void Show(int id, string username, int avatarId, string words, FBFriend? friend = null)
    {
        playerId = id;
        // Nobody has answered this duel yet, so there is no card to open.
        IsEnabled = id > 0;
        head.IsActiveItself = id > 0;
        head.ShowOther(avatarId);
        textUsername.Show(id, id > 0 ? username : Game.Texts["Anybody"]);
        note.Text = words;
        note.IsActiveItself = !network.Show(friend);
    }
}

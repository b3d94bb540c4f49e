using Velmora.Online;
using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>The other one in a row: his head, his name and a note. Whoever wants to know more gets his card.</summary>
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
        Clicked += () => SocialManager.Instance.ShowProfile(playerId);
    }

    /// <param name="friend">In place of the note: by that name he knows him better.</param>
    public void Show(int id, string username, int avatarId, string words, FBFriend? friend = null)
    {
        playerId = id;
        // Nobody has taken it up yet.
        IsEnabled = head.IsActiveItself = id > 0;
        head.ShowOther(avatarId);
        textUsername.Show(id, id > 0 ? username : Game.Texts["Anybody"]);
        note.Text = words;
        note.IsActiveItself = !network.Show(friend);
    }
}

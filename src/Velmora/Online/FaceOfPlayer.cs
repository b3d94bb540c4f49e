using Velmora.UI;

namespace Velmora.Online;

/// <summary>
/// Shows any player's head. A stranger's place stays empty until the server has told which hero he plays.
/// </summary>
public sealed class FaceOfPlayer : AvatarIcon
{
    int? player;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Faces.InstanceOrNull?.Came -= ShowPlayer;
    }

    public void ShowPlayer(int number)
    {
        if (player is null)
            Faces.Instance.Came += ShowPlayer;
        player = number;
        ShowPlayer();
    }

    void ShowPlayer()
    {
        var hero = Faces.Instance.HeroOf(player!.Value);
        Alpha = hero > 0 ? 1 : 0;
        ShowOther(Math.Max(1, hero));
    }
}

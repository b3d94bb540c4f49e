using Velmora.Online;

namespace Velmora.Friends;

/// <summary>
/// Opens players' cards wherever one is asked for. Their screen can't listen itself, because it is built only when it
/// first opens.
/// </summary>
public sealed class Profiles : Manager<Profiles>
{
    protected override void OnCreated() =>
        PlayerCards.Instance.ProfileWanted += static user => ScreenUserProfile.Instance.Open(user);
}

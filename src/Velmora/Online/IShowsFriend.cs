namespace Velmora.Online;

/// <summary>A row that shows one friend.</summary>
public interface IShowsFriend
{
    void Set(UserInfo user);
}

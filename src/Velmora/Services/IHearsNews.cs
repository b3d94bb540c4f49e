namespace Velmora.Services;

/// <summary>A manager whose settings the server's news can change. It gets the news whenever a game begins.</summary>
public interface IHearsNews
{
    void Hear(News news);
}

namespace Velmora.Services;

/// <summary>A manager that the server's news may set otherwise. It hears them as each game begins.</summary>
public interface IHearsNews
{
    void Hear(News news);
}

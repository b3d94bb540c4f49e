namespace Velmora.Painter.Core;

/// <summary>
/// A family of pictures. The album finds and adds every class in Subjects/ that implements this interface.
/// </summary>
public interface ISubjects
{
    void AddTo(Album album);
}

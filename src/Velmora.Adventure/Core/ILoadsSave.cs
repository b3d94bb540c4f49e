namespace Velmora.Core;

/// <summary>
/// A manager that keeps a copy of saved values, and reads them again whenever a save has been loaded.
/// </summary>
public interface ILoadsSave
{
    void LoadSave(SaveManager save);
}

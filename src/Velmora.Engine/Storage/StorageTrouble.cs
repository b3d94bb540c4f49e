namespace Velmora.Engine.Storage;

public enum StorageTrouble
{
    /// <summary>The file was damaged. It is kept under another name, and the game starts with an empty one.</summary>
    Damaged,

    /// <summary>After a sudden end, the latest changes could not be read any more.</summary>
    CutOff,

    /// <summary>The stored values can be read, but nothing new can be stored.</summary>
    ReadOnly,

    /// <summary>
    /// Nothing can be stored, for instance because the disk is full. The player's progress may be lost.
    /// </summary>
    Full,
}

public sealed class StorageInUseException(string path)
    : Exception($"The game is running already: another copy holds {path}.");

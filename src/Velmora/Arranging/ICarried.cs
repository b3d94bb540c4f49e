namespace Velmora.Arranging;

/// <summary>A piece that can be picked up and put down.</summary>
public interface ICarried
{
    /// <summary>A row below all others. Whatever is drawn there lies in front of everything else.</summary>
    const int FrontRow = 100;

    /// <summary>
    /// The piece's object. Its place is the middle of the piece's lower left cell, where feet would stand.
    /// </summary>
    SceneObject Object { get; }

    /// <summary>Number of columns to the right and rows upwards, from that cell.</summary>
    Vector2Int CustomSize => new(1, 1);

    /// <summary>Colours the piece red and draws it in front of everything else where it can't be put.</summary>
    void ChangeColor(bool canPutObject);

    /// <summary>Sets the drawing order for a row.</summary>
    void SetDepth(int indexY);
}

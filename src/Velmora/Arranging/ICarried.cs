namespace Velmora.Arranging;

/// <summary>Something that hands can take up and put down.</summary>
public interface ICarried
{
    /// <summary>Its place is the middle of its lower left cell, where feet would stand.</summary>
    SceneObject Object { get; }

    /// <summary>Columns to the right and rows upwards, from that cell.</summary>
    Vector2Int CustomSize => new(1, 1);

    /// <summary>Red, and before everything else, where it can't be put.</summary>
    void ChangeColor(bool canPutObject);

    /// <summary>Sorts it into a row.</summary>
    void SetDepth(int indexY);
}

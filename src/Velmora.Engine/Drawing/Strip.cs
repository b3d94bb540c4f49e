namespace Velmora.Engine.Drawing;

/// <summary>
/// The pieces of a stretched picture in one direction: the first margin, the middle as often as it fits, the last
/// margin. If the middle looks the same everywhere, it is a single stretched piece.
/// </summary>
ref struct Strip(float first, float last, float picture, float size, bool isEven)
{
    readonly float middle = MathF.Max(picture - first - last, 1);

    // If the size is too short for both margins, they share it in proportion.
    readonly float firstSize = first + last <= size ? first : MathF.Round(size * first / (first + last));
    readonly float lastStart = first + last <= size ? size - last : MathF.Round(size * first / (first + last));

    public float From { get; private set; }
    public float To { get; private set; }

    /// <summary>Whether the current piece lies between the margins.</summary>
    public readonly bool IsMiddle => From >= firstSize && From < lastStart;
    public float SourceFrom { get; private set; }
    public float SourceTo { get; private set; }

    public bool Next()
    {
        From = To;
        if (From >= size)
            return false;
        if (From < firstSize)
        {
            To = firstSize;
            SourceFrom = 0;
        }
        else if (From < lastStart)
        {
            To = isEven ? lastStart : MathF.Min(From + middle, lastStart);
            SourceFrom = first;
        }
        else
        {
            To = size;
            SourceFrom = picture - (size - lastStart);
        }
        SourceTo = SourceFrom + (isEven && IsMiddle ? middle : To - From);
        return true;
    }
}

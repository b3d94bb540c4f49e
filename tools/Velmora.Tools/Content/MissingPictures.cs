using Velmora.Engine.Art;

namespace Velmora.Tools.Content;

/// <summary>Finds out which pictures something needs that nobody has painted.</summary>
static class MissingPictures
{
    /// <returns>A sentence for each picture that was asked for in vain during the work, and never before.</returns>
    public static List<string> MissedBy(this PictureBook pictures, Action work)
    {
        var before = pictures.Missing.ToHashSet();
        work();
        return [.. pictures.Missing.Except(before)];
    }
}

namespace Velmora.Engine;

/// <summary>The kinds of content that a string can name.</summary>
public enum ContentKind
{
    Picture,
    Subject,
    Clip,
    Particles,
    Sound,
    Music,
    Playlist,
    Text,
    Template,
}

/// <summary>
/// Marks a parameter that takes the name of a piece of content. The content check follows every constant passed to it,
/// also through other methods and fields, and reports the line of each name that doesn't exist.
/// </summary>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class ContentNameAttribute(ContentKind kind) : Attribute
{
    public ContentKind Kind => kind;

    /// <summary>The code itself defines the names that are passed here, so they needn't exist as content.</summary>
    public bool IsMaker { get; init; }
}

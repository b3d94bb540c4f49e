namespace Velmora.Engine;

/// <summary>Where a name must stand so that it means something.</summary>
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
/// This parameter is the name of something that people have made. The content check follows every constant that ends
/// here, also through other methods and fields, and tells the line of those that nobody has made.
/// </summary>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class ContentNameAttribute(ContentKind kind) : Attribute
{
    public ContentKind Kind => kind;

    /// <summary>Names that end here are made by the code itself.</summary>
    public bool IsMaker { get; init; }
}

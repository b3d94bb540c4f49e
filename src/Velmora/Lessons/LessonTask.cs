namespace Velmora.Lessons;

/// <summary>A task of a lesson: its text, its picture, and how many times it must be done, if it counts.</summary>
/// <param name="MouseText">The text for players with a mouse, where they do the task in another way.</param>
public readonly record struct LessonTask(
    [ContentName(ContentKind.Text)] string Text,
    [ContentName(ContentKind.Picture)] string Icon,
    int Count = 0,
    [ContentName(ContentKind.Text)] string? MouseText = null
);

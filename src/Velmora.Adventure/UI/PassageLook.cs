namespace Velmora.UI;

/// <summary>The look of a <see cref="Passage"/>, by which the player knows the world that the hero leaves.</summary>
/// <param name="Shape">The name of a <see cref="PassageShape"/>, and of the small pictures.</param>
/// <param name="Ground">The colour that covers the window while the hero is on his way.</param>
/// <param name="Pictures">The colour of the small pictures on that cover.</param>
sealed record PassageLook(string Shape, Color Ground, Color Pictures)
{
    /// <param name="colors">Both colours, such as <c>#ebdcc1,#cfa891</c>.</param>
    public PassageLook(string shape, string colors)
        : this(shape, Color.Parse(colors.Split(',')[0]), Color.Parse(colors.Split(',')[^1])) { }
}

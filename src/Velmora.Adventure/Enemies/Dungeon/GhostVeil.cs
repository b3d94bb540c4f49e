namespace Velmora.Enemies.Dungeon;

/// <summary>
/// Lays what can be seen of a pale ghost over it: a line of light, its face and its cap. Without them it would vanish
/// on some floors. Over the picture "rest" this is "rest-pale"; it fades while the ghost gets clear.
/// </summary>
sealed class GhostVeil : Drawable
{
    readonly Sprite ghost;
    readonly Dictionary<Picture, Picture> veils = [];

    public GhostVeil(Sprite ghost, Subject subject)
    {
        this.ghost = ghost;
        foreach (var (name, picture) in subject.Pictures)
            if (subject.Pictures.TryGetValue($"{name}-pale", out var veil))
                veils[picture] = veil;
    }

    public override void Draw(DrawList list)
    {
        if (ghost.Picture is { } picture && veils.TryGetValue(picture, out var veil))
            ghost.Draw(list, veil, ghost.Tint.WithAlpha((1 - ghost.Alpha) / (1 - EnemyGhost.PaleAlpha)));
    }
}

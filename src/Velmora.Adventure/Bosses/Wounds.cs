namespace Velmora.Bosses;

/// <summary>
/// What each blow has cost a boss. It lies over his own pictures: over "rest" the first wound is "rest-1", on the sheet
/// whose name ends with "_wounds".
/// </summary>
sealed class Wounds : Drawable
{
    readonly Sprite bearer;
    readonly Dictionary<Picture, List<Picture>> wounds = [];

    public Wounds(Sprite bearer, Subject subject)
    {
        this.bearer = bearer;
        var sheet = bearer.Game.Pictures.Subject($"{subject.Name}_wounds").Pictures;
        foreach (var (name, picture) in subject.Pictures)
        {
            var layers = wounds[picture] = [];
            while (sheet.TryGetValue($"{name}-{layers.Count + 1}", out var wound))
                layers.Add(wound);
        }
    }

    /// <summary>Blows that he has felt.</summary>
    public int Count { get; set; }

    public override void Draw(DrawList list)
    {
        if (bearer.Picture is not { } picture || !wounds.TryGetValue(picture, out var layers))
            return;
        for (var i = 0; i < Math.Min(Count, layers.Count); i++)
            bearer.Draw(list, layers[i]);
    }
}

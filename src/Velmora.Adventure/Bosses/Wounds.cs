namespace Velmora.Bosses;

/// <summary>
/// Shows what each blow has cost a boss, as a layer over the boss's own pictures. Over the picture "rest" the first
/// wound is "rest-1", on the sheet whose name ends with "_wounds".
/// </summary>
sealed class Wounds : Drawable
{
    readonly Sprite bearer;
    readonly Dictionary<Picture, List<Picture>> wounds = [];

    public Wounds(Sprite bearer, Subject subject)
    {
        this.bearer = bearer;
        var drawn = bearer.Game.Pictures.Subject($"{subject.Name}_wounds").Pictures;
        foreach (var (name, picture) in subject.Pictures)
        {
            var layers = new List<Picture>();
            wounds[picture] = layers;
            while (drawn.TryGetValue($"{name}-{layers.Count + 1}", out var wound))
                layers.Add(wound);
        }
    }

    /// <summary>How many blows the boss has felt.</summary>
    public int Count { get; set; }

    public override void Draw(DrawList list)
    {
        if (bearer.Picture is not { } picture || !wounds.TryGetValue(picture, out var layers))
            return;
        for (var i = 0; i < Math.Min(Count, layers.Count); i++)
            bearer.Draw(list, layers[i]);
    }
}

namespace Velmora.TownLife;

/// <summary>
/// Builds the picture of houses and furniture. <c>art</c> names a picture, or a sheet with its clip. The picture stands
/// on the lowest row of its cells, in their middle. <c>light</c> adds a lamp at this height above the ground, and
/// <c>plays</c> adds particles that come <c>from</c> a place so many cells to the right and up.
/// </summary>
static class Furnishing
{
    /// <summary>Seconds from the moment when the hero bumps into a piece until the piece answers.</summary>
    public const float AnswerSeconds = 0.25f;

    const float LampRange = 2.5f;

    public static Sprite Build(SceneObject thing, Parameters parameters)
    {
        var art = parameters.Text("art");
        var picture = thing.AddChild("Picture");
        var (columns, rows) = parameters.Pair("size", "1x1");
        picture.LocalPosition = new Vector2((columns - 1) / 2f, 1 - rows);
        var sprite = Show(picture, art, "Idle");
        if (parameters.Has("light"))
            AddLamp(thing, picture.LocalPosition, parameters.Float("light"));
        if (parameters.Has("plays"))
        {
            var air = thing.AddChild("Air");
            if (parameters.Text("from").Split(',') is [var right, var up])
                air.LocalPosition = new Vector2(Cells(right), Cells(up));
            var plays = parameters.Text("plays");
            air.Add(new Particles(plays.Contains('/') ? plays : $"{art}/{plays}")).Play();
        }
        return sprite;
    }

    /// <param name="foot">Where the piece stands, seen from the thing.</param>
    /// <param name="cellsUp">The cells from the ground up to the lamp.</param>
    public static void AddLamp(SceneObject thing, Vector2 foot, float cellsUp)
    {
        var lamp = thing.AddChild("Light");
        lamp.LocalPosition = foot + new Vector2(0, cellsUp);
        lamp.Add(new PointLight { Range = LampRange });
    }

    /// <param name="art">A picture, or a sheet.</param>
    /// <param name="clip">The clip that plays, if the sheet has clips.</param>
    public static Sprite Show(SceneObject thing, string art, string clip)
    {
        if (art.Contains('/'))
            return thing.Add(new Sprite(art));
        var subject = thing.Game.Pictures.Subject(art);
        var sprite = thing.Add(new Sprite { Picture = subject.Pictures.Values.First() });
        if (subject.Clips.Count > 0)
            thing.Add(new Animator(art)).Play(clip);
        return sprite;
    }

    public static float Cells(string number) => float.Parse(number, CultureInfo.InvariantCulture);
}

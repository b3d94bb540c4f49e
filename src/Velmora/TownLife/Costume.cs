using static Velmora.TownLife.SpecialEventsManager;

namespace Velmora.TownLife;

/// <summary>
/// The town's look in a season. Things get their pictures and clips of that season, and at Christmas snow caps.
/// </summary>
sealed class Costume(SpecialEventName season) : Season(season.ToString().ToLowerInvariant(), Game.Current.Pictures)
{
    readonly string clip = season.ToString();

    /// <summary>The look of the present season, for places that are built anew for each visit.</summary>
    public static Costume OfThisSeason => new(SpecialEventsManager.Instance.currentEvent.eventName);

    public override void PutOn(SceneObject place)
    {
        foreach (var animator in place.FindAllBelow<Animator>())
            if (animator.Subject?.Clips.ContainsKey(clip) == true)
                animator.Play(clip);
        base.PutOn(place);
    }

    protected override void PutOn(Sprite sprite, Picture picture)
    {
        if (season == SpecialEventName.Christmas && CapOf(picture) is { } cap)
            sprite.Object.AddChild("Snow").Add(new Sprite { Picture = cap, Order = sprite.Order + 1 });
        base.PutOn(sprite, picture);
    }

    static Picture? CapOf(Picture picture)
    {
        var pictures = Game.Current.Pictures;
        return pictures.Subject("snow_cap").Pictures.GetValueOrDefault(pictures.SubjectOf(picture).Name);
    }
}

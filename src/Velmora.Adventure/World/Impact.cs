namespace Velmora.World;

/// <summary>
/// The flash where a blow lands, drawn above all smoke. All blows share one flash: a new blow takes it over.
/// </summary>
sealed class Impact : Component
{
    /// <summary>The usual height of the flash.</summary>
    const float WaistHeight = 0.45f;

    /// <summary>How far the flash lies from the middle of the struck body towards the striker.</summary>
    const float TowardsStriker = 0.25f;

    /// <summary>
    /// The height of the flash when the hero strikes upwards: he then hides all of the enemy but the head.
    /// </summary>
    const float HeadHeight = 0.9f;

    /// <summary>
    /// The flash is drawn as if it were so many rows before the struck body, above the smoke of the blow.
    /// </summary>
    const int RowsBefore = 2;

    Sprite sprite = null!;
    Animator animator = null!;

    protected override void OnCreated()
    {
        sprite = Object.AddChild("Impact").Add(new Sprite { IsUnlit = true });
        animator = sprite.Object.Add(new Animator("enemy"));
        sprite.Object.IsActiveItself = false;
    }

    /// <param name="place">Where the struck body stands.</param>
    /// <param name="way">The direction of the blow.</param>
    /// <param name="scale">The flash's size, 1 for a usual one.</param>
    /// <param name="isCut">The blow is cut by a sword.</param>
    public void Play(Vector2 place, Vector2 way, float scale, bool isCut)
    {
        var distance = isCut ? 0 : TowardsStriker;
        var height = way.Y > 0 && !isCut ? HeadHeight : WaistHeight;
        var star = sprite.Object;
        star.IsActiveItself = true;
        star.LocalPosition = place - way * distance + new Vector2(0, height);
        star.LocalScale = new Vector2(isCut && way.X < 0 ? -scale : scale, scale);
        var row = -(int)MathF.Floor(place.Y);
        sprite.Order = Extensions.GetSortingOrder(row + RowsBefore);
        animator.Play(isCut ? "Cut" : "Impact");
    }
}

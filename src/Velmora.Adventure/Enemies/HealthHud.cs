namespace Velmora.Enemies;

/// <summary>
/// Small hearts over an enemy or the hero, which show how many a blow has left. They unfold at the first blow.
/// </summary>
/// <param name="fadesWhenEmpty">
/// Whether the hearts fade when the last one is lost. If not, they unfold for the last blow, too.
/// </param>
public sealed class HealthHud(int hearts, bool fadesWhenEmpty = true, int mostInRow = int.MaxValue)
    : Component,
        IUpdated
{
    /// <summary>Distance from one heart's middle to the next, in cells.</summary>
    const float Gap = 0.3f;

    /// <summary>The height of the hearts over an enemy's feet until its first wound, in cells.</summary>
    const float UsualHeight = 1;

    /// <summary>The least distance from an enemy's head to the middle of its hearts, in cells.</summary>
    const float OverHead = 0.16f;

    /// <summary>
    /// The least distance from the middle of the upper hearts to the foot of the "!" over them, in cells.
    /// </summary>
    const float BelowWarning = 0.18f;

    readonly List<Sprite> spriteRendererHearts = [];
    bool showing;

    /// <summary>The least height of the hearts. Over a leaping enemy they hang higher.</summary>
    float height = UsualHeight;

    /// <summary>
    /// The picture of an enemy that may leap. Its hearts rise with it, or they would lie on its forehead.
    /// </summary>
    internal Sprite? Bearer { get; init; }

    /// <summary>The enemy's "!". It gives way to the hearts, or nobody would see what a blow has done.</summary>
    internal SceneObject? Warning { get; init; }

    /// <summary>Distance from the first heart's middle to the last heart's.</summary>
    public Vector2 Size { get; private set; }

    protected override void OnCreated()
    {
        Object.LocalPosition = new Vector2(0, UsualHeight);
        Object.LocalScale = new Vector2(1, 0);
        MakeRoom(hearts);
    }

    protected override void Reset()
    {
        showing = false;
        height = UsualHeight;
    }

    public void Update()
    {
        if (!showing)
            return;
        if (Bearer is { Picture: { } picture } bearer)
            Object.LocalPosition = new Vector2(
                0,
                Math.Max(height, (picture.Pivot.Y + bearer.Pose.Shift.Y) / Frame.ArtPixels + OverHead)
            );
        var top = Object.LocalPosition.Y + Size.Y / 2 + BelowWarning;
        if (Warning is { LocalPosition: var place } && place.Y < top)
            Warning.LocalPosition = place with { Y = top };
    }

    /// <summary>Sets how many hearts the character can have.</summary>
    public void MakeRoom(int count)
    {
        while (spriteRendererHearts.Count < count)
            spriteRendererHearts.Add(Object.AddChild("Heart").Add(new Sprite()));
        var rows = Math.Max(1, (count - 1) / mostInRow + 1);
        var inRow = (count + rows - 1) / rows;
        Size = new Vector2(inRow - 1, rows - 1) * Gap;
        for (var i = 0; i < spriteRendererHearts.Count; i++)
        {
            var heart = spriteRendererHearts[i];
            heart.Object.IsActiveItself = i < count;
            if (i < count)
                heart.Object.LocalPosition = new Vector2(i % inRow * Gap - Size.X / 2, Size.Y / 2 - i / inRow * Gap);
        }
    }

    /// <param name="height">The height over an enemy's feet, which may have grown or sunk since the last blow.</param>
    public void UpdateHp(int hp, float height)
    {
        this.height = height;
        UpdateHp(hp);
    }

    public void UpdateHp(int hp)
    {
        for (var i = 0; i < spriteRendererHearts.Count; i++)
            spriteRendererHearts[i].Picture = Game.Pictures[i < hp ? "enemy/heart" : "enemy/heart-empty"];
        if (hp == 0 && fadesWhenEmpty)
        {
            showing = false;
            foreach (var heart in spriteRendererHearts)
                heart.FadeTo(0, 0.3f);
        }
        else if (showing)
            Object.ScaleTo(1.4f, 0.1f).Ease(Ease.Linear).Repeat(Loop.Yoyo, 2);
        else
        {
            showing = true;
            foreach (var heart in spriteRendererHearts)
                heart.Alpha = 1;
            Object.ScaleTo(1, 0.5f).Ease(Ease.OutBack);
        }
    }

    /// <summary>Hides the hearts until the next blow.</summary>
    public void Fold()
    {
        showing = false;
        Object.ScaleTo(new Vector2(1, 0), 0.2f).Ease(Ease.InBack);
    }

    public void UpdateDepth(int row) => SetOrder(Extensions.GetSortingOrder(row) + 1);

    public void SetOrder(int order)
    {
        foreach (var heart in spriteRendererHearts)
            heart.Order = order;
    }
}

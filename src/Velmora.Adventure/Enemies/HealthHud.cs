namespace Velmora.Enemies;

/// <summary>Small hearts over somebody's head: what a blow has left him. They unfold with the first one.</summary>
/// <param name="fadeWithHim">Else they unfold for the last blow, too.</param>
public sealed class HealthHud(int hearts, bool fadeWithHim = true) : Component
{
    const float Gap = 0.3f;

    readonly List<Sprite> spriteRendererHearts = [];
    bool showing;

    protected override void OnCreated()
    {
        Object.LocalPosition = new Vector2(0, 1);
        Object.LocalScale = new Vector2(1, 0);
        MakeRoom(hearts);
    }

    protected override void Reset() => showing = false;

    /// <summary>From the first heart's middle to the last one's.</summary>
    public static float Width(int count) => (count - 1) * Gap;

    /// <summary>So many he can have.</summary>
    public void MakeRoom(int count)
    {
        while (spriteRendererHearts.Count < count)
            spriteRendererHearts.Add(Object.AddChild("Heart").Add(new Sprite()));
        for (var i = 0; i < spriteRendererHearts.Count; i++)
        {
            var heart = spriteRendererHearts[i];
            heart.Object.IsActiveItself = i < count;
            heart.Object.LocalPosition = new Vector2((i - (count - 1) / 2f) * Gap, 0);
        }
    }

    public void UpdateHp(int hp)
    {
        for (var i = 0; i < spriteRendererHearts.Count; i++)
            spriteRendererHearts[i].Picture = Game.Pictures[i < hp ? "enemy/heart" : "enemy/heart-empty"];
        if (hp == 0 && fadeWithHim)
        {
            foreach (var heart in spriteRendererHearts)
                heart.FadeTo(0, 0.3f);
        }
        else if (showing)
        {
            Object.ScaleTo(1.4f, 0.1f).Ease(Ease.Linear).Repeat(Loop.Yoyo, 2);
        }
        else
        {
            showing = true;
            foreach (var heart in spriteRendererHearts)
                heart.Alpha = 1;
            Object.ScaleTo(1, 0.5f).Ease(Ease.OutBack);
        }
    }

    public void Fold()
    {
        showing = false;
        Object.ScaleTo(new Vector2(1, 0), 0.2f).Ease(Ease.InBack);
    }

    public void UpdateDepth(int row)
    {
        foreach (var heart in spriteRendererHearts)
            heart.UpdateSpriteDepth(row, extra: 1);
    }
}

namespace Velmora.Enemies;

/// <summary>Small hearts over an enemy: what its first blow has left. They unfold with that blow.</summary>
public sealed class HealthHud(int hearts) : Component
{
    const float Gap = 0.3f;

    Sprite[] spriteRendererHearts = [];
    bool showing;

    protected override void OnCreated()
    {
        Object.LocalPosition = new Vector2(0, 1);
        Object.LocalScale = new Vector2(1, 0);
        spriteRendererHearts = new Sprite[hearts];
        for (var i = 0; i < hearts; i++)
        {
            var heart = Object.AddChild("Heart");
            heart.LocalPosition = new Vector2((i - (hearts - 1) / 2f) * Gap, 0);
            spriteRendererHearts[i] = heart.Add(new Sprite("enemy/heart"));
        }
    }

    protected override void Reset() => showing = false;

    public void UpdateHp(int hp)
    {
        for (var i = hp; i < hearts; i++)
            spriteRendererHearts[i].Picture = Game.Pictures["enemy/heart-empty"];
        if (hp == 0)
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
            Object.ScaleTo(1, 0.5f).Ease(Ease.OutBack);
        }
    }

    public void UpdateDepth(int row)
    {
        foreach (var heart in spriteRendererHearts)
            heart.UpdateSpriteDepth(row, extra: 1);
    }
}

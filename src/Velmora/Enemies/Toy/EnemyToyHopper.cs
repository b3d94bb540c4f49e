namespace Velmora.Enemies.Toy;

/// <summary>A frog on a spring. A mark over its head tells that it is after him; left behind, it trots home.</summary>
[Template(
    "E-ToyHopper",
    "name=ToyHopper xp=15 coins=1:40,2:60 hp=2 hearts type=PathFinding art=toy_hopper voice=toyHopper"
)]
public class EnemyToyHopper : Chaser
{
    const float MarkSeconds = 0.2f;
    const float MarkHeight = 1.5f;

    Sprite spriteFollowing = null!;

    protected override string AttackOrigin => "Toy Hopper";

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        spriteFollowing = Object.AddChild("Following").Add(new Sprite("enemy/chase"));
        spriteFollowing.Object.LocalPosition = new Vector2(0, MarkHeight);
        spriteFollowing.Object.LocalScale = Vector2.Zero;
    }

    /// <summary>The "!" hangs before it.</summary>
    public override void UpdateDepth(int row, int extra = 0)
    {
        base.UpdateDepth(row, extra);
        spriteFollowing.UpdateSpriteDepth(row + 3);
    }

    protected override void OnChase(bool begins)
    {
        base.OnChase(begins);
        ShowMark(begins);
    }

    protected override void OnDie()
    {
        base.OnDie();
        ShowMark(false);
    }

    void ShowMark(bool isSeen)
    {
        var mark = spriteFollowing.Object;
        mark.KillTweens();
        mark.ScaleTo(isSeen ? 1 : 0, MarkSeconds).Ease(isSeen ? Ease.OutBack : Ease.OutQuad);
    }
}
